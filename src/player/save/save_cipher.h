#pragma once
#include "base/std.h"

// Encrypts save files, so that they are not edited by accident. Decrypting finds every damaged byte.
class SaveCipher {
public:
    explicit SaveCipher(std::string_view password);

    std::string Encrypt(std::string_view text) const;
    // Throws std::runtime_error if the file is damaged or has another password.
    std::string Decrypt(std::string_view file) const;
    // Files of early versions of the game are plain texts.
    static bool IsEncrypted(std::string_view file);

private:
    std::array<unsigned char, 32> _key;
};
