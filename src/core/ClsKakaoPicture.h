#pragma once

#include "core/Singleton.h"

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <string>
#include <string_view>

// Pictures from the net: players' faces, offers. Each is fetched once and then lies in the writable folder.
//
// When one has arrived, "picture" is notified with its file: a row that waits for it hears that.
class ClsKakaoPicture : public Singleton<ClsKakaoPicture> {
public:
    // Fetches it in the background if it isn't there; one that can't be had is left alone for a minute. Only
    // ".jpg" and ".png" are pictures.
    void add(std::string_view address);

    // Where it lies; nothing while it isn't there.
    static std::string find(std::string_view address);

private:
    void fetchNext();
    void fetch(const std::string &name, const std::string &address, const std::string &url);
    void ended(const std::string &name, const std::string &place); // no place: it can't be had

    std::deque<std::string> mWaiting;                       // addresses
    std::map<std::string, std::shared_ptr<void>> mUnderway; // by file
    std::map<std::string, int64_t> mFailed;                 // when
};

// The name of an address's file.
std::string GetFileName(std::string_view address);
