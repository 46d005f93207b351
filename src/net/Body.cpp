/*
 * Writes the JSON text of a request. Plain turns a value into text as soon as it is made, so lists
 * and members are joined from finished pieces. Body gathers named members, each marked with the
 * way it travels, and write() enciphers the secret ones, copies the plain ones and leaves out the
 * kept ones.
 */
#include "net/Body.h"

#include "core/Cipher.h"

#include <cstdio>
#include <cstdlib>

namespace {

// What stands between two brackets, one thing a line. What has several lines moves in as a whole: texts have
// no line ends of their own.
template <class Things, class Write>
std::string lines(const char *brackets, const Things &things, Write write) {
    // The numbers 1 and 2 become a bracket, a tabbed line for each and a closing bracket on its
    // own line. Inner lists gain one more tab per level. Without things only the two brackets
    // remain.
    std::string inside;
    for (const auto &thing : things)
        inside += (inside.empty() ? "\n" : ",\n") + write(thing);
    std::string text(1, brackets[0]);
    for (const char letter : inside) {
        text += letter;
        if (letter == '\n')
            text += '\t';
    }
    return text + (inside.empty() ? "" : "\n") + brackets[1];
}

} // namespace

Plain::Plain(std::string_view text) {
    // The two strings run side by side: the letter at a place in the first is written as a
    // backslash and the letter at the same place in the second.
    constexpr std::string_view named = "\"\\\b\f\n\r\t", names = "\"\\bfnrt";
    mJson += '"';
    for (const char letter : text) {
        if (const size_t place = named.find(letter); place != std::string_view::npos) {
            mJson += '\\';
            mJson += names[place];
        } else if (static_cast<unsigned char>(letter) < 0x20) {
            char code[8];
            std::snprintf(code, sizeof code, "\\u%04x", unsigned(letter));
            mJson += code;
        } else {
            mJson += letter;
        }
    }
    mJson += '"';
}

Plain::Plain(const List &list)
    : mJson(lines("[]", list, [](const Plain &value) { return value.json(); })) {}

Plain::Plain(const Members &members)
    : mJson(lines("{}", members, [](const auto &member) {
        return Plain(member.first).json() + " : " + member.second.json();
    })) {}

void Body::secret(std::string_view name, const std::string &text) {
    // A name given twice keeps only its last value, and its last way of travelling.
    mMembers.insert_or_assign(std::string(name), Member{text, Way::Secret});
}

void Body::plain(std::string_view name, const Plain &value) {
    mMembers.insert_or_assign(std::string(name), Member{value.json(), Way::Plain});
}

void Body::keep(std::string_view name, const std::string &text) {
    mMembers.insert_or_assign(std::string(name), Member{text, Way::Kept});
}

int Body::number(std::string_view name) const {
    // A missing name reads as an empty text and so as 0.
    return std::atoi(text(name).c_str());
}

std::string Body::text(std::string_view name) const {
    const auto found = mMembers.find(name);
    return found == mMembers.end() ? std::string() : found->second.text;
}

std::string Body::write(std::string_view key) const {
    std::vector<std::string> members;
    // The map is sorted, so members go out by name, whatever order they were added in.
    for (const auto &[name, member] : mMembers)
        if (member.way != Way::Kept)
            members.push_back(
                Plain(name).json() + " : " +
                (member.way == Way::Secret ? Plain(encryptValue(member.text, key)).json() : member.text));
    return lines("{}", members, [](const std::string &member) { return member; });
}
