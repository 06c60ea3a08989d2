#pragma once
#include "ui/button.h"

class ToggleGroup;

// A button that is on or off and changes with each tap.
class Toggle : public Button {
public:
    OptionalPart<Object> mark;  // shows while it is on

    Event<bool> onValueChanged;  // only if the value changes

    bool IsOn() const { return _isOn; }
    void SetIsOn(bool isOn);
    void Bind() override;

    template <class F>
    void Fields(F& f) {
        Button::Fields(f);
        f(mark, "mark");
        f(_isOn, "isOn");
    }

protected:
    void Press() override;
    virtual void Change(bool isOn);

private:
    ToggleGroup* _group = nullptr;
    bool _isOn = false;
};

// Keeps at most one of the toggles below it on: the last one that was switched on.
class ToggleGroup : public Component {
public:
    bool canBeOff = false;  // a tap on the toggle that is on switches it off

    Toggle* Chosen() const;

    FIELDS(canBeOff)

private:
    friend class Toggle;
    std::vector<Handle<Toggle>> _toggles;
};
