#include "engine/text.h"

#include <charconv>

std::u32string FromUtf8(std::string_view text) {
    constexpr char32_t broken = 0xFFFD;
    std::u32string letters;
    for (size_t index = 0; index < text.size();) {
        auto first = static_cast<unsigned char>(text[index++]);
        if (first < 0x80) {
            letters += first;
            continue;
        }
        int more = first >= 0xF0 && first < 0xF8 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : 0;
        char32_t letter = more ? first & (0x3F >> more) : broken;
        for (; more > 0; --more) {
            if (index >= text.size() || (text[index] & 0xC0) != 0x80) {
                letter = broken;
                break;
            }
            letter = letter << 6 | (text[index++] & 0x3F);
        }
        letters += letter;
    }
    return letters;
}

struct TextLayout::Sign {
    char32_t letter;
    const Font* font;
    const Font::Glyph* glyph;
    float scale;    // for the letter as it was drawn by the build
    float advance;  // to the next letter, with kerning, at the text's full size
    std::optional<Color> color;
    uint32_t index;
};

struct TextLayout::Line {
    size_t first;
    size_t end;  // without the space or line break at its end
    float width;
};

namespace {

// The tags that are open at one point of the text.
struct Style {
    std::vector<Color> colors;
    std::vector<float> sizes;
    int strong = 0;
};

uint32_t Utf8Length(char32_t letter) {
    return letter < 0x80 ? 1 : letter < 0x800 ? 2 : letter < 0x10000 ? 3 : 4;
}

bool OpenTag(std::string_view tag, Style& style) {
    if (tag == "b") return ++style.strong;
    if (tag.starts_with("color=")) {
        std::optional<Color> color = Color::Parse(tag.substr(6));
        if (color) style.colors.push_back(*color);
        return color.has_value();
    }
    if (!tag.starts_with("size=") || !tag.ends_with("%")) return false;
    float percent = 0;
    auto [end, error] = std::from_chars(tag.data() + 5, tag.data() + tag.size(), percent);
    if (error != std::errc() || *end != '%' || percent <= 0) return false;
    style.sizes.push_back(percent / 100);
    return true;
}

bool CloseTag(std::string_view tag, Style& style) {
    if (tag == "/b" && style.strong > 0) return --style.strong, true;
    if (tag == "/color" && !style.colors.empty()) return style.colors.pop_back(), true;
    if (tag == "/size" && !style.sizes.empty()) return style.sizes.pop_back(), true;
    return false;
}

// Removes a tag from the front of `text`. Returns false if it does not begin with a known tag.
bool TakeTag(std::string_view& text, Style& style) {
    size_t end = text.find('>');
    if (!text.starts_with('<') || end == text.npos) return false;
    std::string_view tag = text.substr(1, end - 1);
    if (!OpenTag(tag, style) && !CloseTag(tag, style)) return false;
    text.remove_prefix(end + 1);
    return true;
}

const std::string TITLE = "title", BODY = "body";

// A letter that is missing in the font is taken from the other one. If both lack it, a question mark shows.
std::pair<const Font*, const Font::Glyph*> FindGlyph(char32_t letter, const std::string& font, float size) {
    AssetStorage& assets = Single<AssetStorage>();
    const Font* wished = assets.FindFont(font, size);
    for (const Font* candidate : {wished, assets.FindFont(font == TITLE ? BODY : TITLE, size)}) {
        if (!candidate) continue;
        if (const Font::Glyph* glyph = candidate->Find(letter)) return {candidate, glyph};
    }
    return {wished, wished ? wished->Find('?') : nullptr};
}

// Keeps a number and its unit on one line, like "5 s" and "10 min".
void JoinUnits(auto& signs) {
    auto isDigit = [](char32_t letter) { return letter >= '0' && letter <= '9'; };
    auto isSmall = [](char32_t letter) { return letter >= 'a' && letter <= 'z'; };
    constexpr size_t longest = 3;  // letters
    constexpr char32_t unbreakable = 0xA0;
    for (size_t index = 1; index < signs.size(); ++index) {
        if (signs[index].letter != ' ' || !isDigit(signs[index - 1].letter)) continue;
        size_t end = index + 1;
        while (end < signs.size() && isSmall(signs[end].letter)) ++end;
        size_t length = end - index - 1;
        if (length > 0 && length <= longest) signs[index].letter = unbreakable;
    }
}

}

std::vector<TextLayout::Sign> TextLayout::ReadSigns(std::string_view text, const TextFormat& format) {
    std::vector<Sign> signs;
    Style style;
    const char* begin = text.data();
    while (!text.empty()) {
        if (format.hasTags && TakeTag(text, style)) continue;
        size_t end = std::min(text.find('<', 1), text.size());
        float size = format.size;
        for (float part : style.sizes) size *= part;
        const std::string& letters = style.strong ? TITLE : format.font;
        auto next = static_cast<uint32_t>(text.data() - begin);
        for (char32_t letter : FromUtf8(text.substr(0, end))) {
            uint32_t index = std::exchange(next, next + Utf8Length(letter));
            auto [font, glyph] = FindGlyph(letter == '\n' ? ' ' : letter, letters, size);
            if (!glyph) continue;
            float scale = size / font->size;
            std::optional<Color> color;
            if (!style.colors.empty()) color = style.colors.back();
            if (!signs.empty() && signs.back().font == font) {
                signs.back().advance += font->Kerning(signs.back().letter, letter) * scale;
            }
            float advance = letter == '\n' ? 0 : glyph->advance * scale;
            signs.push_back({letter, font, glyph, scale, advance, color, index});
        }
        text.remove_prefix(end);
    }
    return signs;
}

float TextLayout::Widest(std::span<const Sign> signs, std::u32string_view ends) {
    float widest = 0, width = 0;
    for (const Sign& sign : signs) {
        width = ends.find(sign.letter) != ends.npos ? 0 : width + sign.advance;
        widest = std::max(widest, width);
    }
    return widest;
}

std::vector<TextLayout::Line> TextLayout::BreakLines(std::span<Sign> signs, float scale, float width) {
    if (width > 0) width += 0.01f;  // for rounding: a text must fit into a box of its own size
    std::vector<Line> lines;
    Line line{0, 0, 0};
    size_t blank = std::string::npos;  // the last place where the line may break
    float widthToBlank = 0;
    for (size_t index = 0; index < signs.size(); ++index) {
        const Sign& sign = signs[index];
        if (sign.letter == '\n') {
            lines.push_back({line.first, index, line.width});
            line = {index + 1, 0, 0};
            blank = std::string::npos;
            continue;
        }
        if (sign.letter == ' ') {
            blank = index;
            widthToBlank = line.width;
        }
        line.width += sign.advance * scale;
        if (width <= 0 || line.width <= width || sign.letter == ' ') continue;
        if (blank != std::string::npos) {
            lines.push_back({line.first, blank, widthToBlank});
            line = {blank + 1, 0, line.width - widthToBlank - signs[blank].advance * scale};
        } else if (index > line.first) {  // a word that is longer than the line breaks anywhere
            lines.push_back({line.first, index, line.width - sign.advance * scale});
            line = {index, 0, sign.advance * scale};
        }
        blank = std::string::npos;
    }
    lines.push_back({line.first, signs.size(), line.width});
    return lines;
}

// Makes the lines as narrow as possible without adding one, so that no single word is left on the last.
void TextLayout::Balance(std::span<Sign> signs, float scale, std::vector<Line>& lines) {
    float wide = std::ranges::max(lines, {}, &Line::width).width;
    float narrow = Widest(signs, U" \n") * scale;  // no word may break
    constexpr float close = 4;
    while (wide - narrow > close) {
        float width = (wide + narrow) / 2;
        std::vector<Line> tried = BreakLines(signs, scale, width);
        bool isGood = tried.size() == lines.size();
        (isGood ? wide : narrow) = width;
        if (isGood) lines = std::move(tried);
    }
}

TextLayout::TextLayout(std::string_view text, const TextFormat& format) {
    std::vector<Sign> signs = ReadSigns(text, format);
    if (signs.empty()) return;
    JoinUnits(signs);
    float widest = Widest(signs, U"\n");
    float scale =
        format.width > 0 && widest > format.width ? std::max(format.width / widest, format.smallest) : 1;
    std::vector<Line> lines = BreakLines(signs, scale, format.width);
    // A text with too many lines for its box shrinks until it fits, down to half its size.
    while (format.height > 0 && scale > 0.5f &&
           static_cast<float>(lines.size()) * format.size * format.lineHeight * scale > format.height) {
        scale *= 0.95f;
        lines = BreakLines(signs, scale, format.width);
    }
    if (lines.size() > 1 && format.alignment == TextAlignment::center) Balance(signs, scale, lines);
    Place(signs, lines, scale, format);
}

void TextLayout::Place(std::span<const Sign> signs, std::span<const Line> lines, float scale,
                       const TextFormat& format) {
    _lineHeight = format.size * format.lineHeight * scale;
    _size.y = _lineHeight * static_cast<float>(lines.size());
    for (const Line& line : lines) _size.x = std::max(_size.x, line.width);
    float box = format.width > 0 ? format.width : 0;
    const Font& font = *signs.front().font;
    // Puts the middle of capital letters in the middle of the line.
    const Font::Glyph* capital = font.Find('H');
    float middle = capital ? capital->fill.place.Center().y : font.ascent / 3;
    _baseLine = _lineHeight / 2 - middle * format.size / font.size * scale;
    float y = _size.y / 2 - _lineHeight + _baseLine;
    for (const Line& line : lines) {
        float x = format.alignment == TextAlignment::left    ? -box / 2
                  : format.alignment == TextAlignment::right ? box / 2 - line.width
                                                             : -line.width / 2;
        for (const Sign& sign : signs.subspan(line.first, line.end - line.first)) {
            _letters.push_back({sign.glyph, {x, y}, sign.scale * scale, sign.color, sign.index});
            x += sign.advance * scale;
        }
        y -= _lineHeight;
    }
}

void TextView::SetText(std::string text) {
    if (text == _text) return;
    _text = std::move(text);
    _layout.reset();
    _ownSizes = {};
}

void TextView::SetFormat(TextFormat format) {
    if (format == _format) return;
    _format = std::move(format);
    _layout.reset();
    _ownSizes = {};
}

const TextLayout& TextView::Layout() const {
    if (!_layout) _layout.emplace(_text, _format);
    return *_layout;
}

Vector2 TextView::OwnSize(float width) {
    auto& known = _ownSizes[width > 0];
    if (!known || known->first != width) {
        TextFormat format = _format;
        format.width = width;
        format.height = 0;
        known.emplace(width, TextLayout(_text, format).Size());
    }
    return known->second;
}

void TextView::SetBox(const Rect& box) {
    TextFormat format = _format;
    format.width = box.width;
    format.height = box.height;
    SetFormat(format);
    _middle = box.Center();
}

bool TextView::Fits() const {
    constexpr float rounding = 1;
    Vector2 size = Size();
    return (_format.width <= 0 || size.x <= _format.width + rounding) &&
           (_format.height <= 0 || size.y <= _format.height + rounding);
}

void TextView::Draw(DrawList& list) const {
    const std::vector<TextLayout::Letter>& all = Layout().Letters();
    std::span letters(all.data(), shownLetters < 0 ? all.size() : std::min<size_t>(shownLetters, all.size()));
    Placement world = GetObject().World();
    if (_middle != Vector2()) world = world * Placement{1, 0, 0, 1, _middle.x, _middle.y};
    auto placeOf = [](const PagePart& part, const TextLayout::Letter& letter) {
        return Rect{letter.pen.x + part.place.x * letter.scale, letter.pen.y + part.place.y * letter.scale,
                    part.place.width * letter.scale, part.place.height * letter.scale};
    };
    // All outlines are drawn before all letters, so that no outline covers a neighbour.
    for (const TextLayout::Letter& letter : letters) {
        if (!letter.glyph->ink) continue;
        list.AddPart(*letter.glyph->ink, placeOf(*letter.glyph->ink, letter), world,
                     inkColor.WithAlpha(inkColor.a * color.a));
    }
    for (const TextLayout::Letter& letter : letters) {
        Color fill = letter.color ? letter.color->WithAlpha(letter.color->a * color.a) : color;
        list.AddPart(letter.glyph->fill, placeOf(letter.glyph->fill, letter), world, fill);
    }
}
