#pragma once

#include <optional>
#include <string>
#include <string_view>

// Values on their way to the server: AES-256 with the first 32 bytes of the key, each block chained to the
// one before, as Base64. A text that fills its last block gets no padding; an empty one stays empty.
std::string encryptValue(std::string_view text, std::string_view key);

// What was encrypted with this key; nothing when the text can't have been.
std::optional<std::string> decryptValue(std::string_view text, std::string_view key);
