#include "growth/gear/sheet_equipment.h"

#include "core/text/utility_game.h"
#include "growth/power/effect_service.h"
#include "growth/power/player_stat_service.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/service/ui_service.h"

Task<> SheetEquipment::Initialize(const Args& args) {
    WorldMessenger::Listen<ReloadPassiveEffect>(*this, &SheetEquipment::ShowBuffs);
    btnOpenPet->GetObject().SetActive(UIService::Exists(ModalType::modal_pet));
    btnOpenPet->onClick.Listen(*this, [] {
        UIService::OpenModalAsync(ModalType::modal_pet, Args(SheetType::sheet_pet_list)).Forget();
        FirebaseTracker::LogButtonClick("equipment", "pet");
    });
    btnOpenRelic->GetObject().SetActive(UIService::Exists(ModalType::modal_relic));
    btnOpenRelic->onClick.Listen(*this, [] { UIService::OpenModalAsync(ModalType::modal_relic).Forget(); });
    int sheet = co_await sheetContainer->Register(ToText(SheetType::sheet_gear));
    co_await sheetContainer->Show(sheet, args, false);
}

void SheetEquipment::WillEnter(const Args& args) {
    ShowBuffs();
    if (std::exchange(_isInitialized, true)) sheetContainer->EnterAgain(args).Forget();
}

void SheetEquipment::ShowBuffs() {
    const PlayerStatService& stats = PlayerService::PlayerStatService();
    Count(_attack, UtilityGame::ToInt(stats.GetPlayerStat(StatType::attack) * 100), *attackBuff, "%");
    Count(_health, UtilityGame::ToInt(stats.GetPlayerStat(StatType::health)), *heathBuff, "");
}

void SheetEquipment::Count(Buff& buff, int value, Label& label, std::string_view unit) {
    constexpr float duration = 0.5f;
    int before = std::exchange(buff.shown, value);
    if (before == value) return;
    buff.tween.Kill();
    buff.tween = TweenValue(Life(), static_cast<float>(before), static_cast<float>(value), duration,
                            [&label, unit](float number) {
                                label.SetText(fmt::format("{}{}", UtilityGame::ToInt(number), unit));
                            });
}
