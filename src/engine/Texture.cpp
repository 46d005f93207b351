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

} // namespace

// Whoever takes it first does it: a free thread, or the main thread when the picture is needed now.
struct Texture::Decoding {
    explicit Decoding(Texture &owner)
        : owner(&owner)
        , source(owner.mSource) {}

    void run() {
        if (taken.test_and_set())
            return;
        image = source();
        premultiply(image);
        errand.reset();
        done = true;
        done.notify_all();
    }
    Image &wait() {
        run();
        done.wait(false);
        return image;
    }

    Texture *owner; // for the main thread only, which may have let go of it
    std::function<Image()> source;
    Image image;
    std::atomic_flag taken;
    std::atomic<bool> done = false;
    std::optional<Errand> errand{std::in_place};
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
            if (decoding->owner)
                decoding->owner->handle();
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
    if (mDecoding)
        mDecoding->owner = nullptr;
    if (mHandle && mContext == context)
        glDeleteTextures(1, &mHandle);
}

void Texture::allLost() {
    ++context;
    for (Texture *texture : living)
        if (texture->mHandle && !texture->mChanges)
            texture->decodeAhead();
}

const Image &Texture::decoded() {
    if (!mDecoding)
        mDecoding = std::make_shared<Decoding>(*this);
    const Image &image = mDecoding->wait();
    mWidth = image.width;
    mHeight = image.height;
    return image;
}

int Texture::width() {
    if (!mWidth)
        decoded();
    return mWidth;
}

int Texture::height() {
    if (!mHeight)
        decoded();
    return mHeight;
}

unsigned Texture::handle() {
    if (mHandle && mContext == context)
        return mHandle;
    const Image &image = decoded();
    mContext = context;
    glGenTextures(1, &mHandle);
    glBindTexture(GL_TEXTURE_2D, mHandle);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, image.width, image.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 image.pixels.data());
    mDecoding->owner = nullptr;
    mDecoding.reset();
    mHasSmaller = false;
    return mHandle;
}

int Texture::sort() {
    const auto isPower = [](int side) { return (side & (side - 1)) == 0; };
    return isPower(width()) + 2 * isPower(height()) + 4 * mHasSmaller;
}

void Texture::drawnSmall(unsigned screen, float area) {
    constexpr unsigned patience = 8;
    static const bool anySize =
        std::strstr(reinterpret_cast<const char *>(glGetString(GL_EXTENSIONS)), "texture_npot");
    if (mHasSmaller || mChanges || !anySize)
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
    glBindTexture(GL_TEXTURE_2D, handle());
    glGenerateMipmap(GL_TEXTURE_2D);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    mHasSmaller = true;
}
