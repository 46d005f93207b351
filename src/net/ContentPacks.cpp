#include "net/ContentPacks.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/DataFiles.h"
#include "core/Localized.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/Files.h"

#include <algorithm>
#include <map>
#include <span>

namespace {

using Pack = Packs::Pack;

// ---- what is there

bool hasPicture(const std::string &name) {
    return files::exists("puzzleImage/" + name + "/" + name + "_o.m");
}

bool hasGalleryPicture(int row, int place) {
    const int number = GalleryPictureNumbers[row][place], pieces = GalleryPieceCounts[row][place];
    return files::exists(
        formatText("galleryImage/%d_%d/gallary_%dp_%02d_full.m", row, number, pieces, number));
}

// The table of sets is read once for all stages.
class PictureSets {
public:
    PictureSets() {
        for (const Json &row : readTable("jsondata/img_set_table.json")["image_set"].list())
            mRows.emplace(row["id"].number(), row);
    }

    bool has(int id) {
        const auto row = mRows.find(id);
        if (id == None || row == mRows.end())
            return true;
        const auto [known, fresh] = mKnown.emplace(id, true);
        if (fresh)
            for (int i = row->second["image_count"].number(); i > 0 && known->second; --i)
                known->second = hasPicture(row->second[formatText("image_%d", i)].text());
        return known->second;
    }

private:
    std::map<int, Json> mRows;
    std::map<int, bool> mKnown;
};

bool hasArea(int area, PictureSets &sets) {
    const auto &stages = ClsPublic::get().mMap->mStageRecords;
    for (int place = 0; place < StagesInSection; ++place)
        if (!sets.has(stages[area * StagesInSection + place].Img_set_id))
            return false;
    return hasGalleryPicture(1, area) && hasGalleryPicture(0, 2 * area) && hasGalleryPicture(0, 2 * area + 1);
}

bool hasIsland() {
    const MapProgress &map = *ClsPublic::get().mMap;
    PictureSets sets;
    for (int stage = 0; stage < map.mEventStageCount; ++stage)
        if (!sets.has(map.mEventStageRecords[stage].Img_set_id))
            return false;
    return true;
}

bool hasWeek() {
    return std::ranges::all_of(LateWorldStageIds, hasPicture);
}

// The pictures of a theme, some of which were never made, and one of the gallery.
bool hasTheme(int theme, int count, std::initializer_list<int> without, int row, int place) {
    for (int number = 1; number <= count; ++number)
        if (!std::ranges::count(without, number) && !hasPicture(formatText("%d_%03d", theme, number)))
            return false;
    return hasGalleryPicture(row, place);
}

// ---- kinds

bool isOffered(const Pack &pack) {
    return pack.path.find(".zip") != std::string::npos;
}

std::vector<Pack *> notDone(Rows<Pack> &packs) {
    std::vector<Pack *> missing;
    for (Pack &pack : packs)
        if (!pack.done && isOffered(pack))
            missing.push_back(&pack);
    return missing;
}

std::vector<Pack *> unless(bool there, Pack &pack) {
    return there || !isOffered(pack) ? std::vector<Pack *>() : std::vector{&pack};
}

Packs &packs() {
    return *ClsProfile::get().mPacks;
}

std::vector<Pack *> stages() {
    std::vector<Pack *> missing;
    PictureSets sets;
    const int last = std::min(int(ClsPublic::get().mReachedStage) / StagesInSection, Sections - 1);
    for (int area = 1; area <= last; ++area) // the first comes with the game
        if (Pack &pack = packs().mStages[area - 1]; isOffered(pack) && !hasArea(area, sets))
            missing.push_back(&pack);
    return missing;
}

std::vector<Pack *> chapterOf(int world, int open, bool (*there)()) {
    if (open <= 0 || there())
        return {};
    ClsPublic::get().mSpecial->mGroupId = world + 1;
    packs().mSpecialPackIndex = 0;
    return unless(false, packs().mSpecials[world][0]);
}

const struct Kind {
    int state;
    std::vector<Pack *> (*missing)();
    int report = Cmd::None;
} kinds[] = {
    {State::DownloadStages, stages},
    {State::DownloadPatch,
     [] { return packs().mPatchFlag ? notDone(packs().mPatches) : std::vector<Pack *>(); }, Cmd::PacksDone},
    {State::DownloadEvent,
     [] { return unless(ClsPublic::get().mMap->mEventStageFlag != 1 || hasIsland(), packs().mEvent); }},
    {State::DownloadWeek,
     [] { return unless(!ClsPublic::get().mWeek->mShowRankMode || hasWeek(), packs().mWeek); }},
    {State::DownloadHollo,
     [] {
         return chapterOf(0, ClsPublic::get().mSpecial->mHolloOpen,
                          [] { return hasTheme(17, 30, {}, 3, 0); });
     },
     Cmd::SpecialPackVersion},
    {State::DownloadMervala,
     [] {
         return chapterOf(1, ClsPublic::get().mSpecial->mMervalaOpen,
                          [] { return hasTheme(19, 30, {}, 3, 12); });
     },
     Cmd::SpecialPackVersion},
    {State::DownloadSpecialPatch,
     [] { return packs().mSpecialPatchFlag == 1 ? notDone(packs().mSpecialPatches) : std::vector<Pack *>(); },
     Cmd::SpecialPacksDone},
    {State::DownloadKelpy,
     [] { return unless(hasTheme(24, 139, {39, 49, 55, 66, 125}, 2, 5), packs().mKelpy); }},
    {State::DownloadZambrel, [] { return unless(hasTheme(25, 92, {49, 55}, 2, 8), packs().mZambrel); }},
    {State::DownloadTarisa, [] { return unless(hasTheme(27, 100, {49, 55}, 2, 11), packs().mTarisa); }},
};

} // namespace

MissingPacks firstMissingPacks(int behind) {
    const auto *kind = std::ranges::find(kinds, behind, &Kind::state);
    kind = kind == std::end(kinds) ? std::begin(kinds) : kind + 1;
    for (; kind != std::end(kinds); ++kind)
        if (std::vector<Pack *> missing = kind->missing(); !missing.empty())
            return {kind->state, std::move(missing), kind->report};
    return {};
}

MissingPacks missingStagePacks() {
    return {State::DownloadStages, stages()};
}

// Each chapter has its own sets, and a picture of the gallery.
MissingPacks missingSpecialPack(int world) {
    const SpecialWorlds &special = *ClsPublic::get().mSpecial;
    const int chapter = special.mSpecialId - 1;
    Pack &pack = packs().mSpecials[world][chapter];
    PictureSets sets;
    bool there = hasGalleryPicture(3, world * ChaptersOfWorld + chapter);
    for (int stage = 0; stage < special.mSpecialStageCount; ++stage)
        there = there && sets.has(special.mSpecialRecords[stage].Img_set_id);
    if (there || !isOffered(pack))
        return {};
    packs().mSpecialPackIndex = chapter;
    return {
        world ? int(State::DownloadMervala) : int(State::DownloadHollo), {&pack}, Cmd::SpecialPackVersion};
}
