#pragma once
#include "engine/atlas.h"

// A page of pictures as it ships: strips of 256 rows from top to bottom, each packed on its own.
class PageFile {
public:
    static constexpr int STRIP_ROWS = 256;

    // Throws std::runtime_error that names the file.
    explicit PageFile(const Page& page);

    int StripCount() const { return static_cast<int>(_strips.size()); }
    // Writes the strip's rows to their place among the page's pixels: alpha, red, green, blue. Throws, too.
    void Unpack(int strip, uint32_t* pagePixels) const;
    void UnpackAll(uint32_t* pagePixels) const;

private:
    struct Strip {
        size_t start, size;  // in the file
    };
    Page _page;
    std::vector<Strip> _strips;
};
