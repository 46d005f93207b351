/*
 * Builds the list of pictures that a gallery screen shows for one category, and answers what each
 * one needs: pieces, files, titles, places and rewards. galleryPictures() counts the candidates,
 * leaves out those without pieces and events that aren't there, and lets lookAt() set state and
 * open from the shared gallery, map and event data. Both are a snapshot of that moment, while
 * has() and what rests on it read the shared state at each call. A screen then passes the list to
 * readBeside(), which marks in it what has been read.
 */
#include "core/GalleryPicture.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/Tables.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Packs.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "engine/Pictures.h"

#include <algorithm>

namespace {

constexpr int StagePieces = 17, InvitationPictures = 2;

// By category, from 4: the row that it has in shared state and tables, and in the names of its files.
constexpr int rows[] = {1, 0, 2, 3};

// Stages (4) give row 1, Islands (5) row 0, Events (6) row 2 and Worlds (7) row 3. A category
// outside these gets the row of Stages, so the tables are never indexed by a stray one.
int rowOf(int category) {
    return category >= GalleryCategory::Stages && category <= GalleryCategory::Worlds
               ? rows[category - GalleryCategory::Stages]
               : rows[0];
}

// ---- titles, by row and picture: 1 is the first of GalleryTitleKeys

constexpr int islandTitles[] = {7, 6, 2, 7, 4,  8,  1, 5, 9,  3,  6,  2,  7,  9,  8,  1,  6,  5,  4, 3,
                                2, 7, 9, 8, 1,  4,  6, 3, 11, 10, 12, 10, 12, 13, 14, 13, 14, 11, 8, 4,
                                3, 6, 9, 7, 15, 16, 4, 1, 8,  16, 15, 16, 20, 22, 21, 23, 22, 23};
constexpr int stageTitles[] = {3,  2,  4,  1,  9, 6, 7, 8,  5, 3,  2,  8,  4,  6, 10,
                               12, 13, 14, 11, 2, 1, 5, 15, 1, 16, 15, 20, 23, 22};
constexpr int eventTitles[] = {7, 7, 14, 18, 18, 24, 24, 24, 25, 25, 25, 27, 27, 27};

// ---- pieces: left, top, width and height

using Places = std::vector<Rect>;

// The rectangles overlap where pieces interlock: here the first reaches to x = 325, while its
// right neighbour begins at 294.
const Places four = {{0, 0, 325, 192}, {294, 0, 294, 222}, {0, 159, 294, 219}, {263, 189, 325, 187}};
const Places six = {{0, 0, 213, 191},   {181, 0, 242, 222},   {392, 0, 196, 222},
                    {0, 159, 183, 219}, {151, 189, 242, 187}, {361, 189, 227, 187}};
const Places eight = {{0, 0, 146, 199},   {116, 0, 205, 199},   {291, 0, 177, 199},   {437, 0, 151, 229},
                      {0, 166, 145, 212}, {116, 166, 176, 212}, {262, 166, 206, 211}, {437, 199, 151, 179}};
const Places twelve = {{0, 0, 145, 133},   {125, 0, 190, 132},   {291, 0, 170, 132},   {437, 0, 151, 155},
                       {0, 113, 145, 164}, {125, 111, 167, 143}, {272, 110, 186, 167}, {436, 132, 152, 145},
                       {0, 254, 169, 124}, {144, 234, 149, 144}, {271, 254, 167, 124}, {419, 254, 169, 124}};
// The last piece lies in the middle, over the corners of others, and so breaks the order by lines.
const Places seventeen = {
    {0, 0, 147, 112},    {129, 0, 165, 94},    {276, 0, 183, 94},   {441, 0, 146, 112},  {0, 94, 165, 113},
    {147, 76, 147, 113}, {294, 76, 165, 113},  {441, 94, 146, 113}, {0, 189, 147, 95},   {129, 189, 165, 113},
    {294, 189, 147, 95}, {423, 189, 164, 113}, {0, 266, 165, 111},  {147, 284, 165, 93}, {294, 266, 147, 111},
    {423, 284, 164, 93}, {241, 136, 106, 105}};
const Places twenty = {
    {0, 0, 122, 95},      {102, 0, 154, 95},    {237, 0, 137, 95},    {354, 0, 122, 111},
    {456, 0, 132, 95},    {0, 76, 121, 132},    {102, 80, 135, 109},  {218, 76, 137, 113},
    {336, 95, 158, 113},  {475, 79, 113, 110},  {0, 188, 122, 96},    {102, 169, 154, 114},
    {237, 170, 137, 114}, {354, 189, 122, 111}, {456, 170, 132, 114}, {0, 265, 121, 113},
    {102, 269, 135, 109}, {218, 265, 137, 113}, {336, 284, 158, 94},  {475, 267, 113, 111}};

// A count without a table of its own gets the twenty places.
const Places &placesOf(int pieces) {
    for (const Places *places : {&four, &six, &eight, &twelve, &seventeen})
        if (int(places->size()) == pieces)
            return *places;
    return twenty;
}

// ---- events: invitations, islands that the map leads to, and themed worlds

// Picture 2 is won on the first island, 3 and 4 on the second.
int islandOf(int eventPicture) {
    return eventPicture == 2 ? 0 : eventPicture == 3 || eventPicture == 4 ? 1 : None;
}

// Both must hold: the map shows an event now, and the current event is this island.
bool islandRuns(int island) {
    return ClsPublic::get().mMap->mEventStageFlag && ClsProfile::get().mPacks->mEvent.id == island;
}

bool hasPiece(const GalleryPicture &picture) {
    for (int piece = 0; piece < picture.pieces(); ++piece)
        if (picture.has(piece))
            return true;
    return false;
}

// Invitations (0 and 1) are there at all times. An island's picture comes once the event's id has
// reached that island, or when the player has a piece of it. The others follow their themed world:
// 5 to 7 kelpy, 8 to 10 zambrel, from 11 on tarisa.
bool isThere(const GalleryPicture &event) {
    const ThemedEvents &themes = *ClsPublic::get().mThemes;
    const int picture = event.index;
    if (picture < InvitationPictures)
        return true;
    // Must come before the themes: pictures 2 to 4 are below 8, too, and would pass for kelpy's.
    if (const int island = islandOf(picture); island != None)
        return ClsProfile::get().mPacks->mEvent.id >= island || hasPiece(event);
    return (picture < 8 ? themes.kelpy : picture < 11 ? themes.zambrel : themes.tarisa).show > 0;
}

// ---- all

int countOf(int category) {
    const ClsPublic &game = ClsPublic::get();
    switch (category) {
    case GalleryCategory::Stages:
        // The division drops the rest, so a section that is only partly reached adds no picture;
        // the same goes for the pages of islands.
        return game.mMaxOpenStage / StagesInSection;
    case GalleryCategory::Islands:
        return game.mMaxOpenStage / StagesOnPage;
    case GalleryCategory::Worlds:
        return game.mSpecial->mGameSpecialStageCount;
    default:
        // The titles set the number of events: a new picture needs its entry in eventTitles to be
        // listed.
        return int(std::size(eventTitles));
    }
}

// Locked is decided first and wins over a complete flag. An island that isn't running locks its
// picture unless the player has a piece of it; with one, the picture still shows as begun or
// complete, but open stays false. Themed pictures, from 5 on, never get open here either.
void lookAt(GalleryPicture &picture) {
    const Gallery &gallery = *ClsPublic::get().mGallery;
    const int row = picture.row();
    const int island = picture.category == GalleryCategory::Events ? islandOf(picture.index) : None;
    const bool closed = island != None && !islandRuns(island);
    const bool themed = picture.category == GalleryCategory::Events && picture.index > 4;
    if (!gallery.mGalleryOpen[row][picture.index] || (closed && !hasPiece(picture)))
        picture.state = GalleryPicture::Locked;
    else
        picture.state =
            gallery.mGalleryComplete[row][picture.index] ? GalleryPicture::Complete : GalleryPicture::Begun;
    picture.open = picture.state == GalleryPicture::Begun && !closed && !themed;
}

} // namespace

std::vector<GalleryPicture> galleryPictures(int category) {
    std::vector<GalleryPicture> pictures;
    // The functions below use index on their arrays without a check, so it is kept under
    // GalleryPictures here.
    const int count = std::min(countOf(category), GalleryPictures);
    for (int index = 0; index < count; ++index) {
        GalleryPicture picture{category, index};
        // What is skipped leaves no gap, so a picture's position in the list can be lower than its
        // index.
        if (!picture.pieces() || (category == GalleryCategory::Events && !isThere(picture)))
            continue;
        lookAt(picture);
        pictures.push_back(picture);
    }
    // The last entry announces what is to come. Its index is one past the pictures looked at, so
    // ask its state first, as title() and readBeside() do, before pieces() or file().
    if (category == GalleryCategory::Events)
        pictures.push_back({category, count, GalleryPicture::Coming});
    return pictures;
}

// ---- one of them

int GalleryPicture::row() const {
    return rowOf(category);
}

int GalleryPicture::pieces() const {
    return GalleryPieceCounts[row()][index];
}

bool GalleryPicture::has(int piece) const {
    return ClsPublic::get().mGallery->mGalleryPiece[row()][index][piece];
}

// Without pieces firstMissing() gives None as well, hence the first condition: an empty picture
// isn't full.
bool GalleryPicture::isFull() const {
    return pieces() && firstMissing() == None;
}

int GalleryPicture::firstMissing() const {
    for (int piece = 0; piece < pieces(); ++piece)
        if (!has(piece))
            return piece;
    return None;
}

// Islands pay one ruby for each piece. Worlds pay by size: 4 pieces 300, 6 pieces 500, 8 pieces
// 700, any other count 1000.
int GalleryPicture::reward() const {
    switch (category) {
    case GalleryCategory::Stages:
        return 1000;
    case GalleryCategory::Islands:
        return pieces();
    case GalleryCategory::Events:
        return 5;
    default:
        return pieces() == 4 ? 300 : pieces() == 6 ? 500 : pieces() == 8 ? 700 : 1000;
    }
}

int GalleryPicture::rewardGoods() const {
    const bool rubies = category == GalleryCategory::Islands || category == GalleryCategory::Events;
    return rubies ? Goods::Rubies : Goods::Coins;
}

int GalleryPicture::titleNumber() const {
    const auto from = [this](const auto &titles) {
        // An index beyond the titles falls back to number 1.
        return index >= 0 && index < int(std::size(titles)) ? titles[index] : 1;
    };
    switch (category) {
    case GalleryCategory::Stages:
        return from(stageTitles);
    case GalleryCategory::Islands:
        return from(islandTitles);
    case GalleryCategory::Events:
        return from(eventTitles);
    default:
        // The first ChaptersOfWorld pictures belong to one title, all later ones to the other.
        return index < ChaptersOfWorld ? 17 : 19;
    }
}

std::string GalleryPicture::title() const {
    if (state == Coming)
        return "敬請期待";
    // Title numbers begin at 1, the keys at 0. The chapter starts again at 1 after each
    // ChaptersOfWorld pictures; a title without a place for it simply ignores the value.
    return formatText(localized(GalleryTitleKeys[titleNumber() - 1]), index % ChaptersOfWorld + 1);
}

// Row 3, number 5 and 4 pieces give "galleryImage/3_5/gallary_4p_05_", then "full.m" for the whole
// or "01.m" for piece 0: files count pieces from 1.
std::string GalleryPicture::file(int piece) const {
    const int number = GalleryPictureNumbers[row()][index];
    const std::string start =
        formatText("galleryImage/%d_%d/gallary_%dp_%02d_", row(), number, pieces(), number);
    return start + (piece == None ? "full.m" : formatText("%02d.m", piece + 1));
}

// A piece that the table doesn't have gets an empty Rect.
Rect GalleryPicture::place(int piece) const {
    const Places &places = placesOf(pieces());
    return piece >= 0 && piece < int(places.size()) ? places[size_t(piece)] : Rect{};
}

// Stages run on through the pictures: piece 0 of picture 2 is stage 35. Each event island counts
// from 1 again, and its second one holds two pictures: 3 brings stages 1 to 17, 4 goes on from 18.
// The rest have no stage.
int GalleryPicture::numberOf(int piece) const {
    if (category == GalleryCategory::Stages)
        return StagePieces * index + piece + 1;
    const int island = category == GalleryCategory::Events ? islandOf(index) : None;
    return island == None ? None : StagePieces * (island ? index - 3 : 0) + piece + 1;
}

// Here index is the position in the list. From 5 it covers 2 to 8; a step to 6 then adds only 9,
// as the others are marked.
void readBeside(std::vector<GalleryPicture> &pictures, int index) {
    constexpr int reach = 3;
    for (int beside = index - reach; beside <= index + reach; ++beside) {
        if (beside < 0 || beside >= int(pictures.size()) || pictures[size_t(beside)].isRead)
            continue;
        GalleryPicture &picture = pictures[size_t(beside)];
        picture.isRead = true;
        std::vector<std::string> files;
        // A complete picture needs just its whole file, a begun one the pieces won so far, and
        // locked or coming ones nothing.
        if (picture.state == GalleryPicture::Complete)
            files.push_back(picture.file());
        for (int piece = 0; picture.state == GalleryPicture::Begun && piece < picture.pieces(); ++piece)
            if (picture.has(piece))
                files.push_back(picture.file(piece));
        std::erase_if(files, [](const std::string &file) { return !hasFrame(file); }); // not fetched yet
        loadAhead(files);
    }
}
