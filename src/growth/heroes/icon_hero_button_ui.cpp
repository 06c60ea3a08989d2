#include "growth/heroes/icon_hero_button_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

void IconHeroButtonUI::Created() {
    ShowHero();
    WorldMessenger::Listen<ChangeHeroMessage>(*this, &IconHeroButtonUI::ShowHero);
    infoSign->SetActive(CanShowStats());
    infoBtn->onClick.Listen(*this, [this] { ShowStats(); });
}

bool IconHeroButtonUI::CanShowStats() const {
    return Single<FeatureCalls>().KnowsPlayerStats() && UIService::Exists(modalStatOpen);
}

void IconHeroButtonUI::ShowStats() const {
    if (CanShowStats()) {
        UIService::OpenModalAsync(modalStatOpen).Forget();
    } else {
        UIService::ShowToastNotification(Localized("coming_soon"), infoBtn->GetObject().Find<UiRect>());
    }
}

void IconHeroButtonUI::ShowHero() {
    heroIcon->sprite = LoadSpriteService::LoadHeroIcon(Single<FeatureCalls>().GetHeroEquipped());
}
