#include "painter/Fonts.h"

#include "painter/Build.h"
#include "painter/Files.h"

#include <cstdint>
#include <cstdio>

namespace painter {

namespace {

constexpr unsigned taiwan = 3; // the face whose characters are written as in Taiwan

const struct {
    const char *file, *collection;
} letterFonts[] = {
    {"fonts/aryuanb5_md.ttf", "NotoSansCJK-Medium.ttc"},
    {"fonts/nanumgothicbold.ttf", "NotoSansCJK-Bold.ttc"},
    {"Arial", "NotoSansCJK-Regular.ttc"},
};

// Numbers in font files have their highest byte first.
uint32_t number(std::string_view bytes, size_t at) {
    uint32_t value = 0;
    for (size_t i = at; i < at + 4; ++i)
        value = value << 8 | (i < bytes.size() ? uint8_t(bytes[i]) : 0);
    return value;
}

void setNumber(std::string &bytes, size_t at, uint32_t value) {
    for (int i = 0; i < 4; ++i)
        bytes[at + i] = char(value >> (24 - 8 * i));
}

} // namespace

std::string oneFace(std::string_view collection, unsigned face) {
    constexpr size_t headerSize = 12, recordSize = 16;
    if (!collection.starts_with("ttcf") || face >= number(collection, 8))
        return {};
    const size_t start = number(collection, 12 + 4 * face);
    const size_t tables = number(collection, start + 4) >> 16;
    if (start + headerSize + tables * recordSize > collection.size())
        return {};

    std::string font(collection.substr(start, headerSize + tables * recordSize));
    size_t sumAt = 0;
    for (size_t i = 0; i < tables; ++i) {
        const size_t record = headerSize + i * recordSize;
        const size_t from = number(font, record + 8), length = number(font, record + 12);
        if (from + length > collection.size())
            return {};
        if (font.compare(record, 4, "head") == 0)
            sumAt = font.size() + 8;
        setNumber(font, record + 8, uint32_t(font.size()));
        font += collection.substr(from, length);
        font.resize((font.size() + 3) / 4 * 4);
    }
    if (!sumAt)
        return {};

    // The whole file, with this number in it, has to add up to a constant of the format.
    setNumber(font, sumAt, 0);
    uint32_t sum = 0;
    for (size_t i = 0; i < font.size(); i += 4)
        sum += number(font, i);
    setNumber(font, sumAt, 0xB1B0AFBA - sum);
    return font;
}

int writeFonts(const Folders &folders) {
    int failed = 0;
    for (const auto &[file, collection] : letterFonts) {
        const std::string source = std::string("/usr/share/fonts/opentype/noto/") + collection;
        const std::string font = oneFace(readFile(source), taiwan);
        if (font.empty())
            std::fprintf(stderr, "%s: no face %u in %s\n", file, taiwan, source.c_str());
        failed += font.empty() || !writeFile(folders.package / file, font);
    }
    return failed;
}

} // namespace painter
