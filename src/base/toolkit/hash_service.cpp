#include "base/toolkit/hash_service.h"

#include <openssl/evp.h>

#include "base/toolkit/encoding.h"

namespace Varlo::Core::Toolkit::Hash {

std::string HashAlgorithm::ComputeHash(std::string_view bytes) const {
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned int length = 0;
    if (!EVP_Digest(bytes.data(), bytes.size(), reinterpret_cast<unsigned char*>(digest.data()), &length,
                    _method, nullptr)) {
        throw std::runtime_error("the digest failed");
    }
    digest.resize(length);
    return digest;
}

std::string HashService::Hash(HashType type, std::string_view input) const {
    std::optional<HashAlgorithm> algorithm = CreateHashAlgorithm(type);
    if (!algorithm) throw std::invalid_argument("there is no such hash type");
    return ToHex(algorithm->ComputeHash(input));
}

std::optional<HashAlgorithm> HashService::CreateHashAlgorithm(HashType type) const {
    switch (type) {
        case HashType::MD5: return HashAlgorithm(EVP_md5());
        case HashType::SHA_256: return HashAlgorithm(EVP_sha256());
        case HashType::SHA_512: return HashAlgorithm(EVP_sha512());
    }
    return std::nullopt;
}

}
