/*
 * Brings pictures from a source function to the graphics card in two steps: a `Decoding`, on a
 * worker or the main thread, and an `Upload`, on the main thread, in pieces. Finished decodings
 * queue in `arriving`, which `uploadSome` works off within a budget; `room` skips the queue and
 * completes a texture at once. The source is kept, so the same path runs again after a lost
 * context or when smaller versions are wanted. Textures stand in `living` and `arriving` as plain
 * pointers, which the destructor removes.
 */
#include "engine/Texture.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Notifications.h"
#include "engine/PictureCosts.h"
#include "engine/Workers.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstring>
#include <exception>
#include <fstream>
#include <unordered_set>

namespace {

// Never destroyed: textures in static storage may end after everything else.
std::unordered_set<Texture *> &living = *new std::unordered_set<Texture *>;
std::vector<Texture *> &arriving = *new std::vector<Texture *>; // decoded, and not whole on the card yet

constexpr size_t BytesPerScreen = 1 << 20, BytesWhenAwaited = 2 << 20;

// Counts how often the main thread needed a picture whose decoding was begun but not done.
int awaited = 0;
bool somebodyWaits = false;

// With its outermost pixels once more around it, so that no neighbour shines through at its edge.
Image withEdge(const Image &image) {
    Image wider{image.width + 2, image.height + 2, {}};
    wider.pixels.reserve(size_t(wider.width) * wider.height * 4);
    // The rows -1 and height are clamped to the first and the last, so a picture of 2 x 2 becomes
    // 4 x 4, its corners repeated too.
    for (int y = -1; y <= image.height; ++y) {
        const auto first =
                       image.pixels.begin() + ptrdiff_t(std::clamp(y, 0, image.height - 1)) * image.width * 4,
                   end = first + ptrdiff_t(image.width) * 4;
        wider.pixels.insert(wider.pixels.end(), first, first + 4);
        wider.pixels.insert(wider.pixels.end(), first, end);
        wider.pixels.insert(wider.pixels.end(), end - 4, end);
    }
    return wider;
}

Image load(const std::string &path) {
    Image image = decodeImage(files::read(path).value_or(""));
    if (image)
        return image;
    if (path.starts_with(files::writable())) { // a disk may damage it
        logNote("%s is no picture", path.c_str());
        // Loading may run on a worker, so the notice is passed to the main thread.
        runOnMain([path] { notify("damaged file", path); });
    } else {
        logError("%s is no picture", path.c_str());
    }
    return {1, 1, {0, 0, 0, 0}};
}

// So that nobody waits for the rest of the file to know them.
Measures measuresOfFile(const std::string &path) {
    // A file that is missing or shorter leaves zeros here.
    char start[64] = {};
    std::ifstream(path, std::ios::binary).read(start, sizeof start);
    return measuresOf({start, sizeof start});
}

} // namespace

// Whoever takes it first does it: a free thread, or the main thread when the picture is needed now.
struct Texture::Decoding {
    // Copies what decoding needs, so that the worker doesn't touch the texture, which may change
    // or end meanwhile.
    explicit Decoding(Texture &owner)
        : owner(&owner)
        , source(owner.mSource)
        , smaller(owner.mWantsSmaller)
        , mayShare(!owner.mChanges && !owner.mWantsSmaller) {}

    void run() {
        // Whoever comes second leaves at once, perhaps before the result is there; `wait` is for
        // those who need it.
        if (taken.test_and_set())
            return;
        try {
            make();
        } catch (const std::exception &error) { // no memory; who waits for it goes on without it
            logNote("a picture is left out: %s", error.what());
            levels.assign(1, {1, 1, {0, 0, 0, 0}});
            width = height = density = 1;
            shares = false;
        }
        // Set last: who sees it true may read the other fields.
        done = true;
        done.notify_all();
    }
    void make() {
        levels.push_back(source());
        if (!levels[0]) // a part that lies outside
            levels[0] = {1, 1, {0, 0, 0, 0}};
        // Sides are halved but not below 1: 8 x 3 gives 4 x 1, 2 x 1 and 1 x 1.
        while (smaller && (levels.back().width > 1 || levels.back().height > 1))
            levels.push_back(shrink(levels.back(), std::max(1, levels.back().width / 2),
                                    std::max(1, levels.back().height / 2)));
        for (Image &level : levels)
            premultiply(level);
        // Taken before the edge is added, so the measures are those of the picture itself.
        width = levels[0].width;
        height = levels[0].height;
        density = levels[0].density;
        // A single pixel may stand for any size: alone on its texture, its edge goes on for ever.
        shares = mayShare && width * height > 1 && canShare(width, height);
        if (shares)
            levels[0] = withEdge(levels[0]);
    }
    // Does the work here if nobody has begun it, and blocks only while another thread is at it.
    Decoding &wait() {
        run();
        done.wait(false);
        return *this;
    }

    Texture *owner; // for the main thread only, which may have let go of it
    std::function<Image()> source;
    const bool smaller, mayShare;
    std::vector<Image> levels; // the picture, its half, the half of that
    int width = 0, height = 0, density = 1;
    bool shares = false;
    std::atomic_flag taken;
    std::atomic<bool> done = false;
};

struct Texture::Upload {
    CardRoomPtr room;
    std::vector<Image> levels;
    int edge;         // around the picture
    size_t level = 0; // the next row to go
    int row = 0;

    bool isDone() const { return level == levels.size(); }

    // Tells how many of the bytes are left.
    size_t carryOn(size_t bytes) {
        glBindTexture(GL_TEXTURE_2D, room->texture);
        while (!isDone() && bytes > 0) {
            Image &image = levels[level];
            const size_t line = size_t(image.width) * 4;
            // The extra row guarantees progress even when a row is larger than the budget. A width
            // of 1024 has 4096 bytes a row, so 1 << 20 bytes allow 257 rows, one more than fits.
            const int rows = int(std::min(size_t(image.height - row), bytes / line + 1));
            glTexSubImage2D(GL_TEXTURE_2D, GLint(level), room->x - edge, room->y - edge + row, image.width,
                            rows, GL_RGBA, GL_UNSIGNED_BYTE, &image.pixels[size_t(row) * line]);
            bytes -= std::min(bytes, size_t(rows) * line);
            row += rows;
            if (row == image.height) {
                // Frees the pixels as soon as the level has gone to the card.
                image = {};
                ++level;
                row = 0;
            }
        }
        return bytes;
    }
};

Texture::Texture(std::function<Image()> source)
    : mSource(std::move(source)) {
    living.insert(this);
}

Ptr<Texture> Texture::fromImage(Image image) {
    // `Decoding` copies the source function; the shared pointer spares copying the pixels with it.
    return new Texture([image = std::make_shared<const Image>(std::move(image))] { return *image; });
}

Ptr<Texture> Texture::fromImage(std::shared_ptr<const Image> image) {
    Ptr<Texture> texture = new Texture([image = std::move(image)] { return *image; });
    // Marks pixels that others may change: such a texture gets a room of its own and no smaller
    // versions, and after a lost context it is read again when it is next needed.
    texture->mChanges = true;
    return texture;
}

Ptr<Texture> Texture::decoding(std::function<Image()> source, const Measures &measures) {
    Ptr<Texture> texture = new Texture(std::move(source));
    texture->mMeasures = measures;
    texture->decodeAhead();
    return texture;
}

Ptr<Texture> Texture::fromFile(const std::string &path, const Measures &known) {
    return decoding([path] { return load(path); }, known.width ? known : measuresOfFile(path));
}

Ptr<Texture> Texture::partOfFile(const std::string &path, Rect part) {
    const int density = measuresOfFile(path).density;
    // Rounded to the nearest pixel: 10.3 points at density 2 are 20.6, so 21. The same numbers
    // serve as measures, known before the file is decoded.
    const auto pixels = [density](float points) { return int(std::lround(points * float(density))); };
    const int x = pixels(part.x), y = pixels(part.y), width = pixels(part.width),
              height = pixels(part.height);
    return changedFile(path, [=](const Image &whole) { return cut(whole, x, y, width, height); },
                       {width, height, density});
}

Ptr<Texture> Texture::changedFile(const std::string &path, std::function<Image(const Image &)> change,
                                  const Measures &measures) {
    return decoding([path, change = std::move(change)] { return change(load(path)); }, measures);
}

void Texture::decodeAhead() {
    // A finished but older decoding must not go to the card, and one still running loses its
    // owner, so its arrival is ignored. A room the texture already has stays in use until the new
    // upload ends.
    std::erase(arriving, this);
    if (mDecoding)
        mDecoding->owner = nullptr;
    mDecoding = std::make_shared<Decoding>(*this);
    // The task holds the decoding, not the texture. `owner` is looked at back on the main thread,
    // where it is also cleared.
    runBeside([decoding = mDecoding, bringing = std::make_shared<const Coming>(), errand = Errand()] {
        decoding->run();
        runOnMain([decoding, bringing] {
            if (decoding->owner)
                arriving.push_back(decoding->owner);
        });
    });
}

Ptr<Texture> Texture::blank(int width, int height) {
    Ptr<Texture> texture =
        new Texture([=] { return Image{width, height, std::vector<uint8_t>(size_t(width) * height * 4)}; });
    texture->mChanges = true;
    return texture;
}

void Texture::replace(int x, int y, const Image &part) {
    Image premultiplied = part;
    premultiply(premultiplied);
    // `room` first brings the texture to the card if it isn't there. x and y need no shift for a
    // texture marked `mChanges`, since it doesn't share its room.
    glBindTexture(GL_TEXTURE_2D, room().texture);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    premultiplied.pixels.data());
}

Texture::~Texture() {
    living.erase(this);
    std::erase(arriving, this);
    if (mDecoding)
        mDecoding->owner = nullptr;
}

void Texture::allLost() {
    forgetRooms();
    // A half-finished upload is worthless now and begins again from the source. Textures that were
    // merely decoded stay in the queue, as their pixels are still in memory.
    std::erase_if(arriving, [](const Texture *texture) { return texture->mUpload != nullptr; });
    for (Texture *texture : living) {
        const bool wasThere = texture->mRoom || texture->mUpload;
        texture->mUpload.reset();
        // Those that change are left to `room`, which reads their source when they are drawn.
        if (wasThere && !texture->mChanges)
            texture->decodeAhead();
    }
}

Texture::Decoding &Texture::decoded() {
    // Nothing was begun ahead, so `wait` decodes it on this thread.
    if (!mDecoding)
        mDecoding = std::make_shared<Decoding>(*this);
    else if (!mDecoding->done)
        ++awaited;
    return mDecoding->wait();
}

void Texture::measure() {
    // Known measures spare the wait. Otherwise the decoding is kept, and the upload uses it later.
    if (mMeasures.width)
        return;
    const Decoding &all = decoded();
    mMeasures = {all.width, all.height, all.density};
}

int picturesAwaited() {
    return awaited;
}

bool hurryPictures() {
    // Remembered for the next `uploadSome`, which then takes the larger budget once.
    somebodyWaits = Coming::count > 0 || !arriving.empty();
    return somebodyWaits;
}

int Texture::width() {
    measure();
    return mMeasures.width;
}

int Texture::height() {
    measure();
    return mMeasures.height;
}

int Texture::density() {
    measure();
    return mMeasures.density;
}

const CardRoom &Texture::room() {
    if (!isThere(mRoom)) {
        if (!mUpload)
            beginUpload();
        // No budget: what is drawn now needs the remaining rows at once.
        mUpload->carryOn(SIZE_MAX);
        endUpload();
    }
    return *mRoom;
}

void Texture::beginUpload() {
    Decoding &all = decoded();
    // `std::move` is only a cast here, so the number of levels is still right for `ownRoom`.
    // `shares` becomes the edge, 1 or 0.
    mUpload = std::make_unique<Upload>(all.shares ? sharedRoom(all.width, all.height)
                                                  : ownRoom(all.width, all.height, int(all.levels.size())),
                                       std::move(all.levels), all.shares);
    // If the picture was needed before its arrival was reported, that report must not queue it
    // again.
    all.owner = nullptr;
    mDecoding.reset();
}

void Texture::endUpload() {
    // It may be done ahead of its turn, by way of `room`.
    std::erase(arriving, this);
    mRoom = mUpload->room;
    mUpload.reset();
}

void Texture::uploadSome() {
    size_t bytes = std::exchange(somebodyWaits, false) ? BytesWhenAwaited : BytesPerScreen;
    // Several small pictures may share one budget. An unfinished one has used up the bytes and
    // stays at the front for the next screen.
    while (bytes > 0 && !arriving.empty()) {
        Texture &next = *arriving.front();
        if (!next.mUpload)
            next.beginUpload();
        bytes = next.mUpload->carryOn(bytes);
        if (next.mUpload->isDone())
            next.endUpload();
    }
}

void Texture::drawnSmall(unsigned screen, float area) {
    constexpr unsigned patience = 8;
    // OpenGL ES 2 needs this extension for smaller levels of pictures whose sides are no powers of
    // two.
    static const bool anySize =
        std::strstr(reinterpret_cast<const char *>(glGetString(GL_EXTENSIONS)), "texture_npot");
    if (mWantsSmaller || mChanges || !anySize)
        return;
    if (screen != mLastSmall) {
        // `mSmallArea` is the finished sum of the last screen, `mSmallAreaBefore` that of the one
        // before. A skipped screen or a different sum starts the patience anew. First drawn at
        // screen 20 with a steady area, it starts again at 21, where the sum before is still 0,
        // and gets its smaller versions at 29.
        if (screen != mLastSmall + 1 || mSmallArea != mSmallAreaBefore)
            mSmallSince = screen;
        mLastSmall = screen;
        mSmallAreaBefore = std::exchange(mSmallArea, 0);
    }
    // Several sprites may draw the same texture on one screen, so their areas add up.
    mSmallArea += area;
    if (screen < mSmallSince + patience)
        return;
    // Set before `decodeAhead`, since `Decoding` copies it; it also keeps this from being asked
    // for twice.
    mWantsSmaller = true;
    decodeAhead();
}
