#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "tools/art/picture.h"

// Where a picture and its ink lie. Both are on the same page.
struct Spot {
    int page = 0, x = 0, y = 0, inkX = 0, inkY = 0;
};

struct Page {
    std::string file;
    int width = 0, height = 0;
};

// The texture pages of one density. Pictures of one family share pages, and equal pictures share their
// pixels.
class PageSet {
public:
    // The pictures must outlive the set; the ink may be empty. Returns the number for `Find`.
    size_t Add(const std::string& family, const Picture& picture, const Picture& ink);
    // Places all pictures, writes the pages "{family}_{prefix}_{n}.page" and removes older ones.
    void Write(const std::filesystem::path& folder, const std::string& prefix);

    const std::vector<Page>& Pages() const { return _pages; }
    const Spot& Find(size_t number) const { return _entries[_entries[number].twin].spot; }

private:
    struct Entry {
        std::string family;
        const Picture *picture, *ink;
        size_t twin;  // the entry whose pixels this one uses, usually itself
        Spot spot;
    };

    // An attempt to fill a page of one width.
    struct Packing {
        int width = 0, height = 0;
        std::vector<std::pair<size_t, Spot>> spots;
        std::vector<size_t> left;  // pictures that found no room
    };

    Packing Pack(const std::vector<size_t>& numbers, int width) const;
    void Place(const std::string& family, std::vector<size_t> numbers, const std::string& prefix);
    void WritePage(const std::filesystem::path& folder, int page) const;

    std::vector<Entry> _entries;
    std::vector<Page> _pages;
};
