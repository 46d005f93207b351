#include "engine/Texture.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Workers.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <atomic>
#include <cstring>
#include <optional>
#include <unordered_set>

namespace {

// Counts graphics contexts: a texture from an earlier one is gone.
unsigned context = 1;

// Never destroyed: textures in static storage may end after everything else.
std::unordered_set<Texture *> &living = *new std::unordered_set<Texture *>;
std::vector<Texture *> &arriving = *new std::vector<Texture *>; // decoded, and not whole on the card yet

constexpr size_t BytesPerScreen = 1 << 20;

} // namespace

// Whoever takes it first does it: a free thread, or the main thread when the picture is needed now.
struct Texture::Decoding {
    explicit Decoding(Texture &owner)
        : owner(&owner)
        , source(owner.mSource)
        , smaller(owner.mWantsSmaller) {}

    void run() {
        if (taken.test_and_set())
            return;
        levels.push_back(source());
        while (smaller && (levels.back().width > 1 || levels.back().height > 1))
            levels.push_back(shrink(levels.back(), std::max(1, levels.back().width / 2),
                                    std::max(1, levels.back().height / 2)));
        for (Image &level : levels)
            premultiply(level);
        errand.reset();
        done = true;
        done.notify_all();
    }
    std::vector<Image> &wait() {
        run();
        done.wait(false);
        return levels;
    }

    Texture *owner; // for the main thread only, which may have let go of it
    std::function<Image()> source;
    const bool smaller;
    std::vector<Image> levels; // the picture, its half, the half of that
    std::atomic_flag taken;
    std::atomic<bool> done = false;
    std::optional<Errand> errand{std::in_place};
};

struct Texture::Upload {
    std::vector<Image> levels;
    unsigned handle = 0;
    size_t level = 0; // the next row to go
    int row = 0;

    bool isDone() const { return level == levels.size(); }

    // Tells how many of the bytes are left.
    size_t carryOn(size_t bytes) {
        if (!handle)
            reserve();
        glBindTexture(GL_TEXTURE_2D, handle);
        while (!isDone() && bytes > 0) {
            Image &image = levels[level];
            const size_t line = size_t(image.width) * 4;
            const int rows = int(std::min(size_t(image.height - row), bytes / line + 1));
            glTexSubImage2D(GL_TEXTURE_2D, GLint(level), 0, row, image.width, rows, GL_RGBA, GL_UNSIGNED_BYTE,
                            &image.pixels[size_t(row) * line]);
            bytes -= std::min(bytes, size_t(rows) * line);
            row += rows;
            if (row == image.height) {
                image = {};
                ++level;
                row = 0;
            }
        }
        return bytes;
    }

    void reserve() {
        glGenTextures(1, &handle);
        glBindTexture(GL_TEXTURE_2D, handle);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                        levels.size() > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        for (size_t i = 0; i < levels.size(); ++i)
            glTexImage2D(GL_TEXTURE_2D, GLint(i), GL_RGBA, levels[i].width, levels[i].height, 0, GL_RGBA,
                         GL_UNSIGNED_BYTE, nullptr);
    }
};

Texture::Texture(std::function<Image()> source)
    : mSource(std::move(source)) {
    living.insert(this);
}

Ptr<Texture> Texture::fromImage(Image image) {
    return new Texture([image = std::make_shared<const Image>(std::move(image))] { return *image; });
}

Ptr<Texture> Texture::fromImage(std::shared_ptr<const Image> image) {
    Ptr<Texture> texture = new Texture([image = std::move(image)] { return *image; });
    texture->mChanges = true;
    return texture;
}

Ptr<Texture> Texture::fromFile(std::string path) {
    Ptr<Texture> texture = new Texture([path = std::move(path)] {
        Image image = decodeImage(files::read(path).value_or(""));
        if (image)
            return image;
        logError("%s is no picture", path.c_str());
        return Image{1, 1, {0, 0, 0, 0}};
    });
    texture->decodeAhead();
    return texture;
}

void Texture::decodeAhead() {
    if (mDecoding)
        mDecoding->owner = nullptr;
    mDecoding = std::make_shared<Decoding>(*this);
    runBeside([decoding = mDecoding] {
        decoding->run();
        runOnMain([decoding] {
            if (Texture *const owner = decoding->owner) {
                owner->beginUpload();
                arriving.push_back(owner);
            }
        });
    });
}

Ptr<Texture> Texture::blank(int width, int height) {
    return fromImage(std::make_shared<const Image>(
        Image{width, height, std::vector<uint8_t>(size_t(width) * height * 4)}));
}

void Texture::replace(int x, int y, const Image &part) {
    Image premultiplied = part;
    premultiply(premultiplied);
    glBindTexture(GL_TEXTURE_2D, handle());
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    premultiplied.pixels.data());
}

Texture::~Texture() {
    living.erase(this);
    std::erase(arriving, this);
    if (mDecoding)
        mDecoding->owner = nullptr;
    if (mUpload && mUpload->handle)
        glDeleteTextures(1, &mUpload->handle);
    if (mHandle && mContext == context)
        glDeleteTextures(1, &mHandle);
}

void Texture::allLost() {
    ++context;
    arriving.clear();
    for (Texture *texture : living) {
        const bool wasThere = texture->mHandle || texture->mUpload;
        texture->mUpload.reset();
        if (wasThere && !texture->mChanges)
            texture->decodeAhead();
    }
}

std::vector<Image> &Texture::decoded() {
    if (!mDecoding)
        mDecoding = std::make_shared<Decoding>(*this);
    return mDecoding->wait();
}

void Texture::measure() {
    if (mWidth)
        return;
    const Image &image = decoded().front();
    mWidth = image.width;
    mHeight = image.height;
    mDensity = image.density;
}

int Texture::width() {
    measure();
    return mWidth;
}

int Texture::height() {
    measure();
    return mHeight;
}

int Texture::density() {
    measure();
    return mDensity;
}

unsigned Texture::handle() {
    if (mHandle && mContext == context)
        return mHandle;
    if (!mUpload)
        beginUpload();
    mUpload->carryOn(SIZE_MAX);
    endUpload();
    return mHandle;
}

void Texture::beginUpload() {
    measure();
    mUpload = std::make_unique<Upload>(std::move(decoded()));
    mDecoding->owner = nullptr;
    mDecoding.reset();
}

void Texture::endUpload() {
    std::erase(arriving, this);
    if (mHandle && mContext == context)
        glDeleteTextures(1, &mHandle);
    mHandle = mUpload->handle;
    mContext = context;
    mHasSmaller = mUpload->levels.size() > 1;
    mUpload.reset();
}

void Texture::uploadSome() {
    for (size_t bytes = BytesPerScreen; bytes > 0 && !arriving.empty();) {
        Texture &next = *arriving.front();
        bytes = next.mUpload->carryOn(bytes);
        if (next.mUpload->isDone())
            next.endUpload();
    }
}

int Texture::sort() {
    const auto isPower = [](int side) { return (side & (side - 1)) == 0; };
    return isPower(width()) + 2 * isPower(height()) + 4 * mHasSmaller;
}

void Texture::drawnSmall(unsigned screen, float area) {
    constexpr unsigned patience = 8;
    static const bool anySize =
        std::strstr(reinterpret_cast<const char *>(glGetString(GL_EXTENSIONS)), "texture_npot");
    if (mWantsSmaller || mChanges || !anySize)
        return;
    if (screen != mLastSmall) {
        if (screen != mLastSmall + 1 || mSmallArea != mSmallAreaBefore)
            mSmallSince = screen;
        mLastSmall = screen;
        mSmallAreaBefore = std::exchange(mSmallArea, 0);
    }
    mSmallArea += area;
    if (screen < mSmallSince + patience)
        return;
    mWantsSmaller = true;
    decodeAhead();
}
