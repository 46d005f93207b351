#pragma once

#include <concepts>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// A value that goes over the wire as it stands: a number, a text, yes or no, a list, members by name. It is
// written down at once, letter for letter as the server has always got it.
class Plain {
public:
    using List = std::vector<Plain>;
    using Members = std::map<std::string, Plain, std::less<>>;

    template <std::integral Number>
    Plain(Number number)
        : mJson(std::to_string(number)) {}
    Plain(bool yes)
        : mJson(yes ? "true" : "false") {}
    Plain(std::string_view text);
    Plain(const std::string &text)
        : Plain(std::string_view(text)) {}
    Plain(const char *text)
        : Plain(std::string_view(text)) {}
    Plain(const List &list);
    Plain(const Members &members);

    const std::string &json() const { return mJson; }

private:
    std::string mJson;
};

// What is asked. It keeps what it was given, so that whoever reads the answer knows what it answers.
class Body {
public:
    void secret(std::string_view name, int64_t number) { secret(name, std::to_string(number)); }
    void secret(std::string_view name, const std::string &text); // enciphered when it leaves
    void plain(std::string_view name, const Plain &value);

    // Never leaves: for the reader alone.
    void keep(std::string_view name, const std::string &text);
    void keep(std::string_view name, int64_t number) { keep(name, std::to_string(number)); }

    // What was secret or kept
    int number(std::string_view name) const;
    std::string text(std::string_view name) const;

    std::string write(std::string_view key) const;
    bool operator==(const Body &other) const = default;

private:
    enum class Way { Secret, Plain, Kept };
    struct Member {
        std::string text;
        Way way;
        bool operator==(const Member &other) const = default;
    };
    std::map<std::string, Member, std::less<>> mMembers;
};
