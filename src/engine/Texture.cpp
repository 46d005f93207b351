#include "engine/Texture.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/MainThread.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

namespace {
// Counts graphics contexts: a texture from an earlier one is gone.
unsigned context = 1;
} // namespace

// Whoever takes it first does it: a free thread, or the main thread when the picture is needed now.
struct Texture::Decoding {
    explicit Decoding(std::function<Image()> source)
        : source(std::move(source)) {}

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

    std::function<Image()> source;
    Image image;
    std::atomic_flag taken;
    std::atomic<bool> done = false;
    std::optional<Errand> errand{std::in_place};
};

namespace {

// Threads that do what is handed to them, in that order.
class Workers {
public:
    Workers() {
        const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < count; ++i)
            mThreads.emplace_back([this] { work(); });
    }
    ~Workers() {
        {
            const std::lock_guard lock(mMutex);
            mEnds = true;
        }
        mNews.notify_all();
        for (std::thread &thread : mThreads)
            thread.join();
    }
    void add(std::function<void()> job) {
        {
            const std::lock_guard lock(mMutex);
            mJobs.push_back(std::move(job));
        }
        mNews.notify_one();
    }

private:
    void work() {
        for (;;) {
            std::unique_lock lock(mMutex);
            mNews.wait(lock, [this] { return mEnds || !mJobs.empty(); });
            if (mEnds)
                return;
            const std::function<void()> job = std::move(mJobs.front());
            mJobs.pop_front();
            lock.unlock();
            job();
        }
    }

    std::mutex mMutex;
    std::condition_variable mNews;
    std::deque<std::function<void()>> mJobs;
    std::vector<std::thread> mThreads;
    bool mEnds = false;
};

Workers &workers() {
    static Workers workers;
    return workers;
}

} // namespace

Texture::Texture(std::function<Image()> source)
    : mSource(std::move(source)) {}

Ptr<Texture> Texture::fromImage(Image image) {
    return fromImage(std::make_shared<const Image>(std::move(image)));
}

Ptr<Texture> Texture::fromImage(std::shared_ptr<const Image> image) {
    return new Texture([image = std::move(image)] { return *image; });
}

Ptr<Texture> Texture::fromFile(std::string path) {
    Ptr<Texture> texture = new Texture([path] {
        Image image = decodeImage(files::read(path).value_or(""));
        if (!image)
            logError("%s is no picture", path.c_str());
        return image;
    });
    texture->mDecoding = std::make_shared<Decoding>(texture->mSource);
    workers().add([decoding = texture->mDecoding] { decoding->run(); });
    return texture;
}

Ptr<Texture> Texture::blank(int width, int height) {
    return new Texture(
        [width, height] { return Image{width, height, std::vector<uint8_t>(size_t(width) * height * 4)}; });
}

void Texture::replace(int x, int y, const Image &part) {
    Image premultiplied = part;
    premultiply(premultiplied);
    glBindTexture(GL_TEXTURE_2D, handle());
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    premultiplied.pixels.data());
}

Texture::~Texture() {
    if (mHandle && mContext == context)
        glDeleteTextures(1, &mHandle);
}

void Texture::allLost() {
    ++context;
}

const Image &Texture::decoded() {
    if (!mDecoding)
        mDecoding = std::make_shared<Decoding>(mSource);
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
    mDecoding.reset();
    return mHandle;
}

Frame partOf(const Frame &frame, Rect part) {
    if (!frame)
        return {nullptr, {}, {part.width, part.height}};
    const float across = frame.pixels.width / frame.size.width,
                down = frame.pixels.height / frame.size.height;
    const float left = std::clamp(part.x, 0.0f, frame.size.width);
    const float top = std::clamp(part.y, 0.0f, frame.size.height);
    const float right = std::clamp(part.x + part.width, left, frame.size.width);
    const float bottom = std::clamp(part.y + part.height, top, frame.size.height);
    return {frame.texture,
            {frame.pixels.x + left * across, frame.pixels.y + top * down, (right - left) * across,
             (bottom - top) * down},
            {part.width, part.height}};
}
