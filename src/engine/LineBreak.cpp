#include "engine/LineBreak.h"

namespace {

constexpr std::u32string_view neverFirst = U"。，、！？：；．…‥·・～」』）】》〉〕’”％℃ー々.,!?:;)]}%";
constexpr std::u32string_view neverLast = U"「『（【《〈〔‘“＄￥([{$#";

bool isIn(std::u32string_view set, char32_t character) {
    return set.find(character) != set.npos;
}

// Chinese, Japanese, Korean, full-width forms and emoji: a character is a word.
bool isWide(char32_t character) {
    return character >= 0x2E80 || (character >= 0x2190 && character < 0x2C00);
}

bool mayBreak(char32_t before, char32_t after) {
    if (after == U' ')
        return false;
    if (before == U' ')
        return true;
    return (isWide(before) || isWide(after)) && !isIn(neverLast, before) && !isIn(neverFirst, after);
}

std::u32string_view withoutLastSpaces(std::u32string_view line) {
    return line.substr(0, line.find_last_not_of(U' ') + 1);
}

void breakParagraph(std::u32string_view text, float width, const std::function<float(char32_t)> &widthOf,
                    std::vector<std::u32string_view> &lines) {
    size_t start = 0, lastBreak = 0;
    float taken = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        if (i > start && mayBreak(text[i - 1], text[i]))
            lastBreak = i;
        taken += widthOf(text[i]);
        // A little more than the width is the rounding of its sum; a space may stand outside.
        if (taken <= width + 0.01f || text[i] == U' ' || i == start)
            continue;
        const size_t end = lastBreak > start ? lastBreak : i;
        lines.push_back(withoutLastSpaces(text.substr(start, end - start)));
        start = lastBreak = end;
        i = end - 1;
        taken = 0;
    }
    lines.push_back(withoutLastSpaces(text.substr(start)));
}

} // namespace

std::vector<std::u32string_view> breakLines(std::u32string_view text, float width,
                                            const std::function<float(char32_t)> &widthOf) {
    std::vector<std::u32string_view> lines;
    for (;;) {
        const size_t end = text.find(U'\n');
        breakParagraph(text.substr(0, end), width, widthOf, lines);
        if (end == text.npos)
            return lines;
        text.remove_prefix(end + 1);
    }
}
