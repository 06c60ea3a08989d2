#include "game/windows/buttons/icon_hero_button_ui.h"

#include "game/core/load_sprite_service.h"
#include "game/player/feature_calls.h"
#include "game/windows/buttons/open_modal_button.h"

void IconHeroButtonUI::Created() {
    ShowHero();
    WorldMessenger::Sub<ChangeHeroMessage>(this, &IconHeroButtonUI::ShowHero).AddTo(_subscriptions);
    bool canShowStats = Single<FeatureCalls>().KnowsPlayerStats() && OpenModalButton::Exists(modalStatOpen);
    infoBtn->GetObject().SetActive(canShowStats);
    infoBtn->onClick.Listen(*this, [this] { OpenModalButton::Open(modalStatOpen); });
}

void IconHeroButtonUI::ShowHero() {
    heroIcon->sprite = LoadSpriteService::LoadHeroIcon(Single<FeatureCalls>().GetHeroEquipped());
}
