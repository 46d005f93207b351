#include "core/ui/Photo.h"

#include "core/ClsKakaoPicture.h"
#include "engine/Files.h"
#include "engine/MainThread.h"
#include "engine/Notifications.h"
#include "engine/Workers.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <set>

namespace {

// Faces come in any size, and lists show hundreds of them. Each is decoded on another thread and kept small.
constexpr std::string_view NoFace = "trap/friend_default1.webp";
constexpr Rect NoFacePart{0, 0, 100, 100}; // the rest of that picture is empty
constexpr int FacePixels = 192, PosterPixels = 1312;
constexpr float FaceCorner = 0.12f; // of its side: round like the frames that hold faces
constexpr float FacesKept = 60;     // a poster counts as the faces that would fill it

struct Faces {
    struct Face {
        std::string file;
        Frame frame;
    };
    std::deque<Face> kept; // the one shown last in front
    std::set<std::string> underway;
};

Faces &faces() {
    static Faces *const one = new Faces; // never destroyed: the graphics context may have gone before
    return *one;
}

void keepFace(const std::string &file, const Image &image) {
    Faces &all = faces();
    all.underway.erase(file);
    Frame frame; // none for what is no picture
    if (image) {
        const Size size{float(image.width), float(image.height)};
        frame = {Texture::fromImage(image), {0, 0, size.width, size.height}, size};
    }
    all.kept.push_front({file, frame});
    float room = FacesKept;
    const auto tooMany = [&room](const Faces::Face &face) {
        const Size &size = face.frame.size;
        room -= std::max(1.0f, size.width * size.height / (FacePixels * FacePixels));
        return room < 0;
    };
    all.kept.erase(std::ranges::find_if(all.kept, tooMany), all.kept.end());
    notify("picture", file);
}

// Whatever its shape, it fills a square place: there its corners are round.
void roundCorners(Image &face) {
    const auto intoCorner = [](int pixel, int side) { // 1 at the picture's edge
        const float place = (float(pixel) + 0.5f) / float(side);
        return std::max(0.0f, 1 - std::min(place, 1 - place) / FaceCorner);
    };
    const float radius = FaceCorner * float(std::min(face.width, face.height));
    for (int y = 0; y < face.height; ++y)
        for (int x = 0; x < face.width; ++x) {
            const float out = std::hypot(intoCorner(x, face.width), intoCorner(y, face.height));
            uint8_t &alpha = face.pixels[size_t(4 * (y * face.width + x) + 3)];
            alpha = uint8_t(float(alpha) * std::clamp((1 - out) * radius + 0.5f, 0.0f, 1.0f));
        }
}

// Nothing yet: "picture" is notified when it is there.
Frame faceIn(const std::string &file, int mostPixels) {
    Faces &all = faces();
    const auto found = std::ranges::find(all.kept, file, &Faces::Face::file);
    if (found != all.kept.end()) {
        std::rotate(all.kept.begin(), found, found + 1);
        return all.kept.front().frame;
    }
    if (all.underway.insert(file).second)
        runBeside([file, mostPixels, errand = Errand()] {
            Image image = decodeImage(files::read(file).value_or(""));
            if (image)
                image = shrink(image, std::min(image.width, mostPixels), std::min(image.height, mostPixels));
            if (mostPixels == FacePixels)
                roundCorners(image);
            runOnMain([file, image = std::move(image)] { keepFace(file, image); });
        });
    return {};
}

} // namespace

Photo::Photo(std::string_view address, Size box, std::string_view standIn)
    : mStandIn(standIn)
    , mBox(box) {
    hear("picture", [this](const std::string &file) {
        if (!mAddress.empty() && file == ClsKakaoPicture::find(mAddress))
            show();
    });
    setAddress(address);
}

void Photo::setAddress(std::string_view address) {
    mAddress = address;
    ClsKakaoPicture::get().add(address);
    show();
}

void Photo::show() {
    const std::string file = mAddress.empty() ? "" : ClsKakaoPicture::find(mAddress);
    const int mostPixels = mBox.width > float(FacePixels) ? PosterPixels : FacePixels;
    if (const Frame face = file.empty() ? Frame() : faceIn(file, mostPixels))
        setFrame(face);
    else if (mStandIn == NoFace)
        setPicture(mStandIn, NoFacePart);
    else
        setPicture(mStandIn);
    if (size.width > 0 && size.height > 0)
        scale = {mBox.width / size.width, mBox.height / size.height};
}
