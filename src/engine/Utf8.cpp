/*
 * Converts between UTF-8 and single characters; charactersOf checks what it reads, and utf8 goes
 * the other way.
 */
#include "engine/Utf8.h"

#include <cstdint>

std::u32string charactersOf(std::string_view text) {
    constexpr char32_t Broken = 0xFFFD;
    // The least character that 0, 1, 2 or 3 further bytes may encode; C0 80 gives 0, which is
    // below 0x80 and so becomes U+FFFD.
    constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};

    std::u32string characters;
    characters.reserve(text.size());
    for (size_t i = 0; i < text.size();) {
        const auto first = uint8_t(text[i++]);
        if (first < 0x80) {
            characters += first;
            continue;
        }
        const int more = first >= 0xF8 ? 0 : first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC0 ? 1 : 0;
        char32_t character = first & (0x3F >> more);
        int found = 0;
        // With E2 82 AC, E2 leaves 2 and the steps give 0x82 and then 0x20AC. A byte that doesn't
        // continue the character stays unread, so only the broken start is replaced.
        for (; found < more && i < text.size() && (text[i] & 0xC0) == 0x80; ++found)
            character = character << 6 | (text[i++] & 0x3F);
        const bool surrogate = character >= 0xD800 && character < 0xE000;
        const bool fine =
            more && found == more && character >= least[more] && character < 0x110000 && !surrogate;
        characters += fine ? character : Broken;
    }
    return characters;
}

std::string utf8(std::u32string_view characters) {
    std::string text;
    for (const char32_t character : characters) {
        const int more = character < 0x80 ? 0 : character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
        constexpr uint8_t marks[] = {0, 0xC0, 0xE0, 0xF0};
        // For 0x20AC this writes E2, and the loop adds 82 and AC.
        text += char(marks[more] | (character >> (6 * more)));
        for (int left = more; left-- > 0;)
            text += char(0x80 | ((character >> (6 * left)) & 0x3F));
    }
    return text;
}
