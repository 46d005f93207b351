#include "core/ClsKakaoPicture.h"

#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Image.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Notifications.h"
#include "engine/Workers.h"

namespace {

constexpr size_t MostAtOnce = 4; // a pack may be on its way too
constexpr size_t MostBytes = 8 << 20;
constexpr int64_t Patience = 60'000; // milliseconds

// Addresses come from the messenger, from friends and from the server: a name must be a picture's and lie in
// the folder itself.
bool isPicture(const std::string &name) {
    return files::isPlainName(name) && name.size() > 4 && (name.ends_with(".jpg") || name.ends_with(".png"));
}

// Faces of the messenger have no ending; the game gives them ".jpg". Pictures of the server are called so.
std::string faceAddress(std::string_view address) {
    if (address.ends_with(".jpg"))
        address.remove_suffix(4);
    return std::string(address);
}

} // namespace

// "https://there/abc/exist.jpg" is "abc.jpg": all such pictures are called "exist".
std::string GetFileName(std::string_view address) {
    constexpr std::string_view Same = "exist";
    std::string name(address);
    if (name.size() > 9 && std::string_view(name).substr(name.size() - 9, Same.size()) == Same)
        name.replace(name.size() - 10, 10, ".jpg");
    return name.substr(name.rfind('/') + 1);
}

std::string ClsKakaoPicture::find(std::string_view address) {
    const std::string name = GetFileName(address);
    return isPicture(name) ? files::find(files::writable() + name) : std::string();
}

void ClsKakaoPicture::add(std::string_view address) {
    if (!isPicture(GetFileName(address)))
        return;
    mWaiting.emplace_front(address); // what is on the screen was asked for last
    fetchNext();
}

void ClsKakaoPicture::fetchNext() {
    while (!mWaiting.empty() && mUnderway.size() < MostAtOnce) {
        const std::string address = std::move(mWaiting.front());
        mWaiting.pop_front();
        const std::string name = GetFileName(address);
        const auto failed = mFailed.find(name);
        if (!find(address).empty() || mUnderway.contains(name) ||
            (failed != mFailed.end() && wallClock() - failed->second < Patience))
            continue;
        fetch(name, address, faceAddress(address));
    }
}

void ClsKakaoPicture::fetch(const std::string &name, const std::string &address, const std::string &url) {
    mUnderway[name] = askHttp({.url = url, .connectSeconds = 5, .wholeSeconds = 15, .mostBytes = MostBytes},
                              [=, this](const HttpAnswer &answer) {
                                  // To look whether it is a picture takes too long for a list that slides.
                                  runBeside([=, this, place = files::writable() + name, errand = Errand()] {
                                      const bool kept = answer.arrived && answer.status == 200 &&
                                                        decodeImage(answer.body) &&
                                                        files::write(place, answer.body);
                                      runOnMain([=, this] {
                                          if (!kept && answer.arrived && url != address)
                                              fetch(name, address, address);
                                          else
                                              ended(name, kept ? place : "");
                                      });
                                  });
                              });
}

void ClsKakaoPicture::ended(const std::string &name, const std::string &place) {
    mUnderway.erase(name);
    if (place.empty()) {
        logNote("no picture %s", name.c_str());
        mFailed[name] = wallClock();
    } else {
        notify("picture", place);
    }
    fetchNext();
}
