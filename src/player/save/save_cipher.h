#pragma once
#include "base/std.h"

// Encrypts save files, so that nobody edits them by accident, and notices every byte that was damaged since.
class SaveCipher {
public:
    explicit SaveCipher(std::string_view password);

    std::string Encrypt(std::string_view text) const;
    // Throws std::runtime_error for a damaged file, or one of another password.
    std::string Decrypt(std::string_view file) const;
    // Files of early versions of the game are plain texts.
    static bool IsEncrypted(std::string_view file);

private:
    std::array<unsigned char, 32> _key;
};
