#include "base/toolkit/compress_service.h"

#include <zlib.h>

#include "base/toolkit/encoding.h"

namespace Varlo::Core::Toolkit::Compression {

namespace {

constexpr int GZIP_FORMAT = 16;  // added to the window size it means "with a gzip header"
constexpr size_t PART_SIZE = 1 << 16;

// Runs `bytes` through a zlib stream and returns the output. Works in parts, because zlib counts in 32 bits.
// `step` processes a part, is told whether it is the last, and returns whether to go on.
template <class Step>
std::string Stream(z_stream& stream, std::string_view bytes, Step step) {
    std::string result;
    std::string part(PART_SIZE, '\0');
    bool goesOn = true;
    while (goesOn) {
        size_t given = std::min(bytes.size(), PART_SIZE);
        stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
        stream.avail_in = static_cast<uInt>(given);
        stream.next_out = reinterpret_cast<Bytef*>(part.data());
        stream.avail_out = static_cast<uInt>(part.size());
        goesOn = step(given == bytes.size());
        bytes.remove_prefix(given - stream.avail_in);
        result.append(part, 0, part.size() - stream.avail_out);
    }
    return result;
}

std::unique_ptr<CompressAlgorithm> Expect(std::unique_ptr<CompressAlgorithm> algorithm) {
    if (!algorithm) throw std::invalid_argument("there is no such compression type");
    return algorithm;
}

}

std::string GZipAlgorithm::Compress(std::string_view input) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, MAX_WBITS + GZIP_FORMAT, 8,
                     Z_DEFAULT_STRATEGY) != Z_OK) {
        throw std::bad_alloc();
    }
    std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, deflateEnd);
    return ToBase64(Stream(stream, input, [&](bool isLast) {
        return deflate(&stream, isLast ? Z_FINISH : Z_NO_FLUSH) != Z_STREAM_END;
    }));
}

std::string GZipAlgorithm::Decompress(std::string_view input) {
    std::string bytes = FromBase64(input);
    z_stream stream{};
    if (inflateInit2(&stream, MAX_WBITS + GZIP_FORMAT) != Z_OK) throw std::bad_alloc();
    std::unique_ptr<z_stream, int (*)(z_stream*)> end(&stream, inflateEnd);
    return Stream(stream, bytes, [&](bool isLast) {
        int result = inflate(&stream, Z_NO_FLUSH);
        if (result == Z_STREAM_END) {
            // A gzip text may hold several streams, one after the other.
            if (isLast && stream.avail_in == 0) return false;
            result = inflateReset(&stream);
        }
        if (result != Z_OK) throw std::runtime_error("the compressed text is damaged");
        return true;
    });
}

std::string CompressService::Compress(CompressType type, std::string_view input) const {
    return Expect(CreateCompressAlgorithm(type))->Compress(input);
}

std::string CompressService::Decompress(CompressType type, std::string_view input) const {
    return Expect(CreateCompressAlgorithm(type))->Decompress(input);
}

std::unique_ptr<CompressAlgorithm> CompressService::CreateCompressAlgorithm(CompressType type) const {
    if (type == CompressType::GZIP) return std::make_unique<GZipAlgorithm>();
    return nullptr;
}

}
