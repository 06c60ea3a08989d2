#include "engine/atlas.h"

#include <charconv>

#include "engine/folders.h"

namespace {

// Splits one line of the index into words.
class Words {
public:
    explicit Words(std::string_view line) : _rest(line) { Skip(); }
    bool IsEmpty() const { return _rest.empty(); }
    std::string_view Word() {
        size_t end = std::min(_rest.find(' '), _rest.size());
        std::string_view word = _rest.substr(0, end);
        _rest.remove_prefix(end);
        Skip();
        if (word.empty()) throw std::runtime_error("something is missing");
        return word;
    }
    template <class T = float>
    T Number() {
        T number{};
        std::string_view word = Word();
        auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
        if (error != std::errc()) throw std::runtime_error(fmt::format("\"{}\" is no number", word));
        return number;
    }

private:
    void Skip() { _rest.remove_prefix(std::min(_rest.find_first_not_of(' '), _rest.size())); }
    std::string_view _rest;
};

}

class AtlasIndex::Reader {
public:
    Reader(AtlasIndex& index, std::string folder, float unitsPerPixel)
        : _index(index), _folder(std::move(folder)), _unitsPerPixel(unitsPerPixel) {}

    void ReadLine(Words& words) {
        std::string_view kind = words.Word();
        if (kind == "page") {
            words.Word();  // the number: pages stand in the order of their numbers
            std::string file = fmt::format("{}/{}", _folder, words.Word());
            _index._pages.push_back({std::move(file), words.Number<int>(), words.Number<int>()});
        } else if (kind == "atlas") {
            std::string key(words.Word());
            _atlas = &_index._atlases[key];
            _atlas->key = key;
        } else if (kind == "zoom") {
            _zoom = words.Number();
        } else if (kind == "sprite" && _atlas) {
            std::string name(words.Word());
            _atlas->sprites.insert_or_assign(name, ReadSprite(words));
        } else if (kind == "font") {
            ReadFont(words);
        } else if (kind == "glyph" && _font) {
            char32_t letter = words.Number<uint32_t>();
            _font->glyphs.emplace(letter, ReadGlyph(words));
        } else if (kind == "kern" && _font) {
            uint64_t first = words.Number<uint32_t>(), second = words.Number<uint32_t>();
            _font->kerning.emplace(first << 32 | second, words.Number());
        } else {
            throw std::runtime_error(fmt::format("\"{}\" is unknown here", kind));
        }
    }

private:
    void ReadFont(Words& words) {
        std::string name(words.Word());
        _font = _index._fonts[name].emplace_back(std::make_unique<Font>()).get();
        _font->name = name;
        for (float Font::* number : {&Font::size, &Font::ascent, &Font::descent, &Font::lineHeight}) {
            _font->*number = words.Number();
        }
    }

    Sprite ReadSprite(Words& words) {
        Sprite sprite;
        sprite.fill = ReadPart(words, words.Number<int>());
        sprite.size = {words.Number(), words.Number()};
        for (float& border : sprite.slice) border = words.Number();
        if (!words.IsEmpty()) sprite.ink = ReadPart(words, sprite.fill.page);
        // The index counts from the top left corner of a picture, the game from its middle.
        Vector2 corner{-sprite.size.x / 2, sprite.size.y / 2};
        Move(sprite.fill, corner);
        if (sprite.ink) Move(*sprite.ink, corner);
        return sprite;
    }

    Font::Glyph ReadGlyph(Words& words) {
        Font::Glyph glyph;
        glyph.fill = ReadPart(words, words.Number<int>());
        glyph.advance = words.Number();
        if (!words.IsEmpty()) glyph.ink = ReadPart(words, glyph.fill.page);
        return glyph;
    }

    PagePart ReadPart(Words& words, int pageNumber) {
        const std::vector<Page>& pages = _index._pages;
        if (pageNumber < 0 || pageNumber >= static_cast<int>(pages.size())) {
            throw std::runtime_error(fmt::format("there is no page {}", pageNumber));
        }
        const Page& page = pages[pageNumber];
        float x = words.Number(), y = words.Number(), width = words.Number(), height = words.Number();
        float offsetX = words.Number(), offsetY = words.Number();
        PagePart part{pageNumber,
                      x / static_cast<float>(page.width),
                      y / static_cast<float>(page.height),
                      (x + width) / static_cast<float>(page.width),
                      (y + height) / static_cast<float>(page.height),
                      {}};
        float unitsPerPixel = _unitsPerPixel / _zoom;
        part.place = {offsetX, -offsetY - height * unitsPerPixel, width * unitsPerPixel,
                      height * unitsPerPixel};
        return part;
    }
    static void Move(PagePart& part, Vector2 by) {
        part.place.x += by.x;
        part.place.y += by.y;
    }

    AtlasIndex& _index;
    std::string _folder;
    float _unitsPerPixel;
    float _zoom = 1;          // how much finer the following pictures are drawn than usual
    Atlas* _atlas = nullptr;  // the atlas of the following pictures
    Font* _font = nullptr;    // the font of the following letters
};

void AtlasIndex::Load(const std::string& folder, const std::string& name, float unitsPerPixel) {
    std::string text = ReadFile(fmt::format("{}/{}.txt", folder, name));
    Reader reader(*this, folder, unitsPerPixel);
    int lineNumber = 0;
    for (std::string_view rest = text; !rest.empty();) {
        size_t end = std::min(rest.find('\n'), rest.size());
        Words words(rest.substr(0, end));
        rest.remove_prefix(std::min(end + 1, rest.size()));
        ++lineNumber;
        if (words.IsEmpty()) continue;
        try {
            reader.ReadLine(words);
        } catch (const std::exception& error) {
            throw std::runtime_error(fmt::format("{}.txt, line {}: {}", name, lineNumber, error.what()));
        }
    }
    for (auto& [fontName, sizes] : _fonts) {
        std::ranges::sort(sizes, {}, [](const auto& candidate) { return candidate->size; });
    }
}

const Atlas* AtlasIndex::FindAtlas(std::string_view key) const {
    auto atlas = _atlases.find(key);
    return atlas == _atlases.end() ? nullptr : &atlas->second;
}

const Font* AtlasIndex::FindFont(std::string_view name, float size) const {
    auto sizes = _fonts.find(name);
    if (sizes == _fonts.end()) return nullptr;
    for (const auto& font : sizes->second) {
        if (font->size >= size) return font.get();
    }
    return sizes->second.back().get();
}

int AtlasIndex::AddPage(Page page) {
    _pages.push_back(std::move(page));
    return static_cast<int>(_pages.size()) - 1;
}
