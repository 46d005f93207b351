/*
 * Measures short texts set in a font from the package.
 */
#include "engine/PictureText.h"
#include "engine/Files.h"
#include "tests/Folders.h"

#include <gtest/gtest.h>

TEST(PictureText, IsAsLongAsItsLettersAndAsHighAsItsLine) {
    files::setPackage(packageFolder);
    const auto size = [](const char *text) { return PictureText(text, "roulette/roulette_1.fnt").size; };
    EXPECT_GT(size("1").height, 15);
    EXPECT_GT(size("r").width, 15);
    // Widths add up letter by letter, the space included, with nothing extra between these
    // letters.
    EXPECT_FLOAT_EQ(size("18 r").width, size("18").width + size(" ").width + size("r").width);
    EXPECT_EQ(size("?").width, 0); // it has no such letter
    files::setPackage("");
}
