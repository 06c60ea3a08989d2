#pragma once
#include "ui/button.h"
#include "ui/label.h"

// One line that the player writes. A tap on it gives it the keyboard, a tap elsewhere takes it away.
class TextField : public Button {
public:
    Part<UiRect> view;  // as much of the text as can be seen
    Part<Label> text;   // in it, from its left edge on
    Part<UiRect> cursor;
    OptionalPart<Object> hint;  // shows while nothing is written
    int longest = 0;            // letters; 0 takes any number

    Event<const std::string&> onValueChanged;
    Event<> onSubmit;  // the player pressed Enter

    const std::string& Text() const { return text->Text(); }
    std::optional<int> Number() const;  // none when something else is written
    void SetText(std::string written);
    bool HasFocus() const { return _hasFocus; }
    void SetFocus(bool hasFocus);

    void Bind() override;
    void Click(const PointerEvent& event) override;
    void Update(float seconds) override;
    void Disabled() override { SetFocus(false); }

    FIELDS_BEYOND(Button, view, text, cursor, hint, longest)

private:
    void Take(const InputEvent& event);
    void PressKey(const InputEvent& event);
    void Write(std::string_view letters);
    void Erase(size_t from, size_t end);
    void Change(std::string written, size_t cursorPlace);
    // The next or the last place between two letters.
    size_t Before(size_t place) const;
    size_t After(size_t place) const;
    float WidthTo(size_t place) const;
    void ShowCursor();

    size_t _place = 0;  // of the cursor, in bytes
    bool _hasFocus = false;
    double _blinkStart = 0;
};
