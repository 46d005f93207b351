/*
 * Copies the list of friends into the package and makes a picture for each row, an emoji on a
 * square of the row's colour. paintFaces takes the rows apart and asks the cache, which calls
 * paintFace for pairs of glyph and colour it doesn't hold yet. A row that throws is reported and
 * counted, and the next one goes on.
 */
#include "painter/Faces.h"

#include "painter/Build.h"
#include "painter/Cache.h"
#include "painter/Files.h"
#include "painter/Paint.h"

#include <cstdio>
#include <sstream>
#include <stdexcept>

namespace painter {

namespace {

constexpr double Side = 120;

} // namespace

std::string paintFace(const std::string &glyph, const std::string &colour) {
    Canvas canvas(Side, Side, 1);
    rect(canvas, canvas.box());
    fill(canvas, tones(colour).light, tones(colour).body);
    // Centred at (60, 64), the 84 wide sticker leaves 18 at either side, 22 above and 14 below.
    stick(canvas, emoji(glyph), {.at = {Side / 2, Side / 2 + 4}, .width = 84, .height = 84});
    return webp(canvas);
}

int paintFaces(const Folders &folders) {
    const std::string friends = readFile(folders.recipes / "friends.tsv");
    const std::string stamp = drawingStamp() + sourceStamp({"Faces.cpp"});
    int failed = !writeFile(folders.package / "phone/friends.tsv", friends);

    std::istringstream lines(friends);
    std::string line;
    std::getline(lines, line); // the columns' names
    while (std::getline(lines, line)) {
        std::istringstream words(line);
        std::string id, nickname, plays, glyph, colour;
        // Words go by their position, so the columns must keep this order; a short row leaves the
        // rest empty.
        for (std::string *word : {&id, &nickname, &plays, &glyph, &colour})
            std::getline(words, *word, '\t');
        try {
            const std::string picture = cached(("face " + glyph).append(colour).append(stamp),
                                               [&] { return paintFace(glyph, colour); });
            failed += !writeFile(folders.package / "phone" / (id + ".webp"), picture);
        } catch (const std::runtime_error &problem) {
            std::fprintf(stderr, "friends.tsv, %s: %s\n", id.c_str(), problem.what());
            ++failed;
        }
    }
    return failed;
}

} // namespace painter
