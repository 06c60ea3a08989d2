#include "base/toolkit/bitwise_service.h"
#include "base/toolkit/compress_service.h"
#include "base/toolkit/encoding.h"
#include "base/toolkit/encryption_service.h"
#include "base/toolkit/hash_service.h"
#include "base/toolkit/hmac_service.h"
#include "tests/test.h"

namespace {

using namespace Varlo::Core::Toolkit;
using Encryption::EncryptionType;
using Hash::HashType;
using HMac::HMacType;

const std::string FOX = "The quick brown fox jumps over the lazy dog";
const std::string HELLO = "Héllo, bag!";
const std::string HELLO_DIGEST = "6bce091ef2a801ae6200ae0344bd952fbf1d99ba3252577b3223038068990260";

TEST(ToolkitTest, DigestsMatchTheStandards) {
    Hash::HashService service;
    EXPECT_EQ(service.Hash(""), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
    EXPECT_EQ(service.Hash(HashType::MD5, "é"), "66ddcd97cfdeabb2f6fb8a999b4bc76f");
    EXPECT_EQ(service.Hash(HashType::SHA_512, "é"),
              "9e2ad28633f24451bd4f3c1cb20586a21a44c3aeedbdc01b9cc8fa72917ea7bd"
              "689c82b8bf1fef89b911cf8cc46fa2c1ccc10087b2094fd4d3350ecd88526a2c");
    EXPECT_THROW(service.Hash(static_cast<HashType>(3), ""), std::invalid_argument);
}

TEST(ToolkitTest, CodesTakeKeysOfAnyLength) {
    HMac::HMacService service;
    EXPECT_EQ(service.HMac("key", FOX), "f7bc83f430538424b13298e6aa6fb143ef4d59a14946175997479dbc2d1a3cd8");
    EXPECT_EQ(service.HMac(HMacType::HMAC_MD5, "key", FOX), "80070713463e7749b90c2dc24911e275");
    EXPECT_EQ(service.HMac(std::string(200, 'k'), "x"),
              "a34abd1b081e75091b5f15447fb45ea6a1a7d624c190b880750d5d0f52ca715e");
    EXPECT_EQ(service.HMac(HMacType::HMAC_SHA_512, "key", FOX).substr(0, 32),
              "b42af09057bac1e2d41708e48a902e09");
    EXPECT_NO_THROW(service.HMac("", ""));
}

TEST(ToolkitTest, EncryptedTextsMatchThoseOfOtherTools) {
    Encryption::EncryptionService service;
    EXPECT_EQ(service.Encrypt("secret", "saltsalt", ""), "fSV6UfHkjNctRtcAGRWi3A==");
    EXPECT_EQ(service.Encrypt("secret", "saltsalt", "0123456789abcdef"),
              "oHSnSQMoWSjKU6+Cx37vM/Zj1PfbSmoVCqbsennSKVA=");
    EXPECT_EQ(service.Encrypt("secret", "saltsalt", HELLO), "9tb6q6ZLOCpeJlCIffHEhA==");
    EXPECT_EQ(service.Decrypt("secret", "saltsalt", "9tb6q6ZLOCpeJlCIffHEhA=="), HELLO);

    // Each call uses new key bytes, which continue those of the call before.
    Encryption::AesCbcAlgorithm algorithm("secret", "saltsalt");
    algorithm.Encrypt("first");
    EXPECT_EQ(algorithm.Encrypt(HELLO), "jjs43lXLk+A/Q7Eg8dhx7g==");
}

TEST(ToolkitTest, ADigestRevealsADamagedText) {
    Encryption::EncryptionService service;
    std::string text = service.Encrypt(EncryptionType::AES_CBC_SHA_256, "secret", "saltsalt", HELLO);
    EXPECT_EQ(text, HELLO_DIGEST + ".9tb6q6ZLOCpeJlCIffHEhA==");
    EXPECT_EQ(service.Decrypt(EncryptionType::AES_CBC_SHA_256, "secret", "saltsalt", ".." + text + "..more"),
              HELLO);
    text[1] = 'B';  // damages the digest, which is "6bce…"
    EXPECT_EQ(service.Decrypt(EncryptionType::AES_CBC_SHA_256, "secret", "saltsalt", text), std::nullopt);
    EXPECT_THROW(service.Decrypt(EncryptionType::AES_CBC_SHA_256, "secret", "saltsalt", "onlyone."),
                 std::invalid_argument);
}

TEST(ToolkitTest, WrongInputThrows) {
    Encryption::EncryptionService service;
    EXPECT_THROW(service.Encrypt("secret", "short", HELLO), std::invalid_argument);
    EXPECT_THROW(service.Decrypt("wrong", "saltsalt", "9tb6q6ZLOCpeJlCIffHEhA=="), std::runtime_error);
    EXPECT_THROW(service.Decrypt("secret", "saltsalt", "AAAA"), std::runtime_error);
    for (const char* text : {"A", "AA=A", "A===", "====", "AAA A", "AA-_"}) {
        EXPECT_THROW(FromBase64(text), std::invalid_argument) << text;
    }
    Compression::CompressService compressor;
    std::string whole = FromBase64(compressor.Compress(FOX));
    EXPECT_THROW(compressor.Decompress(ToBase64(whole.substr(0, whole.size() - 4))), std::runtime_error);
    EXPECT_THROW(compressor.Decompress(ToBase64(FOX)), std::runtime_error);
}

TEST(ToolkitTest, CompressesTextsOfAnySizeAndReadsJoinedStreams) {
    Compression::CompressService service;
    std::string large;
    for (int line = 0; line < 200'000; ++line) large += std::to_string(line * 7919);
    for (const std::string& text : {std::string(), HELLO, large}) {
        EXPECT_TRUE(service.Decompress(service.Compress(text)) == text) << text.size();
    }
    EXPECT_EQ(service.Decompress("H4sIAAAAAAACAytITM5WAABpYJxLBQAAAB+LCAAAAAAAAgMryUhVSDq8JB0A62nidwgAAAA="),
              "pack the bäg");
}

TEST(ToolkitTest, BitPositionsCountModuloTheWidth) {
    Bitwise::BitwiseService bits;
    EXPECT_EQ(bits.TurnOn(0, 33), 2);
    EXPECT_EQ(bits.TurnOn(int64_t{0}, 33), int64_t{1} << 33);
    EXPECT_EQ(bits.TurnOff(-1, 31), std::numeric_limits<int>::max());
    EXPECT_TRUE(bits.IsOdd(-3));
    EXPECT_FALSE(bits.IsEven(int64_t{-3}));
    EXPECT_EQ(bits.GetPart(0xFF, 4, 6), 0x30);
    EXPECT_EQ(bits.GetPart(0xFF, 4, 4), 0);
    EXPECT_EQ(bits.CopyBit(0b1010, 0b0111, 1, 4, 0), 0b0101);
    EXPECT_EQ(bits.CopyBit(0b1010, 0b0111, 4, 1, 0), 0b0111);
    // A range of two billion positions returns at once. The result is the same as for one round through all
    // bits.
    EXPECT_EQ(bits.CopyBit(0x1234, 0, 0, std::numeric_limits<int>::max(), 0), 0x1234);
}

}
