#pragma once
#include "engine/geometry.h"

// A rectangle on a page of pictures, and where to draw it: in units from the middle of the picture, y up.
struct PagePart {
    int page = -1;
    // Left, top, right and bottom on the page, 0 to 1.
    float left = 0, top = 0, right = 0, bottom = 0;
    Rect place;
};

// A picture of an atlas. Pointers to it are null where there is no picture.
struct Sprite {
    PagePart fill;
    // The white silhouette, as wide as the outline. Drawn dark behind a figure it is the outline; drawn
    // white, the flash after a hit.
    std::optional<PagePart> ink;
    Vector2 size;
    // Borders that keep their size when the picture is stretched: left, top, right, bottom.
    std::array<float, 4> slice{};
    bool IsSliced() const { return slice != std::array<float, 4>{}; }
};

struct Atlas {
    std::string key;
    std::map<std::string, Sprite, std::less<>> sprites;

    const Sprite* Find(std::string_view name) const {
        auto sprite = sprites.find(name);
        return sprite == sprites.end() ? nullptr : &sprite->second;
    }
};

// The letters of a font in one size. Positions are relative to the pen on the base line.
struct Font {
    struct Glyph {
        PagePart fill;
        std::optional<PagePart> ink;
        float advance = 0;
    };
    std::string name;
    float size = 0;
    float ascent = 0;
    float descent = 0;
    float lineHeight = 0;
    std::unordered_map<char32_t, Glyph> glyphs;
    std::unordered_map<uint64_t, float> kerning;

    const Glyph* Find(char32_t letter) const {
        auto glyph = glyphs.find(letter);
        return glyph == glyphs.end() ? nullptr : &glyph->second;
    }
    float Kerning(char32_t first, char32_t second) const {
        auto pair = kerning.find(uint64_t{first} << 32 | second);
        return pair == kerning.end() ? 0 : pair->second;
    }
};

struct Page {
    std::string file;  // empty for a page that a camera draws into
    int width = 0;
    int height = 0;
};

// All pictures and fonts that the build drew, in one size: full or half.
class AtlasIndex {
public:
    // Reads the index NAME.txt in `folder`, beside its pages. Throws std::runtime_error if it is damaged.
    void Load(const std::string& folder, const std::string& name, float unitsPerPixel = 1);

    const Atlas* FindAtlas(std::string_view key) const;
    // The font for a text of this size: the smallest drawn size that is large enough, else the largest.
    const Font* FindFont(std::string_view name, float size) const;
    const std::vector<Page>& Pages() const { return _pages; }
    int AddPage(Page page);

private:
    class Reader;

    std::vector<Page> _pages;
    std::map<std::string, Atlas, std::less<>> _atlases;
    std::map<std::string, std::vector<std::unique_ptr<Font>>, std::less<>> _fonts;  // small sizes first
};
