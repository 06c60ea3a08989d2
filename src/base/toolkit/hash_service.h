#pragma once
#include "base/std.h"

struct evp_md_st;

namespace Varlo::Core::Toolkit::Hash {

enum class HashType : int32_t { MD5, SHA_256, SHA_512 };

// One digest algorithm. Returns raw bytes.
class HashAlgorithm {
public:
    explicit HashAlgorithm(const evp_md_st* method) : _method(method) {}
    std::string ComputeHash(std::string_view bytes) const;

private:
    const evp_md_st* _method;
};

// Digests of texts, as lowercase hexadecimal digits.
class HashService {
public:
    std::string Hash(std::string_view input) const { return Hash(HashType::SHA_256, input); }
    // Throws std::invalid_argument for an unknown type.
    std::string Hash(HashType type, std::string_view input) const;
    std::optional<HashAlgorithm> CreateHashAlgorithm(HashType type) const;
};

}
