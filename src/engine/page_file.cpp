#include "engine/page_file.h"

#include <zstd.h>

#include <fstream>

namespace {

void ReadPart(std::ifstream& file, void* to, size_t size) {
    file.read(static_cast<char*>(to), static_cast<std::streamsize>(size));
}

}

PageFile::PageFile(const Page& page) : _page(page) {
    std::ifstream file(page.file, std::ios::binary);
    std::vector<uint32_t> sizes((page.height + STRIP_ROWS - 1) / STRIP_ROWS);
    ReadPart(file, sizes.data(), sizes.size() * sizeof(uint32_t));
    if (!file) throw std::runtime_error(page.file + " cannot be read");
    size_t start = sizes.size() * sizeof(uint32_t);
    for (uint32_t size : sizes) {
        _strips.push_back({start, size});
        start += size;
    }
}

void PageFile::Unpack(int strip, uint32_t* pagePixels) const {
    const auto& [start, size] = _strips[strip];
    int top = strip * STRIP_ROWS, rows = std::min(STRIP_ROWS, _page.height - top);
    size_t first = static_cast<size_t>(top) * _page.width;
    size_t bytes = static_cast<size_t>(rows) * _page.width * sizeof(uint32_t);
    // A damaged size must not ask for more memory than the strip can need.
    std::string packed(std::min(size, ZSTD_compressBound(bytes)), '\0');
    std::ifstream file(_page.file, std::ios::binary);
    file.seekg(static_cast<std::streamoff>(start));
    ReadPart(file, packed.data(), packed.size());
    if (!file || ZSTD_decompress(pagePixels + first, bytes, packed.data(), packed.size()) != bytes)
        throw std::runtime_error(fmt::format("{} is damaged", _page.file));
}

void PageFile::UnpackAll(uint32_t* pagePixels) const {
    for (int strip = 0; strip < StripCount(); ++strip) Unpack(strip, pagePixels);
}
