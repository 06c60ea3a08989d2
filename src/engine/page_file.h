#pragma once
#include "engine/atlas.h"

// The file of a page of pictures: strips of 256 rows from top to bottom, each compressed by itself.
class PageFile {
public:
    static constexpr int STRIP_ROWS = 256;

    // Throws std::runtime_error that names the file.
    explicit PageFile(const Page& page);

    int StripCount() const { return static_cast<int>(_strips.size()); }
    // Unpacks a strip to its place in `pagePixels`, the pixels of the whole page (alpha, red, green, blue).
    // Throws std::runtime_error if the file is damaged.
    void Unpack(int strip, uint32_t* pagePixels) const;
    void UnpackAll(uint32_t* pagePixels) const;

private:
    struct Strip {
        size_t start, size;  // in the file
    };
    Page _page;
    std::vector<Strip> _strips;
};
