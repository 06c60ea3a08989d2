#pragma once
#include "engine/page_file.h"
#include "engine/software_draw.h"

// The pages of pictures on machines without a graphics card. Only those strips of a page take memory that
// were seen lately.
class PageMemory {
public:
    explicit PageMemory(size_t mostBytes = size_t{60} << 20) : _mostBytes(mostBytes) {}
    ~PageMemory();
    PageMemory(const PageMemory&) = delete;

    // Unpacks what the list shows on `window` and is not there. The pages come in the order of their numbers,
    // and stay in their place.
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
    size_t _bytes = 0;  // of the strips that are there
    int64_t _frame = 0;
    std::vector<Pixels> _pages;
    std::vector<Kept> _kept;  // one for each
};
