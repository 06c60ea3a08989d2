#pragma once
#include "engine/text.h"

// Font and size of a text. Layouts name one of these and never a number.
#define TEXT_STYLES(X) \
    X(title, 0) \
    X(mainButton, 1) \
    X(button, 2) \
    X(heading, 3) \
    X(number, 4) \
    X(label, 5) \
    X(sentence, 6)
DEFINE_ENUM(TextStyle, TEXT_STYLES)

// What a colour is for. `usual` is dark for sentences, which mostly stand on cream, and light for the rest.
#define COLOR_ROLES(X) \
    X(usual, 0) \
    X(light, 1) \
    X(dark, 2) \
    X(locked, 3) \
    X(up, 4) \
    X(down, 5) \
    X(accent, 6) \
    X(countdown, 7)
DEFINE_ENUM(ColorRole, COLOR_ROLES)
Color ColorOf(ColorRole role);

// Finds the text for a key in the player's language. The game provides a class that does so.
class TextSource {
public:
    virtual ~TextSource() = default;
    virtual std::string Find(const std::string& key) const { return key; }
};

// A text in a window: `text` itself, or the text for `key` in the player's language.
class Label : public TextView {
public:
    void SetRole(ColorRole role) { color = ColorOf(role); }
    void Bind() override;
    // Looks the key up again: the texts may have been loaded or the language changed in the meantime.
    void Enabled() override;

    template <class F>
    void Fields(F& f) {
        f(_given, "text");
        f(_key, "key");
        f(_style, "style");
        f(_role, "color");
        f(_alignment, "alignment");
        f(_scale, "scale");
    }

private:
    std::string _given;
    std::string _key;
    std::string _found;  // the text for the key; a text that has replaced it stays
    TextStyle _style = TextStyle::label;
    ColorRole _role = ColorRole::usual;
    TextAlignment _alignment = TextAlignment::center;
    float _scale = 1;  // factor for the style's size, for texts that must be a little larger or smaller
};
