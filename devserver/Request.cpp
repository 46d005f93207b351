/*
 * Parses the body of a request and hands out its values checked. number() goes through
 * bigNumber(), text() and plain(), so presence, deciphering, digits and range are tested in that
 * order, and the first failure throws a Refusal. CMD is read as it stands.
 */
#include "devserver/Request.h"

#include "core/Cipher.h"
#include "engine/Utf8.h"

#include <charconv>
#include <limits>

namespace devserver {

namespace {

[[noreturn]] void refuse(const std::string &name, const char *why) {
    throw Refusal{name + " " + why};
}

// from_chars takes no leading blank or plus sign and stops at the first foreign character, so
// "12x" ends early and is refused. A number too big for 64 bits comes back as a problem.
int64_t wholeNumber(const std::string &text, const char *name) {
    int64_t number = 0;
    const char *const end = text.data() + text.size();
    const auto [read, problem] = std::from_chars(text.data(), end, number);
    if (text.empty() || read != end || problem != std::errc())
        refuse(name, "is no number");
    return number;
}

} // namespace

Request::Request(const std::string &body, std::string key)
    : mBody(Json::parse(body))
    , mKey(std::move(key)) {
    if (!mBody || mBody.members().empty())
        throw Refusal{"the request can't be read"};
    mCommand = mBody["CMD"].number();
}

std::string Request::decipher(const std::string &value) const {
    const auto text = decryptValue(value, mKey);
    if (!text)
        throw Refusal{"a value isn't enciphered with our key"};
    return *text;
}

std::string Request::plain(const char *name) const {
    if (!has(name))
        refuse(name, "is missing");
    return mBody[name].text();
}

std::string Request::text(const char *name) const {
    return decipher(plain(name));
}

int64_t Request::bigNumber(const char *name) const {
    return wholeNumber(text(name), name);
}

int Request::number(const char *name, int least, int most) const {
    // Compared in 64 bits before the cast, so 5000000000 is refused and can't turn into some other
    // int.
    const int64_t number = bigNumber(name);
    if (number < least || number > most)
        refuse(name, "is out of range");
    return int(number);
}

std::vector<Json> Request::list(const char *name, size_t most) const {
    std::vector<Json> list = mBody[name].list();
    if (list.size() > most)
        refuse(name, "is too long");
    return list;
}

std::string shortened(const std::string &text, size_t most) {
    // Cut while these are still characters, since a cut in the UTF-8 bytes could split one.
    return utf8(charactersOf(text).substr(0, most));
}

} // namespace devserver
