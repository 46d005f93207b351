/*
 * Finds out which downloads the game still needs by looking for the pictures they would bring.
 * Each kind in `kinds` pairs a state of the game with a check, and missingPacks() runs them in
 * turn and gathers the packs with the command to report them by. The checks read ClsPublic and the
 * packs of the profile, so the server's answers must have been booked before. The results point
 * into those packs and are good only while their lists aren't rebuilt.
 */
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
    // One file stands for the whole set: if it is there, the rest isn't looked for.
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

    // An id of None or one that the table doesn't know counts as there, since no pictures can be
    // named for it.
    bool has(int id) {
        const auto row = mRows.find(id);
        if (id == None || row == mRows.end())
            return true;
        // Only the first question about an id searches the files, and the search ends at the first
        // picture that is missing. Later ones get the remembered result, so a new PictureSets is
        // needed to notice what has been downloaded since.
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
    // An area has one picture in row 1 and two in row 0: area 3 needs place 3 there and places 6
    // and 7 here.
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
    // Numbers are filled up to three digits, so picture 7 of theme 24 is 24_007. Those in
    // `without` are skipped, or the theme would count as missing for good.
    for (int number = 1; number <= count; ++number)
        if (!std::ranges::count(without, number) && !hasPicture(formatText("%d_%03d", theme, number)))
            return false;
    return hasGalleryPicture(row, place);
}

// ---- kinds

using Missing = std::vector<Pack *>;

// readPack() joins address and name, so a pack without a file has a path without .zip. There is
// nothing to fetch for it.
bool isOffered(const Pack &pack) {
    return pack.path.find(".zip") != std::string::npos;
}

// Patches go by their `done` flag, not by their pictures.
Missing notDone(Rows<Pack> &packs) {
    Missing missing;
    for (Pack &pack : packs)
        if (!pack.done && isOffered(pack))
            missing.push_back(&pack);
    return missing;
}

Missing unless(bool there, Pack &pack) {
    return there || !isOffered(pack) ? Missing() : Missing{&pack};
}

Packs &packs() {
    return *ClsProfile::get().mPacks;
}

Missing stages() {
    Missing missing;
    PictureSets sets;
    // The reached stage can lie beyond the last section, so the area is limited to the packs there
    // are.
    const int last = std::min(int(ClsPublic::get().mReachedStage) / StagesInSection, Sections - 1);
    for (int area = 1; area <= last; ++area) // the first comes with the game
        if (Pack &pack = packs().mStages[area - 1]; isOffered(pack) && !hasArea(area, sets))
            missing.push_back(&pack);
    return missing;
}

Missing firstChapter(int world, int open, int theme) {
    // A world that isn't open needs nothing yet, and then its files aren't even looked for.
    return unless(open <= 0 || hasTheme(theme, 30, {}, 3, world * ChaptersOfWorld),
                  packs().mSpecials[world][0]);
}

// The order of the rows is the order of the packs in the result. Rows without a command keep None
// and have nothing to report.
const struct Kind {
    int state;
    Missing (*missing)();
    int report = Cmd::None, group = 0;
} kinds[] = {
    {State::DownloadStages, stages},
    {State::DownloadPatch, [] { return packs().mPatchFlag ? notDone(packs().mPatches) : Missing(); },
     Cmd::PacksDone},
    {State::DownloadEvent,
     [] { return unless(ClsPublic::get().mMap->mEventStageFlag != 1 || hasIsland(), packs().mEvent); }},
    {State::DownloadWeek,
     [] { return unless(!ClsPublic::get().mWeek->mShowRankMode || hasWeek(), packs().mWeek); }},
    {State::DownloadHollo, [] { return firstChapter(0, ClsPublic::get().mSpecial->mHolloOpen, 17); },
     Cmd::SpecialPackVersion, 1},
    {State::DownloadMervala, [] { return firstChapter(1, ClsPublic::get().mSpecial->mMervalaOpen, 19); },
     Cmd::SpecialPackVersion, 2},
    {State::DownloadSpecialPatch,
     [] { return packs().mSpecialPatchFlag == 1 ? notDone(packs().mSpecialPatches) : Missing(); },
     Cmd::SpecialPacksDone},
    {State::DownloadKelpy,
     [] { return unless(hasTheme(24, 139, {39, 49, 55, 66, 125}, 2, 5), packs().mKelpy); }},
    {State::DownloadZambrel, [] { return unless(hasTheme(25, 92, {49, 55}, 2, 8), packs().mZambrel); }},
    {State::DownloadTarisa, [] { return unless(hasTheme(27, 100, {49, 55}, 2, 11), packs().mTarisa); }},
};

} // namespace

MissingPacks missingPacks() {
    MissingPacks all;
    for (const Kind &kind : kinds)
        for (Pack *pack : kind.missing())
            all.push_back({pack, kind.state, kind.report, kind.group});
    return all;
}

MissingPacks missingStagePacks() {
    MissingPacks all;
    for (Pack *pack : stages())
        all.push_back({pack});
    return all;
}

// Each chapter has its own sets, and a picture of the gallery.
MissingPacks missingSpecialPack(int world) {
    const SpecialWorlds &special = *ClsPublic::get().mSpecial;
    // mSpecialId counts from 1 and must be set before. For world 1 and id 3 the chapter is 2, at
    // place ChaptersOfWorld + 2 of the gallery's row.
    const int chapter = special.mSpecialId - 1;
    Pack &pack = packs().mSpecials[world][chapter];
    PictureSets sets;
    bool there = hasGalleryPicture(3, world * ChaptersOfWorld + chapter);
    for (int stage = 0; stage < special.mSpecialStageCount; ++stage)
        there = there && sets.has(special.mSpecialRecords[stage].Img_set_id);
    if (there || !isOffered(pack))
        return {};
    // The group is the world counted from 1, the same as in the rows for Hollo and Mervala above.
    return {{&pack, None, Cmd::SpecialPackVersion, world + 1, chapter}};
}
