/*
 * Turns text into encrypted Base64 and back. encryptValue fills up the last block, encrypts in
 * place and encodes; decryptValue takes the same steps backwards and checks the length before it
 * decrypts. Both rely on cipher, which takes whole blocks of 16 bytes and leaves the filling to
 * its callers.
 */
#include "core/Cipher.h"

#include <openssl/evp.h>

#include <algorithm>
#include <array>
#include <memory>

namespace {

constexpr size_t Block = 16;

unsigned char *bytesOf(std::string &text) {
    return reinterpret_cast<unsigned char *>(text.data());
}

// Whole blocks, in their place.
void cipher(std::string &blocks, std::string_view key, bool encrypt) {
    // A key under 32 bytes is filled up with zeros, a longer one is cut.
    std::array<unsigned char, 32> keyBytes{};
    std::copy_n(key.begin(), std::min(key.size(), keyBytes.size()), keyBytes.begin());
    // Both directions must begin the chain from the same block, or the first one comes out wrong.
    const std::array<unsigned char, Block> start{};

    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, keyBytes.data(), start.data(), encrypt);
    // Otherwise OpenSSL would add its own padding when encrypting and expect it when decrypting.
    EVP_CIPHER_CTX_set_padding(context.get(), 0);
    int length = 0;
    EVP_CipherUpdate(context.get(), bytesOf(blocks), &length, bytesOf(blocks), int(blocks.size()));
}

} // namespace

std::string encryptValue(std::string_view text, std::string_view key) {
    std::string padded(text);
    // A text of 20 bytes has 4 over and gets 12 bytes of value 12; one of 32 bytes gets none.
    if (const size_t over = text.size() % Block)
        padded.append(Block - over, char(Block - over));
    cipher(padded, key, true);

    // Room for the encoder's closing zero too: 16 bytes give 25 places for 24 characters and the
    // zero. The resize then cuts to the length returned.
    std::string encoded(padded.size() / 3 * 4 + 5, '\0');
    encoded.resize(size_t(EVP_EncodeBlock(bytesOf(encoded), bytesOf(padded), int(padded.size()))));
    return encoded;
}

std::optional<std::string> decryptValue(std::string_view text, std::string_view key) {
    // EVP_DecodeBlock counts each "=" as a zero byte: 24 characters ending in "==" give 18, less 2
    // makes 16.
    const size_t filler = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    std::string blocks(text);
    const int length = EVP_DecodeBlock(bytesOf(blocks), bytesOf(blocks), int(blocks.size()));
    // A failed decoding returns -1, which is below any filler.
    if (length < int(filler) || (size_t(length) - filler) % Block)
        return std::nullopt;
    blocks.resize(size_t(length) - filler);
    cipher(blocks, key, false);

    // The last block may have been filled up with the number of its missing bytes.
    const char last = blocks.empty() ? '\0' : blocks.back();
    const auto padding = size_t(static_cast<unsigned char>(last));
    // Cuts only where the last byte's value is 1 to 15 and at least that many equal bytes stand at
    // the end. With 32 bytes ending in twelve 12s, 20 + 12 <= 32 holds and 20 remain.
    if (padding > 0 && padding < Block && blocks.find_last_not_of(last) + 1 + padding <= blocks.size())
        blocks.resize(blocks.size() - padding);
    return blocks;
}
