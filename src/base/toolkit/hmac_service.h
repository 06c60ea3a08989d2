#pragma once
#include "base/std.h"

struct evp_md_st;

namespace Varlo::Core::Toolkit::HMac {

enum class HMacType : int32_t { HMAC_MD5, HMAC_SHA_256, HMAC_SHA_512 };

// One keyed digest algorithm with its key. Returns raw bytes.
class HMacAlgorithm {
public:
    HMacAlgorithm(const evp_md_st* method, std::string_view key) : _method(method), _key(key) {}
    std::string ComputeHash(std::string_view bytes) const;

private:
    const evp_md_st* _method;
    std::string _key;
};

// Message authentication codes of texts, as lowercase hexadecimal digits.
class HMacService {
public:
    std::string HMac(std::string_view key, std::string_view input) const {
        return HMac(HMacType::HMAC_SHA_256, key, input);
    }
    // Throws std::invalid_argument for an unknown type.
    std::string HMac(HMacType type, std::string_view key, std::string_view input) const;
    std::optional<HMacAlgorithm> CreateHMacAlgorithm(HMacType type, std::string_view key) const;
};

}
