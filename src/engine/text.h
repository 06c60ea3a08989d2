#pragma once
#include "base/enum_text.h"
#include "engine/draw.h"

#define TEXT_ALIGNMENTS(X) X(left, -1) X(center, 0) X(right, 1)
DEFINE_ENUM(TextAlignment, TEXT_ALIGNMENTS)

std::u32string FromUtf8(std::string_view text);  // broken bytes become U+FFFD

// How a text is laid out. Sizes are in units. With width 0 it has only its own line breaks.
struct TextFormat {
    std::string font = "title";  // or "body"
    float size = 40;
    float lineHeight = 1.15f;  // times the size
    TextAlignment alignment = TextAlignment::center;
    float width = 0;
    float height = 0;
    // A text that is too wide shrinks down to this part of its size; then it wraps.
    float smallest = 0.75f;
    bool hasTags = true;  // false: tags are shown as letters, for texts that players type
    bool operator==(const TextFormat&) const = default;
};

// A text divided into lines, around the middle of its box. Works without a window. Understands
// <color=#RRGGBB>, <size=80%> and <b> (the font of titles), each up to its closing tag.
class TextLayout {
public:
    struct Letter {
        const Font::Glyph* glyph;
        Vector2 pen;
        float scale;
        std::optional<Color> color;  // from a tag
        uint32_t index;              // of its first byte in the text
    };

    TextLayout() = default;
    TextLayout(std::string_view text, const TextFormat& format);

    const std::vector<Letter>& Letters() const { return _letters; }
    Vector2 Size() const { return _size; }
    // The space of a letter in its line: as wide as the letter, as high as the line.
    Rect BoxOf(const Letter& letter) const {
        return {letter.pen.x, letter.pen.y - _baseLine, letter.glyph->advance * letter.scale, _lineHeight};
    }

private:
    struct Sign;
    struct Line;
    static std::vector<Sign> ReadSigns(std::string_view text, const TextFormat& format);
    static std::vector<Line> BreakLines(std::span<Sign> signs, float scale, float width);
    static void Balance(std::span<Sign> signs, float scale, std::vector<Line>& lines);
    static float Widest(std::span<const Sign> signs, std::u32string_view ends);  // between letters in `ends`
    void Place(std::span<const Sign> signs, std::span<const Line> lines, float scale,
               const TextFormat& format);

    std::vector<Letter> _letters;
    Vector2 _size;
    float _lineHeight = 0;
    float _baseLine = 0;  // above the bottom of its line
};

// A text on the screen or in the world. `color` is the colour of its letters.
class TextView : public Drawable {
public:
    Color inkColor = INK;  // of the outline; only the title font has one

    const std::string& Text() const { return _text; }
    void SetText(std::string text);
    const TextFormat& Format() const { return _format; }
    void SetFormat(TextFormat format);
    Vector2 Size() const { return Layout().Size(); }
    // Shows only this many letters, for texts that appear letter by letter; -1 shows all.
    int shownLetters = -1;

    void Draw(DrawList& list) const override;
    Vector2 OwnSize(float width) override;
    void SetBox(const Rect& box) override;
    // False if the text is too large for its box, even after shrinking and wrapping.
    bool Fits() const;

    template <class F>
    void Fields(F& f) {
        f(_text, "text");
        f(color, "color");
        f(inkColor, "inkColor");
        f(_format.font, "font");
        f(_format.size, "size");
        f(_format.lineHeight, "lineHeight");
        f(_format.alignment, "alignment");
        f(_format.width, "width");
        f(_format.height, "height");
        f(_format.smallest, "smallest");
    }

    const TextLayout& Layout() const;

private:
    std::string _text;
    TextFormat _format;
    Vector2 _middle;                            // of the text, relative to the object
    mutable std::optional<TextLayout> _layout;  // made when it is first needed after a change
    // The size without a width, and for the last width asked for: layouts need both in every frame.
    std::array<std::optional<std::pair<float, Vector2>>, 2> _ownSizes;
};
