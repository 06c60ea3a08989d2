#include "ui/label.h"

Color ColorOf(ColorRole role) {
    switch (role) {
        case ColorRole::dark: return *Color::Parse("#5A3720");
        case ColorRole::locked: return *Color::Parse("#A892C4");
        case ColorRole::up:
        case ColorRole::countdown: return *Color::Parse("#BDFF8C");
        case ColorRole::down: return *Color::Parse("#FF7B7B");
        case ColorRole::accent: return *Color::Parse("#FFE36B");
        case ColorRole::usual:
        case ColorRole::light: break;
    }
    return {};
}

namespace {

float SizeOf(TextStyle style) {
    switch (style) {
        case TextStyle::title: return 72;
        case TextStyle::mainButton: return 84;
        case TextStyle::button: return 52;
        case TextStyle::heading: return 50;
        case TextStyle::number: return 40;
        case TextStyle::label: return 28;
        case TextStyle::sentence: return 38;
    }
    return 40;
}

}

void Label::Bind() {
    bool isSentence = _style == TextStyle::sentence;
    TextFormat format = Format();
    format.font = isSentence ? "body" : "title";
    format.size = SizeOf(_style) * _scale;
    format.lineHeight = isSentence ? 1.3f : 1.15f;
    format.smallest = isSentence ? 1 : 0.75f;  // sentences wrap at once
    format.alignment = _alignment;
    SetFormat(format);
    SetRole(_role == ColorRole::usual && isSentence ? ColorRole::dark : _role);
    if (!_key.empty()) _found = Single<TextSource>().Find(_key);
    SetText(_key.empty() ? _given : _found);
}

void Label::Enabled() {
    TextView::Enabled();
    if (_key.empty() || Text() != _found) return;
    _found = Single<TextSource>().Find(_key);
    SetText(_found);
}
