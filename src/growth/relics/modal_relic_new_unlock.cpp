#include "growth/relics/modal_relic_new_unlock.h"

#include "growth/relics/relic_looks.h"
#include "windows/service/ui_service.h"

void ModalRelicNewUnlock::Created() {
    equipBtn->onClick.Listen(*this, [this] { EquipTutorial().Forget(); });
}

Task<> ModalRelicNewUnlock::Initialize(const Args& args) {
    std::tie(_relicId, _relicType) = args.Read<int, RelicType>();
    const RelicService& relics = PlayerService::RelicService();
    RelicLooks::Show(*relicIcon, _relicType, _relicId);
    relicName->SetText(RelicLooks::Name(_relicId));
    relicOwnedEffect->SetText(relics.GetOwnedEffect(_relicId).GetShortDescription());
    relicEquippedEffect->SetText(relics.GetEquippedEffect(_relicId).GetShortDescription());
    AudioUtils::PlayUISound(AudioClipName::show_rewards).Forget();
    co_return;
}

Task<> ModalRelicNewUnlock::EquipTutorial() {
    PlayerService::RelicService().EquipRelic(_relicType, _relicId);
    co_await UIService::CloseModalAsync();
}
