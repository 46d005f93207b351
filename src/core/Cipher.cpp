#include "core/Cipher.h"

#include <openssl/evp.h>

#include <algorithm>
#include <array>
#include <memory>

namespace {
constexpr size_t Block = 16;
}

std::string encryptValue(std::string_view text, std::string_view key) {
    std::string padded(text);
    if (const size_t over = text.size() % Block)
        padded.append(Block - over, char(Block - over));

    std::array<unsigned char, 32> keyBytes{};
    std::copy_n(key.begin(), std::min(key.size(), keyBytes.size()), keyBytes.begin());
    const std::array<unsigned char, Block> start{};

    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 EVP_CIPHER_CTX_free);
    EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_cbc(), nullptr, keyBytes.data(), start.data());
    EVP_CIPHER_CTX_set_padding(cipher.get(), 0);
    int length = 0;
    auto *const bytes = reinterpret_cast<unsigned char *>(padded.data());
    EVP_EncryptUpdate(cipher.get(), bytes, &length, bytes, int(padded.size()));

    std::string encoded(padded.size() / 3 * 4 + 5, '\0');
    encoded.resize(size_t(
        EVP_EncodeBlock(reinterpret_cast<unsigned char *>(encoded.data()), bytes, int(padded.size()))));
    return encoded;
}
