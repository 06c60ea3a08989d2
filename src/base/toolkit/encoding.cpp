#include "base/toolkit/encoding.h"

#include <openssl/evp.h>

namespace Varlo::Core::Toolkit {

namespace {
constexpr std::string_view ALPHABET = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// OpenSSL counts in int, so long texts go through it in parts of whole groups (3 bytes, 4 letters).
constexpr size_t GROUPS = 1 << 20;
}

std::string ToHex(std::string_view bytes) {
    std::string text;
    text.reserve(bytes.size() * 2);
    for (unsigned char byte : bytes) fmt::format_to(std::back_inserter(text), "{:02x}", byte);
    return text;
}

std::string ToBase64(std::string_view bytes) {
    std::string text;
    std::string letters(GROUPS * 4 + 1, '\0');
    for (; !bytes.empty(); bytes.remove_prefix(std::min(bytes.size(), GROUPS * 3))) {
        std::string_view part = bytes.substr(0, GROUPS * 3);
        int length = EVP_EncodeBlock(reinterpret_cast<unsigned char*>(letters.data()),
                                     reinterpret_cast<const unsigned char*>(part.data()),
                                     static_cast<int>(part.size()));
        text.append(letters, 0, static_cast<size_t>(length));
    }
    return text;
}

std::string FromBase64(std::string_view text) {
    size_t end = text.find_last_not_of('=') + 1;
    size_t padding = text.size() - end;
    bool isValid = text.size() % 4 == 0 && padding <= 2 &&
                   text.substr(0, end).find_first_not_of(ALPHABET) == std::string_view::npos;
    if (!isValid) throw std::invalid_argument("the text is no Base64");
    std::string bytes;
    std::string decoded(GROUPS * 3, '\0');
    for (; !text.empty(); text.remove_prefix(std::min(text.size(), GROUPS * 4))) {
        std::string_view part = text.substr(0, GROUPS * 4);
        int length = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(decoded.data()),
                                     reinterpret_cast<const unsigned char*>(part.data()),
                                     static_cast<int>(part.size()));
        bytes.append(decoded, 0, static_cast<size_t>(length));
    }
    bytes.resize(bytes.size() - padding);  // the decoder writes zeros for the padding
    return bytes;
}

}
