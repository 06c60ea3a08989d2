#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/dialog_data.h"

// Offers to revive a hero for gems.
class ModalReviveHero : public ModalView {
public:
    Part<SpriteView> heroIcon;
    Part<Label> gemCost;
    Part<BaseButtonUI> confirmBtn;

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

    FIELDS(heroIcon, gemCost, confirmBtn)

private:
    void Answer(bool isConfirmed);

    ReviveHeroData _data;
    bool _hasAnswered = false;
};
