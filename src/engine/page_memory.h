#pragma once
#include "engine/page_file.h"
#include "engine/software_draw.h"

// The pages of pictures on machines without a graphics card. Only strips that were shown lately take memory.
class PageMemory {
public:
    explicit PageMemory(size_t mostBytes = size_t{60} << 20) : _mostBytes(mostBytes) {}
    ~PageMemory();
    PageMemory(const PageMemory&) = delete;

    // Unpacks all strips that `list` shows on `window`. Returns the pages by number; their pixels never move.
    std::span<const Pixels> Prepare(const DrawList& list, const Pixels& window);

private:
    struct Strip {
        int64_t lastSeen = 0;
        bool isThere = false;
    };
    struct Kept {
        std::optional<PageFile> file;  // none for a page that a camera draws
        std::vector<Strip> strips;
    };

    void Open(int page);
    void See(int page, float top, float bottom);
    void Unpack(int page, int strip);
    void GiveBackOldest();
    std::span<uint32_t> PixelsOf(int page, int strip) const;

    size_t _mostBytes;
    size_t _bytes = 0;  // of all unpacked strips
    int64_t _frame = 0;
    std::vector<Pixels> _pages;
    std::vector<Kept> _kept;  // one for each page
};
