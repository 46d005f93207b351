#pragma once

#include <string>
#include <string_view>

// The characters of a text in UTF-8. What is no character becomes U+FFFD.
std::u32string charactersOf(std::string_view text);
std::string utf8(std::u32string_view characters);
