#include "engine/page_memory.h"

#include <sys/mman.h>
#include <unistd.h>

#include "base/log.h"

namespace {

size_t BytesOf(const Pixels& page) {
    return static_cast<size_t>(page.width) * page.height * sizeof(uint32_t);
}

// Whether the box around the quad overlaps `place`.
bool IsVisible(std::span<const DrawVertex> quad, const Rect& place) {
    auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
    auto [top, bottom] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
    return quad[0].a > 0 && left < place.Right() && right > place.x && top < place.Top() && bottom > place.y;
}

}

PageMemory::~PageMemory() {
    for (const Pixels& page : _pages) {
        if (page.first) munmap(page.first, BytesOf(page));
    }
}

std::span<const Pixels> PageMemory::Prepare(const DrawList& list, const Pixels& window) {
    ++_frame;
    size_t count = Single<AssetStorage>().Pages().size();
    _pages.resize(count);
    _kept.resize(count);
    for (const auto& [target, color] : list.cleared) {
        if (target >= 0) Open(target);
    }
    for (const DrawList::Batch& batch : list.batches) {
        if (batch.target >= 0) Open(batch.target);
        Open(batch.page);
        const Pixels& target = batch.target < 0 ? window : _pages[batch.target];
        Rect place{0, 0, static_cast<float>(target.width), static_cast<float>(target.height)};
        if (batch.clip >= 0) place = list.clips[batch.clip];
        for (size_t first = batch.first; first < batch.first + batch.count; first += 4) {
            std::span quad(&list.vertices[first], 4);
            if (!IsVisible(quad, place)) continue;
            auto [top, bottom] = std::minmax({quad[0].v, quad[1].v, quad[2].v, quad[3].v});
            See(batch.page, top, bottom);
        }
    }
    while (_bytes > _mostBytes) {
        size_t before = _bytes;
        GiveBackOldest();
        if (_bytes == before) break;  // this frame needs all of it
    }
    return _pages;
}

// Reserves addresses for the whole page. Memory is only taken where something is written.
void PageMemory::Open(int number) {
    Pixels& pixels = _pages[number];
    if (pixels.first) return;
    const Page& page = Single<AssetStorage>().Pages()[number];
    pixels = {nullptr, page.width, page.height};
    void* memory = mmap(nullptr, BytesOf(pixels), PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) throw std::bad_alloc();
    pixels.first = static_cast<uint32_t*>(memory);
    if (page.file.empty()) return;
    Kept& kept = _kept[number];
    kept.strips.resize((page.height + PageFile::STRIP_ROWS - 1) / PageFile::STRIP_ROWS);
    Guarded([&] { kept.file.emplace(page); });
}

void PageMemory::See(int page, float top, float bottom) {
    std::vector<Strip>& strips = _kept[page].strips;
    if (strips.empty()) return;
    auto strip = [&](float place, float more) {
        float row = place * static_cast<float>(_pages[page].height) + more;
        return std::clamp(static_cast<int>(row) / PageFile::STRIP_ROWS, 0,
                          static_cast<int>(strips.size()) - 1);
    };
    // Smooth scaling also reads one row above and one below.
    for (int number = strip(top, -1); number <= strip(bottom, 1); ++number) {
        strips[number].lastSeen = _frame;
        if (!strips[number].isThere) Unpack(page, number);
    }
}

void PageMemory::Unpack(int page, int strip) {
    const Kept& kept = _kept[page];
    _kept[page].strips[strip].isThere = true;
    std::span<uint32_t> pixels = PixelsOf(page, strip);
    _bytes += pixels.size_bytes();
    bool isWhole = kept.file && Guarded([&] { kept.file->Unpack(strip, _pages[page].first); });
    constexpr uint32_t pink = 0xffff40c0;
    if (!isWhole) std::ranges::fill(pixels, pink);
}

void PageMemory::GiveBackOldest() {
    int64_t oldest = _frame;
    int page = -1, strip = -1;
    for (size_t number = 0; number < _kept.size(); ++number) {
        const std::vector<Strip>& strips = _kept[number].strips;
        for (size_t place = 0; place < strips.size(); ++place) {
            if (!strips[place].isThere || strips[place].lastSeen >= oldest) continue;
            oldest = strips[place].lastSeen;
            page = static_cast<int>(number), strip = static_cast<int>(place);
        }
    }
    if (page < 0) return;
    std::span<uint32_t> pixels = PixelsOf(page, strip);
    // Pages of pictures have such a width that each strip fills whole pages of memory.
    madvise(pixels.data(), pixels.size_bytes(), MADV_DONTNEED);
    _kept[page].strips[strip].isThere = false;
    _bytes -= pixels.size_bytes();
}

std::span<uint32_t> PageMemory::PixelsOf(int page, int strip) const {
    const Pixels& pixels = _pages[page];
    int top = strip * PageFile::STRIP_ROWS, rows = std::min(PageFile::STRIP_ROWS, pixels.height - top);
    return {pixels.Row(top), static_cast<size_t>(rows) * pixels.width};
}
