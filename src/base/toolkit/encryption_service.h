#pragma once
#include "base/toolkit/hash_service.h"

namespace Varlo::Core::Toolkit::Encryption {

enum class EncryptionType : int32_t { AES_CBC_SHA_256, AES_CBC };

// Encrypts and decrypts texts.
class EncryptAlgorithm {
public:
    virtual ~EncryptAlgorithm() = default;
    virtual std::string Encrypt(std::string_view input) = 0;
    // Returns nothing if the decrypted text does not match its digest. Throws if it cannot be decrypted.
    virtual std::optional<std::string> Decrypt(std::string_view input) = 0;
};

// AES-128 in CBC mode; encrypted texts are Base64. Each call takes a new key and initialisation vector: the
// next 32 bytes derived from secret and salt. The reader must therefore decrypt the texts of one object in
// the same order, with one object. It is best to use a new object for each text.
class AesCbcAlgorithm : public EncryptAlgorithm {
public:
    static constexpr int KEY_ITERATIONS = 100;

    // Throws std::invalid_argument for a salt of fewer than 8 bytes.
    AesCbcAlgorithm(std::string_view secretKey, std::string_view saltKey);
    std::string Encrypt(std::string_view input) override;
    std::optional<std::string> Decrypt(std::string_view input) override;

private:
    std::string Run(std::string_view bytes, bool encrypts);
    std::string DrawKeyBytes(size_t count);

    std::string _secret;
    std::string _salt;
    std::string _derived;
    size_t _drawn = 0;
};

// The same with the SHA-256 digest of the plain text in front, to recognise damaged texts.
class AesCbcSha256Algorithm : public EncryptAlgorithm {
public:
    static constexpr char DELIMITER = '.';

    AesCbcSha256Algorithm(std::string_view secretKey, std::string_view saltKey) : _aes(secretKey, saltKey) {}
    std::string Encrypt(std::string_view input) override;
    std::optional<std::string> Decrypt(std::string_view input) override;

private:
    AesCbcAlgorithm _aes;
    Hash::HashService _hashService;
};

class EncryptionService {
public:
    std::string Encrypt(std::string_view secretKey, std::string_view saltKey, std::string_view input) const {
        return Encrypt(EncryptionType::AES_CBC, secretKey, saltKey, input);
    }
    std::string Encrypt(EncryptionType type, std::string_view secretKey, std::string_view saltKey,
                        std::string_view input) const;
    std::optional<std::string> Decrypt(std::string_view secretKey, std::string_view saltKey,
                                       std::string_view input) const {
        return Decrypt(EncryptionType::AES_CBC, secretKey, saltKey, input);
    }
    std::optional<std::string> Decrypt(EncryptionType type, std::string_view secretKey,
                                       std::string_view saltKey, std::string_view input) const;
    // Returns null for an unknown type, for which the functions above throw.
    std::unique_ptr<EncryptAlgorithm> CreateEncryptAlgorithm(EncryptionType type, std::string_view secretKey,
                                                             std::string_view saltKey) const;
};

}
