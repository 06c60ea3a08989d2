#include "player/save/save_cipher.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

// The parts of a file: mark, nonce, encrypted text, and a tag that proves that nonce and text are unchanged.
namespace {

constexpr std::string_view MARK = "ES3\x01";
constexpr size_t NONCE_SIZE = 12;
constexpr size_t TAG_SIZE = 16;
constexpr size_t TEXT_START = MARK.size() + NONCE_SIZE;

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text, size_t start) {
    return reinterpret_cast<unsigned char*>(text.data() + start);
}

void Demand(int result) {
    if (result != 1) throw std::runtime_error("the cipher failed");
}

}

SaveCipher::SaveCipher(std::string_view password) {
    constexpr std::string_view salt = "save files";
    constexpr int rounds = 1000;
    Demand(PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()), Bytes(salt),
                             static_cast<int>(salt.size()), rounds, EVP_sha256(),
                             static_cast<int>(_key.size()), _key.data()));
}

std::string SaveCipher::Encrypt(std::string_view text) const {
    std::string file(TEXT_START + text.size() + TAG_SIZE, '\0');
    std::ranges::copy(MARK, file.begin());
    unsigned char* nonce = Bytes(file, MARK.size());
    Demand(RAND_bytes(nonce, NONCE_SIZE));
    Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    Demand(EVP_EncryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, _key.data(), nonce));
    int written = 0;
    Demand(EVP_EncryptUpdate(context.get(), Bytes(file, TEXT_START), &written, Bytes(text),
                             static_cast<int>(text.size())));
    unsigned char* tag = Bytes(file, TEXT_START + text.size());
    Demand(EVP_EncryptFinal_ex(context.get(), tag, &written));
    Demand(EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, TAG_SIZE, tag));
    return file;
}

std::string SaveCipher::Decrypt(std::string_view file) const {
    if (file.size() < TEXT_START + TAG_SIZE) throw std::runtime_error("the file is cut off");
    std::string_view text = file.substr(TEXT_START, file.size() - TEXT_START - TAG_SIZE);
    std::string tag(file.substr(file.size() - TAG_SIZE));
    std::string result(text.size(), '\0');
    Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    Demand(EVP_DecryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, _key.data(),
                              Bytes(file.substr(MARK.size()))));
    int written = 0;
    Demand(EVP_DecryptUpdate(context.get(), Bytes(result, 0), &written, Bytes(text),
                             static_cast<int>(text.size())));
    Demand(EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, TAG_SIZE, tag.data()));
    unsigned char rest[TAG_SIZE];
    if (EVP_DecryptFinal_ex(context.get(), rest, &written) != 1)
        throw std::runtime_error("the file is damaged");
    return result;
}

bool SaveCipher::IsEncrypted(std::string_view file) { return file.starts_with(MARK); }
