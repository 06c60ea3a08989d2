#include "modes/campaign/screen/modal_revive_hero.h"

#include "core/assets/load_sprite_service.h"
#include "windows/service/ui_service.h"

Task<> ModalReviveHero::Initialize(const Args& args) {
    confirmBtn->onClick.Listen(*this, [this] {
        Answer(true);
        UIService::CloseModal(GetObject());
    });
    const auto* data = args.Find<ReviveHeroData>(0);
    if (!data) co_return;
    _data = *data;
    heroIcon->sprite = LoadSpriteService::LoadHeroIcon(_data.heroId);
    gemCost->SetText(std::to_string(_data.gemCost));
}

void ModalReviveHero::DidPopExit(const Args&) { Answer(false); }

void ModalReviveHero::Answer(bool isConfirmed) {
    if (!std::exchange(_hasAnswered, true) && _data.onClick) _data.onClick(isConfirmed, _data.heroId);
}
