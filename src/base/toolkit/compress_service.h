#pragma once
#include "base/std.h"

namespace Varlo::Core::Toolkit::Compression {

enum class CompressType : int32_t { GZIP };

// Compresses texts to Base64 and back.
class CompressAlgorithm {
public:
    virtual ~CompressAlgorithm() = default;
    virtual std::string Compress(std::string_view input) = 0;
    virtual std::string Decompress(std::string_view input) = 0;
};

class GZipAlgorithm : public CompressAlgorithm {
public:
    std::string Compress(std::string_view input) override;
    std::string Decompress(std::string_view input) override;
};

class CompressService {
public:
    std::string Compress(std::string_view input) const { return Compress(CompressType::GZIP, input); }
    std::string Compress(CompressType type, std::string_view input) const;
    std::string Decompress(std::string_view input) const { return Decompress(CompressType::GZIP, input); }
    std::string Decompress(CompressType type, std::string_view input) const;
    // Returns null for an unknown type, for which the functions above throw.
    std::unique_ptr<CompressAlgorithm> CreateCompressAlgorithm(CompressType type) const;
};

}
