#pragma once
#include "base/messenger.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// The icon of the equipped hero. A tap shows the hero's stats.
class IconHeroButtonUI : public Component {
public:
    Part<SpriteView> heroIcon;
    Part<BaseButtonUI> infoBtn;
    ModalType modalStatOpen = ModalType::modal_stat;

    void Created() override;

    FIELDS(heroIcon, infoBtn, modalStatOpen)

private:
    void ShowHero();
};
