#include "ui/text_field.h"

#include <charconv>

#include "engine/device.h"
#include "engine/frame_loop.h"

namespace {

bool BeginsLetter(char byte) { return (byte & 0xC0) != 0x80; }

size_t CountLetters(std::string_view text) { return std::ranges::count_if(text, BeginsLetter); }

}

void TextField::Bind() {
    Button::Bind();
    TextFormat format = text->Format();
    format.hasTags = false;
    text->SetFormat(format);
    Single<Input>().Listen(*this, [this](const InputEvent& event) { Take(event); });
}

std::optional<int> TextField::Number() const {
    int number = 0;
    const char* finish = Text().data() + Text().size();
    auto [end, error] = std::from_chars(Text().data(), finish, number);
    return error == std::errc() && end == finish ? std::optional(number) : std::nullopt;
}

void TextField::SetText(std::string written) {
    size_t end = written.size();
    Change(std::move(written), end);
}

void TextField::SetFocus(bool hasFocus) {
    if (hasFocus == _hasFocus) return;
    _hasFocus = hasFocus;
    Single<DeviceActions>().SetTextInput(hasFocus);
    ShowCursor();
}

void TextField::Click(const PointerEvent& event) {
    if (!IsInteractable()) return;
    float x = text->GetObject().World().Inverse().Apply(event.position).x;
    _place = 0;
    while (_place < Text().size() && (WidthTo(_place) + WidthTo(After(_place))) / 2 < x)
        _place = After(_place);
    SetFocus(true);
    ShowCursor();
    Button::Click(event);
}

void TextField::Take(const InputEvent& event) {
    using enum InputEvent::Kind;
    if (!_hasFocus) return;
    if (event.kind == Text) Write(event.text);
    if (event.kind == Key) PressKey(event);
    if (event.kind == PointerDown && Single<Touches>().FindTarget(event.position) != this) SetFocus(false);
}

void TextField::PressKey(const InputEvent& event) {
    using enum InputEvent::KeyCode;
    switch (event.key) {
        case Backspace: return Erase(Before(_place), _place);
        case Delete: return Erase(_place, After(_place));
        case Left: _place = Before(_place); break;
        case Right: _place = After(_place); break;
        case Home: _place = 0; break;
        case End: _place = Text().size(); break;
        case Paste: return Write(event.text);
        case Enter: return onSubmit.Raise();
        case Back: return SetFocus(false);
        default: return;
    }
    ShowCursor();
}

void TextField::Write(std::string_view letters) {
    std::string line;
    size_t room = longest > 0 ? longest - std::min<size_t>(CountLetters(Text()), longest) : letters.size();
    for (char byte : letters) {
        if (BeginsLetter(byte) && static_cast<unsigned char>(byte) < ' ')
            continue;  // skips line breaks and the like
        if (BeginsLetter(byte) && room-- == 0) break;
        line += byte;
    }
    if (line.empty()) return;
    std::string written = Text();
    written.insert(_place, line);
    Change(std::move(written), _place + line.size());
}

void TextField::Erase(size_t from, size_t end) {
    if (from == end) return;
    std::string written = Text();
    written.erase(from, end - from);
    Change(std::move(written), from);
}

void TextField::Change(std::string written, size_t cursorPlace) {
    bool isNew = written != Text();
    text->SetText(std::move(written));
    _place = cursorPlace;
    ShowCursor();
    if (isNew) onValueChanged.Raise(Text());
}

size_t TextField::Before(size_t place) const {
    while (place > 0 && !BeginsLetter(Text()[--place])) {
    }
    return place;
}

size_t TextField::After(size_t place) const {
    while (place < Text().size() && ++place < Text().size() && !BeginsLetter(Text()[place])) {
    }
    return place;
}

float TextField::WidthTo(size_t place) const {
    TextFormat format = text->Format();
    format.width = format.height = 0;
    return TextLayout(std::string_view(Text()).substr(0, place), format).Size().x;
}

// Places the cursor. A long text moves, so that the cursor stays in view.
void TextField::ShowCursor() {
    float at = WidthTo(_place), room = view->Width() - cursor->size.x;
    float& start = text->GetObject().Find<UiRect>()->position.x;
    if (room > 0) {
        start = std::clamp(start, -at, room - at);
        start = std::clamp(start, std::min(room - WidthTo(Text().size()), 0.0f), 0.0f);
    }
    cursor->position.x = start + at;
    cursor->GetObject().SetActive(_hasFocus);
    if (hint) hint->SetActive(Text().empty());
    _blinkStart = Single<FrameLoop>().RealTime();
}

void TextField::Update(float) {
    if (!_hasFocus) return;
    constexpr double blink = 0.5;
    double shown = std::fmod(Single<FrameLoop>().RealTime() - _blinkStart, 2 * blink);
    cursor->GetObject().SetActive(shown < blink);
}
