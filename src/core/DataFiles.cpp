/*
 * Turns a table's name into parsed JSON: picks the language's file or the "ko" one, uncovers the
 * text of ".m" tables and parses it.
 */
#include "core/DataFiles.h"

#include "core/Localized.h"
#include "core/Tables.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Notifications.h"

namespace {

// So many free characters stand before the text of a hidden table.
constexpr size_t Cover = 4;

std::string inKnownLanguage(std::string_view file) {
    std::string name = inLanguage(file);
    return files::exists(name) ? name : formatText(file, "ko");
}

} // namespace

std::string base64_decode__2(std::string_view text) {
    std::string decoded;
    uint32_t bits = 0;
    int count = 0;
    for (const char letter : text) {
        const size_t value = std::string_view(Base64Alphabet).find(letter);
        if (value == std::string_view::npos)
            break;
        bits = bits << 6 | uint32_t(value);
        count += 6;
        // A byte leaves as soon as 8 bits are there: "TW" gives 12 bits, so "M" goes out and 4
        // bits wait for the next letter. Bits left at the end are dropped.
        if (count >= 8) {
            count -= 8;
            decoded += char(bits >> count);
        }
    }
    return decoded;
}

Json readTable(std::string_view file) {
    const std::string name = inKnownLanguage(file);
    std::string text = files::read(name).value_or("");
    if (name.ends_with(".m")) {
        text = base64_decode__2(text);
        text.erase(0, Cover);
    }
    const Json table = Json::parse(text);
    if (!table) {
        logNote("%s can't be read", name.c_str());
        // Only a file found in the writable folder is notified; others just leave the line in the
        // log.
        if (const std::string path = files::find(name); path.starts_with(files::writable()))
            runOnMain([path] { notify("damaged file", path); });
    }
    return table;
}
