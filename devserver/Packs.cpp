/*
 * Paints the picture archives that the game downloads and tells the player which of them are
 * ready. The constructor lists the packs and stamps each one. One background thread then takes
 * them one by one, paints the pictures of a pack with several helpers and puts the finished zip
 * into the folder. A pack counts as painted when its file exists, so requests look at the disk and
 * wait on a condition variable for a change. The list of packs stays as built, while the wanted
 * name and the failures are guarded by the mutex. `tellPacks` turns this into the fields of an
 * answer.
 */
#include "devserver/Packs.h"

#include "devserver/Files.h"
#include "devserver/Progress.h"
#include "painter/Puzzles.h"
#include "painter/PuzzlesGallery.h"

#include <algorithm>
#include <atomic>
#include <ctime>
#include <fstream>
#include <map>
#include <minizip/zip.h>
#include <mutex>
#include <set>
#include <sys/resource.h>
#include <unistd.h>
#include <webp/decode.h>
#include <webp/encode.h>

namespace devserver {

namespace {

constexpr int64_t guessForPicture = 300'000, guessForGallery = 1'000'000; // bytes

// Keeps the order and drops repeats, because stages can share a picture. A repeat would be painted
// twice and enter the zip twice under one name.
void add(Pack &pack, const std::vector<std::string> &pictures) {
    for (const std::string &name : pictures)
        if (std::find(pack.pictures.begin(), pack.pictures.end(), name) == pack.pictures.end())
            pack.pictures.push_back(name);
}

Pack themePack(const char *name, std::initializer_list<int> themes,
               std::vector<std::pair<int, int>> gallery = {}) {
    Pack pack{name, {}, std::move(gallery)};
    for (const int theme : themes)
        for (std::string &picture : painter::picturesOfTheme(theme))
            pack.pictures.push_back(std::move(picture));
    return pack;
}

// Counts from one, while areas count from zero: area 1 gives "sea2_". The archive adds "1.zip" to
// it; `tellPacks` sends the bare name.
std::string seaName(int area) {
    return "sea" + std::to_string(area + 1) + "_";
}
std::string chapterName(int world, int chapter) {
    return (world ? "mervala" : "hollo") + std::to_string(chapter + 1) + "_";
}

// By the stage that each opens with in the game.
constexpr struct {
    // The order matters as well: `tellPacks` opens the first world that the player doesn't have
    // yet, so of the two that open at 18 kelpi comes first.
    const char *pack;
    int opens;
} worlds[] = {
    {"ranking.zip", 7}, {"kelpi.zip", 18}, {"candy.zip", 18}, {"zambrel.zip", 22}, {"tarisa.zip", 30}};
constexpr int stagesBefore = 3; // that its pictures are fetched

// In the order in which players need them.
std::vector<Pack> allPacks(const World &world) {
    std::vector<Pack> packs;
    // Area 0 has no pack, here as in `tellPacks`; both loops must cover the same areas.
    for (int area = 1; area < areas; ++area) {
        // This reference is lost as soon as another pack is pushed into the vector, so the sea
        // pack has to be filled completely before the themed packs follow below.
        Pack &pack = packs.emplace_back();
        pack.name = seaName(area) + "1.zip";
        for (int place = 0; place < stagesInArea - 1; ++place)
            add(pack, painter::picturesOfSet(world.sea.map[size_t(area * stagesInArea + place)].pictures));
        // Each area has two pages of hidden stages: area 1 has pages 2 and 3.
        for (const int page : {2 * area, 2 * area + 1})
            add(pack, painter::picturesOfHidden(world.sea.hidden[size_t(page)].pictures / 100));
        for (const painter::GalleryPicture &picture : painter::galleryOfArea(area))
            pack.gallery.emplace_back(picture.folder, picture.number);
        if (area == 3)
            packs.push_back(themePack("pumpkin.zip", {18}, {{2, 3}, {2, 4}}));
        // The worlds and the chapters are added once, right behind the first sea. Painting thus
        // goes sea2, ranking, kelpi, candy, zambrel, tarisa, 24 chapters, and then sea3.
        if (area != 1)
            continue;
        packs.push_back(themePack("ranking.zip", {10, 11, 12, 13, 14}));
        packs.push_back(themePack("kelpi.zip", {24}, {{2, 5}, {2, 6}, {2, 7}, {2, 0}, {2, 1}}));
        packs.push_back(themePack("candy.zip", {14}, {{2, 2}}));
        packs.push_back(themePack("zambrel.zip", {25}, {{2, 8}, {2, 9}, {2, 10}}));
        packs.push_back(themePack("tarisa.zip", {27}, {{2, 11}, {2, 12}, {2, 13}}));
        for (int special = 0; special < 2; ++special)
            for (int chapter = 0; chapter < 12; ++chapter) {
                // The first chapter of each book also carries the book's whole theme; the others
                // hold only what their own stages show. `add` leaves out what the theme has
                // brought already.
                Pack book = chapter ? Pack{} : themePack("", {special ? 19 : 17});
                book.name = chapterName(special, chapter) + "1.zip";
                for (const Stage &stage : world.sea.chapters[size_t(special)][size_t(chapter)])
                    add(book, painter::picturesOfSet(stage.pictures));
                // Twelve whole pictures for each book, in one row: chapter 4 of the second book
                // gets number 12 + 4 = 16.
                book.gallery.emplace_back(3, special * 12 + chapter);
                packs.push_back(std::move(book));
            }
    }
    return packs;
}

// `stoi` stops at the underscore, so "24_001" counts for theme 24, and a name has to begin with
// its theme. The set sorts the themes and drops repeats, so the order of the pictures doesn't
// change the stamp.
std::string stampOf(const Pack &pack) {
    std::set<int> themes;
    for (const std::string &picture : pack.pictures)
        themes.insert(std::stoi(picture));
    std::string sources;
    for (const int theme : themes)
        sources += painter::puzzleSources(theme);
    // Sixteen hex digits and the closing zero need 17 places.
    char stamp[20];
    std::snprintf(stamp, sizeof stamp, "%016zx", std::hash<std::string>()(sources));
    return stamp;
}

// Method 0 and level 0 store the bytes as they are. The chain stops at the first call that fails,
// and `make` then gives up the archive.
bool addFile(zipFile archive, const painter::PackFile &file) {
    // Pictures are compressed already.
    return zipOpenNewFileInZip(archive, file.name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, 0, 0) ==
               ZIP_OK &&
           zipWriteInFileInZip(archive, file.bytes.data(), unsigned(file.bytes.size())) == ZIP_OK &&
           zipCloseFileInZip(archive) == ZIP_OK;
}

std::vector<painter::PackFile> galleryPicture(std::pair<int, int> asked) {
    for (const painter::GalleryPicture &picture : painter::galleryPictures())
        if (picture.folder == asked.first && picture.number == asked.second)
            return painter::galleryFiles(picture);
    // A picture that the gallery doesn't know adds no files, but it doesn't make the pack fail.
    return {};
}

// ---- sketches: one picture stands for all, so that nobody waits for hundreds to be painted

using Files = std::vector<painter::PackFile>;

// Searching goes on behind the inserted text, so a `to` that contains `from` isn't replaced again.
// `from` must not be empty: it would be found at the end again and again.
void rename(std::string &text, const std::string &from, const std::string &to) {
    for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
}

// In a tenth of the bytes: a player who has come far gets more than a thousand of them at once.
std::string rough(const std::string &picture) {
    // Four bytes stand before the WebP data and one behind it, hence + 4 here and - 5 for the
    // length below. The fourth byte is handed on to the new wrapping.
    const auto *webp = reinterpret_cast<const uint8_t *>(picture.data()) + 4; // as `wrapped` has it
    int width = 0, height = 0;
    uint8_t *const pixels = WebPDecodeRGB(webp, picture.size() - 5, &width, &height);
    uint8_t *bytes = nullptr;
    const size_t size = WebPEncodeRGB(pixels, width, height, width * 3, 20, &bytes);
    std::string file = painter::wrapped({reinterpret_cast<char *>(bytes), size}, picture[3]);
    // Both buffers were allocated by libwebp, so they go back through its own function, and only
    // after `wrapped` has read them.
    WebPFree(bytes);
    WebPFree(pixels);
    return file;
}

Files sketch(const std::string &picture) {
    static const std::string model = "01_001";
    // Painted by the first call, while other helpers that arrive meanwhile wait for it. If the
    // painting throws, nothing is kept and the next call tries again.
    static const Files painted = [] {
        Files files = painter::puzzleFiles(model);
        files.front().bytes = rough(files.front().bytes);
        return files;
    }();
    Files files = painted;
    for (painter::PackFile &file : files) {
        rename(file.name, model, picture);
        // Only text is searched: a chance match within the bytes of a picture would spoil it.
        if (file.bytes.starts_with('{')) // a list of places names its pictures
            rename(file.bytes, model, picture);
    }
    return files;
}

// For each number of pieces the first picture that is cut into so many.
Files gallerySketch(std::pair<int, int> asked) {
    const auto &all = painter::galleryPictures();
    const auto own = std::ranges::find_if(
        all, [&](const auto &it) { return it.folder == asked.first && it.number == asked.second; });
    if (own == all.end())
        return {};
    // Always finds one, since at the latest `own` itself has this number of pieces.
    const auto model = std::ranges::find(all, own->pieces, &painter::GalleryPicture::pieces);
    static std::mutex mutex;
    static std::map<int, Files> painted;
    Files files;
    {
        // Held while painting too, so that two helpers who need the same number of pieces don't
        // both paint the model. The copy is also taken under the lock, as others may be changing
        // the map.
        const std::lock_guard lock(mutex);
        Files &known = painted[own->pieces];
        if (known.empty())
            known = painter::galleryFiles(*model);
        files = known;
    }
    // Folder 2, number 5 and 12 pieces give "2_5/gallary_12p_05_". The format has to match the
    // names from `galleryFiles`, or the rename below finds nothing and the sketch keeps the
    // model's names.
    const auto prefix = [](const painter::GalleryPicture &it) {
        char text[64];
        std::snprintf(text, sizeof text, "%d_%d/gallary_%dp_%02d_", it.folder, it.number, it.pieces,
                      it.number);
        return std::string(text);
    };
    for (painter::PackFile &file : files)
        rename(file.name, prefix(*model), prefix(*own));
    return files;
}

} // namespace

Packs::Packs(std::filesystem::path folder, std::string address, const World &world, bool sketches)
    : mFolder(std::move(folder))
    , mAddress(std::move(address))
    , mPacks(allPacks(world))
    , mSketches(sketches) {
    // An error isn't reported here: a folder that can't be made shows later, when `make` can't
    // open its archive.
    std::error_code problem;
    std::filesystem::create_directories(mFolder, problem);
    // Sketches get a stamp of their own, so they are never taken for properly painted archives in
    // the same folder.
    for (Pack &pack : mPacks)
        pack.stamp = sketches ? "sketch" : stampOf(pack);
}

// The thread is joined when its member is destroyed, right after this body. It watches `mEnds`, so
// without this call the join would last until the remaining packs were painted.
Packs::~Packs() {
    end();
}

// The flag is atomic, yet it is set under the lock: otherwise a waiter that has just checked it,
// but doesn't sleep yet, would miss the notification.
void Packs::end() {
    {
        const std::lock_guard lock(mMutex);
        mEnds = true;
    }
    mChanged.notify_all();
}

// Null for an unknown name. The pointer stays good as long as this object, because the list
// doesn't change after the constructor.
const Pack *Packs::packWith(const std::string &name) const {
    const auto pack =
        std::find_if(mPacks.begin(), mPacks.end(), [&](const Pack &it) { return it.name == name; });
    return pack == mPacks.end() ? nullptr : &*pack;
}

// A painter that has learnt something paints another file.
std::filesystem::path Packs::fileOf(const Pack &pack) const {
    return mFolder / (pack.stamp + "-" + pack.name);
}

bool Packs::isPainted(const std::string &name) const {
    const Pack *pack = packWith(name);
    return pack && std::filesystem::exists(fileOf(*pack));
}

int64_t Packs::sizeOf(const std::string &name) const {
    const Pack *pack = packWith(name);
    if (!pack)
        return 0;
    std::error_code missing;
    const auto size = std::filesystem::file_size(fileOf(*pack), missing);
    // 40 pictures and one of the gallery are guessed at 40 * 300,000 + 1,000,000 = 13,000,000
    // bytes.
    return missing ? int64_t(pack->pictures.size()) * guessForPicture +
                         int64_t(pack->gallery.size()) * guessForGallery
                   : int64_t(size);
}

// An unknown name returns at once. Otherwise the name is put first in line before the thread
// starts, but a pack already being painted is finished before it. A later call replaces the wanted
// name; the earlier pack still gets its turn.
std::optional<std::string> Packs::archive(const std::string &name) {
    const Pack *pack = packWith(name);
    if (!pack)
        return std::nullopt;
    std::unique_lock lock(mMutex);
    mWanted = name;
    start();
    // The condition is checked before sleeping, so an archive that is there already is returned
    // without a wait. After `end` nothing is returned, even if the file exists.
    mChanged.wait(lock,
                  [&] { return mEnds || mFailed.count(name) || std::filesystem::exists(fileOf(*pack)); });
    return mEnds || mFailed.count(name) ? std::nullopt : std::optional(readWhole(fileOf(*pack)));
}

void Packs::begin() {
    const std::lock_guard lock(mMutex);
    start();
}

void Packs::waitForAll() {
    std::unique_lock lock(mMutex);
    start();
    mChanged.wait(lock, [this] {
        return mEnds || std::ranges::all_of(mPacks, [this](const Pack &pack) {
                   return mFailed.count(pack.name) || std::filesystem::exists(fileOf(pack));
               });
    });
}

// The caller holds the lock, so two requests can't start two threads. A thread that has finished
// is still joinable until it is joined, so painting never starts again and a failed pack stays
// failed.
void Packs::start() {
    if (!mPainter.joinable())
        mPainter = std::jthread([this] { paint(); });
}

// On Linux the nice value belongs to this thread alone and is inherited by the threads it starts.
// It must therefore be set before `make` creates its helpers.
void Packs::paint() {
    // Whoever plays meanwhile comes first; for a sketch somebody waits.
    if (!mSketches)
        setpriority(PRIO_PROCESS, id_t(gettid()), 10);
    // Each pack gets one try. The names have to differ: with two alike this set would never reach
    // the number of packs, and the search below would end with no pack.
    std::set<std::string> tried;
    while (tried.size() < mPacks.size()) {
        const Pack *next = nullptr;
        {
            const std::lock_guard lock(mMutex);
            if (mEnds)
                return;
            // Takes the first untried pack unless the wanted one is found later on. With ranking,
            // kelpi and candy left and candy wanted, `next` is ranking first and then candy.
            for (const Pack &pack : mPacks)
                if (!tried.count(pack.name) && (!next || pack.name == mWanted))
                    next = &pack;
        }
        tried.insert(next->name);
        // Done without the lock, since painting takes long and `archive` needs the lock to name
        // its wish.
        const bool there = std::filesystem::exists(fileOf(*next)) || make(*next);
        if (!there && !mEnds)
            note("pack " + next->name + " can't be painted");
        // The file appeared outside the lock. Taking it before the notification makes sure that a
        // waiter who has just looked in vain is asleep by now and gets woken.
        const std::lock_guard lock(mMutex);
        if (!there)
            mFailed.insert(next->name);
        mChanged.notify_all();
    }
}

bool Packs::make(const Pack &pack) {
    // One slot for each job, pictures first and then the gallery. The vector never grows, so
    // helpers fill their own slots without a lock, and the archive's order doesn't depend on who
    // finishes first.
    std::vector<std::vector<painter::PackFile>> files(pack.pictures.size() + pack.gallery.size());
    std::atomic<size_t> next = 0;
    std::atomic<bool> failed = false;
    {
        // The helpers use the variables of this function by reference. Leaving this block joins
        // them, so every slot is settled before the archive is written.
        std::vector<std::jthread> helpers;
        // Half of the processor's threads, 4 of 8. The count may be 0 when it is unknown, so there
        // is at least one helper.
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency() / 2); ++i)
            helpers.emplace_back([&] {
                // The increment hands each number to one helper only. After an end or a failure no
                // new job is taken, but those under way are finished.
                for (size_t job; !mEnds && !failed && (job = next++) < files.size();)
                    try {
                        // With 40 pictures, job 42 is number 2 of the gallery.
                        if (job < pack.pictures.size()) {
                            const std::string &picture = pack.pictures[job];
                            files[job] = mSketches ? sketch(picture) : painter::puzzleFiles(picture);
                        } else {
                            const auto asked = pack.gallery[job - pack.pictures.size()];
                            files[job] = mSketches ? gallerySketch(asked) : galleryPicture(asked);
                        }
                    } catch (const std::exception &fault) {
                        // An exception that left the thread's function would end the whole
                        // program.
                        note(pack.name + ": " + fault.what());
                        failed = true;
                    }
            });
    }
    if (mEnds || failed)
        return false;

    // Written under a name of this process and renamed when it is whole. Readers thus never see
    // half an archive, and two servers on one folder don't write into the same file.
    const std::filesystem::path beside = fileOf(pack).string() + "." + std::to_string(getpid());
    const zipFile archive = zipOpen(beside.c_str(), APPEND_STATUS_CREATE);
    if (!archive)
        return false;
    bool whole = true;
    for (const auto &picture : files)
        for (const painter::PackFile &file : picture)
            whole = whole && addFile(archive, file);
    // `zipClose` stands on the left so that it also runs after a failure; it frees the archive's
    // handle.
    whole = zipClose(archive, nullptr) == ZIP_OK && whole;
    std::error_code problem;
    if (whole)
        std::filesystem::rename(beside, fileOf(pack), problem);
    return whole && !problem;
}

std::vector<std::string> worldsNear(int stage) {
    std::vector<std::string> near;
    // At stage 15 this gives ranking (from 4), kelpi and candy (from 15), but not zambrel (from
    // 19).
    for (const auto &world : worlds)
        if (stage >= world.opens - stagesBefore)
            near.emplace_back(world.pack);
    return near;
}

void tellPacks(Visit &visit) {
    const Packs &packs = visit.packs;
    // Their pictures take a while to come: one more world each day, and none on the first.
    std::set<std::string> &known = visit.me.worlds;
    // `insert` tells whether the world is new, and the first new one ends the loop. Someone at
    // stage 15 gets ranking on one day, kelpi on the next day he plays and candy on the one after.
    if (visit.firstToday && Visit::dayOf(visit.me.born * second) < visit.today())
        for (const std::string &world : worldsNear(visit.me.stage))
            if (known.insert(world).second)
                break;
    // Writes a list with one entry and returns whether it is offered. `world` is what the account
    // must know; `file` is the archive, which can be another one.
    const auto single = [&](const char *name, const std::string &world, int id, std::string file = {}) {
        if (file.empty())
            file = world;
        // An id of -1 marks a world that is not offered: not yet opened for this player, or not
        // painted yet. The size is sent in both cases.
        const int offered = known.contains(world) && packs.isPainted(file) ? id : -1;
        visit.answer[name] = List{
            Members{{"id", offered}, {"event_id", offered}, {"name", file}, {"size", packs.sizeOf(file)}}};
        return offered >= 0;
    };
    visit.answer["download_pack_url"] = packs.address();

    List seas, chapters;
    for (int area = 1; area < areas; ++area)
        seas.push_back(Members{{"id", area - 1},
                               {"ver", 1},
                               {"name", seaName(area)},
                               {"size", packs.sizeOf(seaName(area) + "1.zip")}});
    for (int world = 0; world < 2; ++world)
        for (int chapter = 0; chapter < 12; ++chapter)
            chapters.push_back(Members{{"group_id", world + 1},
                                       {"id", chapter + 1},
                                       {"ver", 1},
                                       {"name", chapterName(world, chapter)},
                                       {"size", packs.sizeOf(chapterName(world, chapter) + "1.zip")}});
    visit.answer["block_download_packlist"] = seas;
    visit.answer["sp_download_packlist"] = chapters;
    visit.answer["is_pack_patch"] = visit.answer["is_sppack_patch"] = 0;

    visit.answer["is_showkelpymode"] = single("download_kelpypack_info", "kelpi.zip", 0);
    visit.answer["is_showzambrelmode"] = single("download_zambrelpack_info", "zambrel.zip", 0);
    visit.answer["is_show_tarisa_mode"] = single("download_tarisapack_info", "tarisa.zip", 0);
    // Unlike the three above, these two flags are only ever cleared here; when the pack is
    // offered, what the answer holds already stays.
    if (!single("download_rankpack_info", "ranking.zip", 0))
        visit.answer["is_showRankmode"] = 0;
    // On island 1 the event sends pumpkin.zip, though the account still has to know candy.zip.
    const int island = visit.me.island;
    if (!single("download_eventpack_info", "candy.zip", island, island == 1 ? "pumpkin.zip" : ""))
        visit.answer["is_eventstageflag"] = 0;
}

} // namespace devserver
