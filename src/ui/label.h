#pragma once
#include "engine/text.h"

// Sizes and letters of texts; layouts name one of these and never a number.
#define TEXT_STYLES(X) \
    X(title, 0) \
    X(mainButton, 1) \
    X(button, 2) \
    X(heading, 3) \
    X(number, 4) \
    X(label, 5) \
    X(sentence, 6)
DEFINE_ENUM(TextStyle, TEXT_STYLES)

// What a colour is for. `usual` is dark for sentences, which mostly stand on cream, and light for all others.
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

// The texts of the player's language, by key; the game provides them.
class TextSource {
public:
    virtual ~TextSource() = default;
    virtual std::string Find(const std::string& key) const { return key; }
};

// A text in a window. It stands for itself, or for a key that the player's language has a text for.
class Label : public TextView {
public:
    void SetRole(ColorRole role) { color = ColorOf(role); }
    void Bind() override;
    // Looks the key up again: it may be older than the texts, or than the choice of another language.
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
    std::string _found;  // for the key; replaced texts are left alone
    TextStyle _style = TextStyle::label;
    ColorRole _role = ColorRole::usual;
    TextAlignment _alignment = TextAlignment::center;
    float _scale = 1;  // of the style's size, where a text has to be a little larger or smaller
};
