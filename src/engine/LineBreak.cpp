#include "engine/LineBreak.h"

#include <algorithm>
#include <climits>
#include <numeric>
#include <tuple>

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

bool endsPhrase(char32_t character) {
    return isIn(U"。，、！？：；…～」』）》 .,!?:;)", character);
}

std::u32string_view withoutLastSpaces(std::u32string_view line) {
    return line.substr(0, line.find_last_not_of(U' ') + 1);
}

// How good a way to set the text from one place on is: few lines first, then their looks.
struct Way {
    int lines = 0;
    float ugliness = 0;
    size_t next = 0; // where the second line begins
    auto operator<=>(const Way &other) const {
        return std::tie(lines, ugliness) <=> std::tie(other.lines, other.ugliness);
    }
};

// Of all ways with the fewest lines the one whose lines are about equally long and end where the reader takes
// breath. It is found from the end.
void breakParagraph(std::u32string_view text, float width, const std::function<float(char32_t)> &widthOf,
                    std::vector<std::u32string_view> &lines) {
    constexpr float midPhrase = 0.15f; // as ugly as a line that is two fifths too short
    std::vector<float> widths(text.size());
    std::ranges::transform(text, widths.begin(), widthOf);
    if (std::accumulate(widths.begin(), widths.end(), 0.f) <= width)
        return lines.push_back(withoutLastSpaces(text));

    std::vector<Way> ways(text.size() + 1);
    for (size_t start = text.size(); start-- > 0;) {
        Way &best = ways[start] = {INT_MAX};
        float taken = 0;
        for (size_t end = start + 1; end <= text.size(); ++end) {
            taken += widths[end - 1];
            // A little more than the width is the rounding of its sum; a space may stand outside.
            const bool tooLong = taken > width + 0.01f && text[end - 1] != U' ';
            if (tooLong && best.lines < INT_MAX)
                break;
            const bool isLast = end == text.size();
            if (!tooLong && !isLast && !mayBreak(text[end - 1], text[end]))
                continue;
            // A word that is longer than a line is cut.
            const size_t next = tooLong ? std::max(start + 1, end - 1) : end;
            const float room = std::max(0.f, 1 - taken / width);
            const bool breathes = next == text.size() || endsPhrase(text[next - 1]);
            const Way way{1 + ways[next].lines,
                          ways[next].ugliness + room * room + (breathes ? 0 : midPhrase), next};
            if (way <= best)
                best = way;
            if (tooLong)
                break;
        }
    }
    size_t start = 0;
    do {
        const size_t next = ways[start].next;
        lines.push_back(withoutLastSpaces(text.substr(start, next - start)));
        start = next;
    } while (start < text.size());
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

int roughEnds(const std::vector<std::u32string_view> &lines) {
    return int(std::ranges::count_if(
        lines, [](std::u32string_view line) { return !line.empty() && !endsPhrase(line.back()); }));
}
