/*
 * Cuts fonts for the game out of the Noto collections installed on the system. writeFonts gathers
 * the characters that the texts and tables use, then has each font of the list made through the
 * cache and writes it into the package. fontWith does the cutting with HarfBuzz. An empty string
 * means failure all along: the cache doesn't keep it, and writeFonts reports and counts it.
 */
#include "painter/Fonts.h"

#include "painter/Build.h"
#include "painter/Cache.h"
#include "painter/Files.h"

#include <cstdio>
#include <glib.h>
#include <hb-subset.h>
#include <memory>

namespace painter {

namespace {

constexpr unsigned taiwan = 3; // the face whose characters are written as in Taiwan

// Players are called anything, and typed letters and the server's too can be any: one font has them all. What
// another one lacks the game takes from there.
const struct {
    // The name inside the package, and the collection it is cut from.
    const char *file, *collection;
    bool whole;
} letterFonts[] = {
    {"fonts/aryuanb5_md.ttf", "NotoSansCJK-Bold.ttc", true},
    {"fonts/nanumgothicbold.ttf", "NotoSansCJK-Bold.ttc", false},
    {"Arial", "NotoSansCJK-Regular.ttc", false},
};

// Makes a deleter out of a C library's destroy function, so that HarfBuzz's objects are released
// on every way out.
template <auto End>
struct Ender {
    void operator()(auto *it) const { End(it); }
};
using Blob = std::unique_ptr<hb_blob_t, Ender<hb_blob_destroy>>;
using Face = std::unique_ptr<hb_face_t, Ender<hb_face_destroy>>;
using Wish = std::unique_ptr<hb_subset_input_t, Ender<hb_subset_input_destroy>>;

} // namespace

std::string fontWith(std::string_view letters, const std::filesystem::path &collection) {
    const Blob file(hb_blob_create_from_file(collection.c_str()));
    const Face face(hb_face_create(file.get(), taiwan));
    const Wish wish(hb_subset_input_create_or_fail());
    // Belongs to `wish` and goes with it, so it must not be destroyed here.
    hb_set_t *const characters = hb_subset_input_unicode_set(wish.get());
    if (letters.empty())
        hb_face_collect_unicodes(face.get(), characters);
    // Steps by whole characters, so `letters` must be valid UTF-8. Repeated ones are harmless in a
    // set.
    for (const char *at = letters.data(), *end = at + letters.size(); at < end; at = g_utf8_next_char(at))
        hb_set_add(characters, g_utf8_get_char(at));

    // The game sets one letter after another, at any size: tables for more than that stay out.
    hb_subset_input_set_flags(wish.get(), HB_SUBSET_FLAGS_NO_HINTING);
    hb_set_t *const dropped = hb_subset_input_set(wish.get(), HB_SUBSET_SETS_DROP_TABLE_TAG);
    for (const char *table : {"BASE", "GDEF", "GPOS", "GSUB", "VORG", "vhea", "vmtx"})
        hb_set_add(dropped, hb_tag_from_string(table, 4));

    const Face smaller(hb_subset_or_fail(face.get(), wish.get()));
    if (!smaller || hb_set_is_empty(characters))
        return {};
    const Blob font(hb_face_reference_blob(smaller.get()));
    unsigned length = 0;
    const char *const bytes = hb_blob_get_data(font.get(), &length);
    // The bytes belong to `font`; the string copies them before it is released.
    return {bytes, length};
}

int writeFonts(const Folders &folders) {
    std::string said = readFile(folders.recipes / "texts.tsv") + readFile(folders.recipes / "tables.json");
    // Printable ASCII is always in, whatever the texts use.
    for (char letter = ' '; letter <= '~'; ++letter)
        said += letter;
    int failed = 0;
    for (const auto &[file, collection, whole] : letterFonts) {
        const std::filesystem::path source =
            std::filesystem::path("/usr/share/fonts/opentype/noto") / collection;
        const std::string_view letters = whole ? std::string_view() : said;
        std::error_code missing;
        // Holds all that the result depends on: this code, the collection's path and size, and the
        // letters themselves. With the error code, a missing collection doesn't throw here but
        // comes out as an empty font below.
        const std::string key = "font 1 " + sourceStamp({"Fonts.cpp"}) + source.string() + ' ' +
                                std::to_string(file_size(source, missing)) + ' ' + std::string(letters);
        const std::string font = cached(key, [&] { return fontWith(letters, source); });
        if (font.empty())
            std::fprintf(stderr, "%s: no face %u in %s\n", file, taiwan, source.c_str());
        failed += font.empty() || !writeFile(folders.package / file, font);
    }
    return failed;
}

} // namespace painter
