#include "base/toolkit/encoding.h"

#include <openssl/evp.h>

namespace Varlo::Core::Toolkit {

namespace {
constexpr std::string_view ALPHABET = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
}

int IntSize(std::string_view bytes) {
    if (!std::in_range<int>(bytes.size())) throw std::length_error("the text is too long");
    return static_cast<int>(bytes.size());
}

std::string ToHex(std::string_view bytes) {
    std::string text;
    text.reserve(bytes.size() * 2);
    for (unsigned char byte : bytes) fmt::format_to(std::back_inserter(text), "{:02x}", byte);
    return text;
}

std::string ToBase64(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                    reinterpret_cast<const unsigned char*>(bytes.data()), IntSize(bytes));
    return text;
}

std::string FromBase64(std::string_view text) {
    size_t end = text.find_last_not_of('=') + 1;
    size_t padding = text.size() - end;
    bool isValid = text.size() % 4 == 0 && padding <= 2 &&
                   text.substr(0, end).find_first_not_of(ALPHABET) == std::string_view::npos;
    if (!isValid) throw std::invalid_argument("the text is no Base64");
    std::string bytes(text.size() / 4 * 3, '\0');
    EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                    reinterpret_cast<const unsigned char*>(text.data()), IntSize(text));
    bytes.resize(bytes.size() - padding);  // the decoder writes zeros for the padding
    return bytes;
}

}
