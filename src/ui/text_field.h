#pragma once
#include "ui/button.h"
#include "ui/label.h"

// One line of text that players can edit. A tap on it opens the keyboard, a tap elsewhere closes it.
class TextField : public Button {
public:
    Part<UiRect> view;  // the visible part of the text
    Part<Label> text;   // inside `view`, from its left edge on
    Part<UiRect> cursor;
    OptionalPart<Object> hint;  // shows while the text is empty
    int longest = 0;            // most letters; 0 allows any number

    Event<const std::string&> onValueChanged;
    Event<> onSubmit;  // the player pressed Enter

    const std::string& Text() const { return text->Text(); }
    std::optional<int> Number() const;  // nothing if the text is not a whole number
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
    // The previous and the next position between two letters.
    size_t Before(size_t place) const;
    size_t After(size_t place) const;
    float WidthTo(size_t place) const;
    void ShowCursor();

    size_t _place = 0;  // of the cursor, in bytes
    bool _hasFocus = false;
    double _blinkStart = 0;
};
