// The language of the picture recipes, what it refuses, and the packing of sheets.

#include "painter/Look.h"
#include "painter/Sheets.h"

#include <gmock/gmock.h>
#include <random>

using namespace painter;
using testing::HasSubstr;

namespace {

// Gives back the first complaint about a recipe text, or an empty string when it is accepted.
// Faults met while reading are counted by readRecipes and told on standard error; those met while
// painting come as exceptions. The capture is ended before either way out, as googletest allows
// one capture of the stream at a time.
std::string failureOf(const std::string &recipe) {
    Recipes all;
    testing::internal::CaptureStderr();
    const int failed = readRecipes(recipe, "test", all);
    const std::string told = testing::internal::GetCapturedStderr();
    if (failed)
        return told;
    try {
        for (const auto &[name, one] : all)
            paint(one, all);
    } catch (const std::exception &error) {
        return error.what();
    }
    return "";
}

// A pattern in the name makes one picture for each value, and an empty {} in the words takes that
// value: num_{8..10} gives num_8, num_9 and num_10 with the words 8, 9 and 10. A filled pattern is
// paired by position instead, so t_01 gets the second character of its list.
TEST(Recipes, PatternsNamePicturesAndFillInTheirWords) {
    const struct {
        const char *recipe;
        std::map<std::string, std::string> words; // of each picture
    } cases[] = {
        {"a.png 60x30 button leaf 確認", {{"a.png", "確認"}}},
        {"num_{8..10} 20x20 digit {}", {{"num_8", "8"}, {"num_9", "9"}, {"num_10", "10"}}},
        {"t_{00..02} 60x20 text {紅,黃,藍}", {{"t_00", "紅"}, {"t_01", "黃"}, {"t_02", "藍"}}},
        {"b{,_} 60x30 button 開始 {up,off}", {{"b", "開始"}, {"b_", "開始"}}},
        {"{x/a,y/b}.png 60x20 text 同", {{"x/a.png", "同"}, {"y/b.png", "同"}}},
        {"# a comment\n\nboard 99x80 board\n    text 「READY GO」 @40,20x60x20\n  text 第\\n一 @40,50x60x30",
         {{"board", "READY GO 第一"}}},
        {"_part 20x20 text 甲\nwhole 60x30 panel\n  picture _part 20x20+5+5",
         {{"_part", "甲"}, {"whole", "甲"}}},
    };
    for (const auto &c : cases) {
        Recipes all;
        ASSERT_EQ(readRecipes(c.recipe, "test", all), 0) << c.recipe;
        std::map<std::string, std::string> words;
        for (const auto &[name, recipe] : all)
            words[name] = paint(recipe, all).words;
        // Whole maps are compared, so a picture too many fails as well as one with wrong words.
        EXPECT_EQ(words, c.words) << c.recipe;
    }
}

TEST(Recipes, RefuseWhatWouldBePaintedWrongly) {
    const struct {
        const char *recipe, *told;
    } cases[] = {
        {"a 60x30 button laef 確認", "laef"},
        {"a 60x30 buton leaf 確認", "buton"},
        {"a 60 button", "size"},
        {"a 60x30 text 「never closed", "not closed"},
        {"a{1..3} 60x30 text {一,二}", "2 values for 3 names"},
        {"a 60x30\na 60x30", "too"},
        {"a 60x30 picture a", "calls for itself"},
        {"a 60x30 picture b", "no picture b"},
        {"a 60x30 gauge value=half", "no number"},
        {"a 60x30 text \"\u1200\"", "no glyph"},
        {"a 60x30 🫩", "no glyph"},
        {"a 60x30 gull hold=anchr", "anchr"},
        {"a 60x30 route 5,5", "two points"},
        {"a 60x30 route 5,5 9,y", "9,y"},
    };
    for (const auto &c : cases)
        EXPECT_THAT(failureOf(c.recipe), HasSubstr(c.told)) << c.recipe;
}

// The stamp of whole stays the same when an unrelated picture is added, and changes when _part
// gets another word, though the line of whole itself is untouched.
TEST(Recipes, ChangeTheirStampWithWhatTheyCallFor) {
    const auto stamp = [](const char *recipes) {
        Recipes all;
        readRecipes(recipes, "test", all);
        return stampOf(all["whole"], all);
    };
    EXPECT_EQ(stamp("_part 9x9 text 甲\nwhole 9x9 picture _part\nother 9x9"),
              stamp("_part 9x9 text 甲\nwhole 9x9 picture _part"));
    EXPECT_NE(stamp("_part 9x9 text 甲\nwhole 9x9 picture _part"),
              stamp("_part 9x9 text 乙\nwhole 9x9 picture _part"));
}

TEST(Sheets, HoldEveryPictureWithItsGutterAndNoTwoOverlap) {
    // The fixed seed brings the same sizes in each run, so a failure can be repeated.
    std::mt19937 chance(7);
    for (int round = 0; round < 9; ++round) {
        std::vector<std::pair<int, int>> sizes;
        // Rounds 0, 3 and 6 draw widths from 1 to 1900, the others from 1 to 200.
        for (int i = int(chance() % 400) + 1; i > 0; --i)
            sizes.emplace_back(1 + chance() % (round % 3 ? 200 : 1900), 1 + chance() % 300);
        constexpr int gutter = 2;
        const Packing packing = pack(sizes, gutter);
        // Each pixel of each sheet is taken once at most.
        std::vector<std::vector<bool>> taken;
        for (const auto &[wide, high] : packing.sheets) {
            ASSERT_LE(std::max(wide, high), largestSheet);
            taken.emplace_back(size_t(wide) * size_t(high));
        }
        for (size_t i = 0; i < sizes.size(); ++i) {
            const Packed &at = packing.places[i];
            const auto [wide, high] = packing.sheets.at(at.sheet);
            // A place is the corner of the picture itself, with the gutter outside it. These three
            // checks also keep the indexes of the loop below inside the sheet.
            ASSERT_GE(std::min(at.x, at.y), gutter);
            ASSERT_LE(at.x + sizes[i].first + gutter, wide);
            ASSERT_LE(at.y + sizes[i].second + gutter, high);
            for (int y = at.y - gutter; y < at.y + sizes[i].second + gutter; ++y)
                for (int x = at.x - gutter; x < at.x + sizes[i].first + gutter; ++x) {
                    auto pixel = taken[at.sheet][size_t(y) * size_t(wide) + size_t(x)];
                    ASSERT_FALSE(pixel);
                    pixel = true;
                }
        }
    }
}

} // namespace
