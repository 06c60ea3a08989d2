#pragma once
#include "base/messenger.h"
#include "ui/label.h"

// Shows the hero's power. Hidden if the power is 0.
class PowerUI : public Component {
public:
    Part<Object> holder;
    Part<Label> powerTxt;

    void Created() override;

    FIELDS(holder, powerTxt)

private:
    void ShowPower();
};
