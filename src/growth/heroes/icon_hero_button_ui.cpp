#include "growth/heroes/icon_hero_button_ui.h"

#include "core/assets/load_sprite_service.h"
#include "growth/heroes/hero_service.h"
#include "windows/service/ui_service.h"

void IconHeroButtonUI::Created() {
    ShowHero();
    WorldMessenger::Listen<ChangeHeroMessage>(*this, &IconHeroButtonUI::ShowHero);
    infoBtn->onClick.Listen(*this, [this] { UIService::OpenModalAsync(modalStatOpen).Forget(); });
}

void IconHeroButtonUI::ShowHero() {
    heroIcon->sprite = LoadSpriteService::LoadHeroIcon(PlayerService::HeroService().GetHeroEquipped());
}
