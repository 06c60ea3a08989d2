#pragma once
#include "base/messenger.h"
#include "ui/label.h"

// Shows the hero's power; nothing while there is none to speak of.
class PowerUI : public Component {
public:
    Part<Object> holder;
    Part<Label> powerTxt;

    void Created() override;

    FIELDS(holder, powerTxt)

private:
    void ShowPower();
};
