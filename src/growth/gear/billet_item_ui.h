#pragma once
#include "growth/gear/player_billet_collection.h"
#include "windows/buttons/base_button_ui.h"

// The cell of a stack of ingots.
class BilletItemUI : public Component {
public:
    Part<SpriteView> holder;
    Part<SpriteView> icon;
    Part<BaseButtonUI> button;
    Part<Label> amount;
    Part<Object> selected;
    Part<Object> dim;

    void Created() override;

    BilletItemUI& Init(const PlayerBillet& targetBillet);
    BilletItemUI& SetBilletAmount(std::string text);
    BilletItemUI& SetSelected(bool isShown);
    BilletItemUI& Hide(bool isShown);
    BilletItemUI& SetInteractable(bool value);
    BilletItemUI& SetClickedCallback(std::function<void()> callback);

    FIELDS(holder, icon, button, amount, selected, dim)

private:
    std::function<void()> _onClick;
};
