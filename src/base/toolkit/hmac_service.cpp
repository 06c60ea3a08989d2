#include "base/toolkit/hmac_service.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

#include "base/toolkit/encoding.h"

namespace Varlo::Core::Toolkit::HMac {

std::string HMacAlgorithm::ComputeHash(std::string_view bytes) const {
    std::string code(EVP_MAX_MD_SIZE, '\0');
    unsigned int length = 0;
    if (!HMAC(_method, _key.data(), IntSize(_key), reinterpret_cast<const unsigned char*>(bytes.data()),
              bytes.size(), reinterpret_cast<unsigned char*>(code.data()), &length)) {
        throw std::runtime_error("the message authentication code failed");
    }
    code.resize(length);
    return code;
}

std::string HMacService::HMac(HMacType type, std::string_view key, std::string_view input) const {
    std::optional<HMacAlgorithm> algorithm = CreateHMacAlgorithm(type, key);
    if (!algorithm) throw std::invalid_argument("there is no such HMAC type");
    return ToHex(algorithm->ComputeHash(input));
}

std::optional<HMacAlgorithm> HMacService::CreateHMacAlgorithm(HMacType type, std::string_view key) const {
    switch (type) {
        case HMacType::HMAC_MD5: return HMacAlgorithm(EVP_md5(), key);
        case HMacType::HMAC_SHA_256: return HMacAlgorithm(EVP_sha256(), key);
        case HMacType::HMAC_SHA_512: return HMacAlgorithm(EVP_sha512(), key);
    }
    return std::nullopt;
}

}
