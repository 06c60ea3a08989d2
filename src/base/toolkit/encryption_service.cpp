#include "base/toolkit/encryption_service.h"

#include <openssl/evp.h>

#include "base/toolkit/encoding.h"

namespace Varlo::Core::Toolkit::Encryption {

namespace {

constexpr size_t KEY_SIZE = 16;
constexpr size_t BLOCK_SIZE = 16;

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

std::unique_ptr<EncryptAlgorithm> Expect(std::unique_ptr<EncryptAlgorithm> algorithm) {
    if (!algorithm) throw std::invalid_argument("there is no such encryption type");
    return algorithm;
}

}

AesCbcAlgorithm::AesCbcAlgorithm(std::string_view secretKey, std::string_view saltKey)
    : _secret(secretKey), _salt(saltKey) {
    if (_salt.size() < 8) throw std::invalid_argument("the salt needs at least 8 bytes");
}

// All keys come from one long series of derived bytes; each call takes the next ones. Deriving a longer
// series gives the same beginning.
std::string AesCbcAlgorithm::DrawKeyBytes(size_t count) {
    if (_drawn + count > _derived.size()) {
        _derived.resize(std::max(_derived.size() * 2, count));
        if (!PKCS5_PBKDF2_HMAC_SHA1(_secret.data(), IntSize(_secret), Bytes(_salt), IntSize(_salt),
                                    KEY_ITERATIONS, IntSize(_derived),
                                    reinterpret_cast<unsigned char*>(_derived.data()))) {
            throw std::runtime_error("the key cannot be derived");
        }
    }
    return _derived.substr(std::exchange(_drawn, _drawn + count), count);
}

std::string AesCbcAlgorithm::Run(std::string_view bytes, bool encrypts) {
    std::string keyAndVector = DrawKeyBytes(KEY_SIZE + BLOCK_SIZE);
    auto check = [](int result) {
        if (!result)
            throw std::runtime_error("the text cannot be encrypted or decrypted: wrong key or damaged text");
    };
    std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(),
                                                                      EVP_CIPHER_CTX_free);
    check(EVP_CipherInit_ex(cipher.get(), EVP_aes_128_cbc(), nullptr, Bytes(keyAndVector),
                            Bytes(keyAndVector) + KEY_SIZE, encrypts));
    std::string result(bytes.size() + BLOCK_SIZE, '\0');
    auto* output = reinterpret_cast<unsigned char*>(result.data());
    int length = 0;
    int last = 0;
    check(EVP_CipherUpdate(cipher.get(), output, &length, Bytes(bytes), IntSize(bytes)));
    check(EVP_CipherFinal_ex(cipher.get(), output + length, &last));
    result.resize(static_cast<size_t>(length + last));
    return result;
}

std::string AesCbcAlgorithm::Encrypt(std::string_view input) { return ToBase64(Run(input, true)); }

std::optional<std::string> AesCbcAlgorithm::Decrypt(std::string_view input) {
    return Run(FromBase64(input), false);
}

std::string AesCbcSha256Algorithm::Encrypt(std::string_view input) {
    std::string cipherText = _aes.Encrypt(input);
    return _hashService.Hash(Hash::HashType::SHA_256, input) + DELIMITER + cipherText;
}

std::optional<std::string> AesCbcSha256Algorithm::Decrypt(std::string_view input) {
    std::vector<std::string_view> pieces;
    for (size_t start = 0; (start = input.find_first_not_of(DELIMITER, start)) != input.npos;) {
        size_t end = std::min(input.find(DELIMITER, start), input.size());
        pieces.push_back(input.substr(start, end - start));
        start = end;
    }
    if (pieces.size() < 2) throw std::invalid_argument("the text holds no digest and cipher text");
    std::optional<std::string> plainText = _aes.Decrypt(pieces[1]);
    if (_hashService.Hash(Hash::HashType::SHA_256, *plainText) != pieces[0]) return std::nullopt;
    return plainText;
}

std::string EncryptionService::Encrypt(EncryptionType type, std::string_view secretKey,
                                       std::string_view saltKey, std::string_view input) const {
    return Expect(CreateEncryptAlgorithm(type, secretKey, saltKey))->Encrypt(input);
}

std::optional<std::string> EncryptionService::Decrypt(EncryptionType type, std::string_view secretKey,
                                                      std::string_view saltKey,
                                                      std::string_view input) const {
    return Expect(CreateEncryptAlgorithm(type, secretKey, saltKey))->Decrypt(input);
}

std::unique_ptr<EncryptAlgorithm> EncryptionService::CreateEncryptAlgorithm(EncryptionType type,
                                                                            std::string_view secretKey,
                                                                            std::string_view saltKey) const {
    switch (type) {
        case EncryptionType::AES_CBC: return std::make_unique<AesCbcAlgorithm>(secretKey, saltKey);
        case EncryptionType::AES_CBC_SHA_256:
            return std::make_unique<AesCbcSha256Algorithm>(secretKey, saltKey);
    }
    return nullptr;
}

}
