/*
 * Chooses the pictures of a game from tables of sets and hands them over in playing order. An
 * ordinary stage draws at random from its own set. The weekly ranking gathers three pools instead,
 * from the stages reached, the theme's sets and further sets, then mixes and cuts them. Both ways
 * write the number really chosen back into the stage, so that count and list agree after loading.
 */
#include "puzzle/rules/PictureSets.h"

#include "core/ClsPublic.h"
#include "core/DataFiles.h"
#include "core/Localized.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "engine/Files.h"
#include "puzzle/rules/Spots.h"

#include <algorithm>

namespace {

using Names = std::vector<std::string>;

constexpr size_t MostNames = 100;
constexpr size_t WeekPictures = 50, WeekScrollPictures = 20;
constexpr int FirstKept = 5; // a themed week begins with its theme

// An unknown id gives the first set or an empty value, as orFirst says; an empty table gives the
// empty value either way.
Json setWithId(const Json &table, int id, bool orFirst) {
    const std::vector<Json> sets = table.list();
    for (const Json &set : sets)
        if (set["id"].number() == id)
            return set;
    return orFirst && !sets.empty() ? sets.front() : Json();
}

Names namesOf(const Json &set, const char *countKey, const char *nameKey) {
    Names names;
    const int count = set[countKey].number();
    // Names are numbered from 1 in the table. A count of 250 still reads 100 names.
    for (int i = 1; i <= count && names.size() < MostNames; ++i)
        names.push_back(set[formatText(nameKey, i)].text());
    return names;
}

// ---- the weekly ranking

struct IdRange {
    int first, last;
};

struct Theme {
    int id;
    IdRange own, other;
};
constexpr Theme themes[] = {{10, {1001, 1034}, {1101, 1134}},
                            {11, {1101, 1134}, {1401, 1417}},
                            {12, {1201, 1217}, {1001, 1034}},
                            {13, {1301, 1317}, {1201, 1217}}};
constexpr IdRange mixedOwn[] = {{1001, 1034}, {1101, 1134}, {1201, 1217}};
constexpr IdRange mixedOther[] = {{1401, 1417}};

void addRange(std::vector<int> &ids, IdRange range) {
    for (int id = range.first; id <= range.last; ++id)
        ids.push_back(id);
}

// The sets of all stages that the player has come near to.
std::vector<int> stageSets() {
    const ClsPublic &game = ClsPublic::get();
    std::vector<int> ids;
    // Whole sections count: with sections of 20, stage 25 reached gives the first 40 stages, but
    // no more than the map has.
    const int stages = std::min((game.mReachedStage / StagesInSection + 1) * StagesInSection, MapStages);
    for (int stage = 0; stage < stages; ++stage) {
        const int id = game.mMap->mStageRecords[stage].Img_set_id;
        if (id != None && std::find(ids.begin(), ids.end(), id) == ids.end())
            ids.push_back(id);
    }
    return ids;
}

Names poolOf(const Json &table, const std::vector<int> &ids) {
    // The matching game of the week also leaves out the pictures named in SpecialStageIds.
    const bool tiles = ClsPublic::get().mWeek->mWeekGameKind == WeekGame::Match;
    const auto unfit = [&](const std::string &name) {
        const bool special =
            std::find(SpecialStageIds.begin(), SpecialStageIds.end(), name) != SpecialStageIds.end();
        return (tiles && special) || !files::exists(pictureFile(name)); // not every pack has been fetched
    };
    Names pool;
    // Sets may share pictures. One that is in the pool already is skipped before its file is
    // looked up.
    for (const int id : ids)
        for (const std::string &name : namesOf(setWithId(table, id, false), "image_count", "image_%d"))
            if (std::find(pool.begin(), pool.end(), name) == pool.end() && !unfit(name))
                pool.push_back(name);
    shuffleImage(pool);
    return pool;
}

// The first ones that aren't there yet.
void take(Names &all, const Names &from, size_t most) {
    // The limit is on the names added: a list of 20 with most 15 stops at 35, and skipped doubles
    // use up none of it.
    const size_t full = all.size() + most;
    for (const std::string &name : from)
        if (all.size() < full && std::find(all.begin(), all.end(), name) == all.end())
            all.push_back(name);
}

Names weekPictures(const Json &table) {
    const Week &week = *ClsPublic::get().mWeek;
    const bool scroll = week.mWeekGameKind == WeekGame::Scroll;
    const auto theme = std::find_if(std::begin(themes), std::end(themes),
                                    [&](const Theme &theme) { return theme.id == week.mWeekThemeId; });
    std::vector<int> own, other;
    // A theme id that isn't in the table gets the mixed ranges.
    if (theme != std::end(themes)) {
        addRange(own, theme->own);
        addRange(other, theme->other);
    } else {
        for (const IdRange range : mixedOwn)
            addRange(own, range);
        for (const IdRange range : mixedOther)
            addRange(other, range);
    }
    const Names stages = poolOf(table, stageSets()), ownNames = poolOf(table, own),
                others = poolOf(table, other);

    Names all;
    if (theme != std::end(themes)) {
        // Own sets go first, so the theme fills the kept places if it has enough pictures. The
        // shares add up to the limits below, 20 for scrolling and 50 otherwise.
        take(all, ownNames, scroll ? 8 : 20);
        take(all, others, scroll ? 6 : 15);
        take(all, stages, scroll ? 6 : 15);
        // Starts above the kept places and draws none below them, so 0 to 4 stay as they are.
        for (int i = int(all.size()) - 1; i > FirstKept; --i)
            std::swap(all[size_t(i)], all[size_t(ClsPublic::getRandValue(FirstKept, int(all.size())))]);
    } else {
        // All names go in and are mixed before the cut, so that it doesn't simply keep the stages'
        // pictures.
        for (const Names *names : {&stages, &ownNames, &others})
            take(all, *names, names->size());
        shuffleImage(all);
    }
    all.resize(std::min(all.size(), scroll ? WeekScrollPictures : WeekPictures));
    return all;
}

// As many as the stage plays, each once.
Names draw(Names names, int &wanted) {
    // std::unique drops equal neighbours only, hence the sorting.
    std::sort(names.begin(), names.end());
    names.erase(std::unique(names.begin(), names.end()), names.end());
    for (size_t i = names.size(); i > 1; --i)
        std::swap(names[i - 1], names[size_t(ClsPublic::getRandValue(0, int(i)))]);
    // Changes the caller's number as well: 12 wanted of 9 names leaves 9 in both.
    wanted = std::clamp<int>(wanted, 0, int(names.size()));
    names.resize(size_t(wanted));
    return names;
}

} // namespace

const std::string &TableImage::picture(int number) const {
    // A reference is returned, so the empty name has to outlive the call.
    static const std::string none;
    // Number 7 of 5 pictures is the one at index 2.
    return mPlayName.empty() ? none : mPlayName[size_t(number) % mPlayName.size()];
}

TableImage loadImageData(StageBlock &stage, int playType) {
    const Json table = readTable("jsondata/img_set_table.json")["image_set"];
    if (playType == PlayType::Week) {
        TableImage images{weekPictures(table), {}};
        stage.mImgCount = int(images.mPlayName.size());
        return images;
    }
    return {
        draw(namesOf(setWithId(table, stage.mImageSetId, true), "image_count", "image_%d"), stage.mImgCount),
        {}};
}

TableImage loadHiddenImageData(StageBlock &stage) {
    const Json table = readTable("jsondata/hidden_img_set_table.json")["hidden_image_set"];
    const Json set = setWithId(table, stage.mImageSetId, true);
    // Decoys stay in table order, with no draw and no check for doubles.
    return {draw(namesOf(set, "image_count", "image%d_original"), stage.mHiddenImgCount),
            namesOf(set, "fake_count", "image_fake_%d")};
}

void shuffleImage(std::vector<std::string> &pictures) {
    for (int i = int(pictures.size()) - 1; i > 1; --i)
        std::swap(pictures[size_t(i)], pictures[size_t(ClsPublic::getRandValue(0, i))]);
}
