#include "growth/skills/sheet_skill_ui.h"

#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "core/text/stat_utils.h"
#include "economy/money/money_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/skills/skill_service.h"
#include "windows/service/ui_service.h"

namespace {

// Returns the colour of the disc under an icon, lighter than the icon itself.
Color DiscColor(StatType stat) {
    switch (stat) {
        case StatType::lucky:
        case StatType::poison_damage: return *Color::Parse("#B4E88C");
        case StatType::defense_buff: return *Color::Parse("#A9DBFF");
        case StatType::coins_gained: return *Color::Parse("#FFE07A");
        case StatType::health: return *Color::Parse("#FFC0D0");
        default: return *Color::Parse("#FFB0A4");
    }
}

}

// ---- a skill ----

void ButtonSkillUI::Created() {
    upgradeBtn->SetMoneyIcon(MoneyType::death_coin);
    upgradeBtn->onClick.Listen(*this, [this] { Upgrade(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::death_coin && _rank) ShowPrice();
    });
}

void ButtonSkillUI::FillData(const SkillConfigCsv& rank, std::function<void()> action) {
    _rank = &rank;
    _stat = rank.GetStatUpgradeBySkillSlotId(slot);
    _action = std::move(action);
    Show();
}

bool ButtonSkillUI::IsOpen() const {
    return _rank->playerRank == Skills().GetPlayerRank() && Skills().CanUpgradeSkillSlot(slot);
}

void ButtonSkillUI::Upgrade() {
    if (IsOpen() && Skills().UpgradeSkill(_stat, slot)) _action();
}

void ButtonSkillUI::Show() {
    bool isOpen = IsOpen();
    std::string level =
        isOpen ? std::to_string(Skills().GetSkillSlot(slot)) : Localized(LocalizeConstant::MAX);
    levelTxt->SetText(Localized(LocalizeConstant::LV_X, level));
    levelPlate->SetSprite(isOpen ? "ui/pill_violet" : "ui/pill_lime");
    holder->sprite = LoadSpriteService::LoadSprite(
        isOpen ? "holder_button_skill" : "holder_button_skill_complete", PathConstants::SKILL_ATLAS);
    disc->color = DiscColor(_stat);
    icon->sprite = LoadSpriteService::LoadSkillDetailIcon(_stat);
    nameTxt->SetText(Localized(ToText(_stat)));
    valueTxt->SetText(StatUtils::GetBonusText(_stat, Skills().GetStatUpPerLevel(_stat)));
    upgradeBtn->GetObject().SetActive(isOpen);
    doneObj->SetActive(!isOpen);
    glow->SetActive(isOpen);
    ShowPrice();
}

void ButtonSkillUI::ShowPrice() {
    bool isEnough =
        PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::death_coin, _rank->upgradeCost);
    upgradeBtn->SetData(std::to_string(_rank->upgradeCost), true, !isEnough);
}

// ---- the sheet ----

void SheetSkillUI::Created() {
    TabSheet::Created();
    _heroScale = hero->GetObject().Scale();
    statInfoBtn->onClick.Listen(*this,
                                [] { UIService::OpenModalAsync(ModalType::modal_skill_info).Forget(); });
    WorldMessenger::Listen<ExpUpdateMessage>(*this, [this] {
        for (auto& slot : slots) slot->Show();
    });
    WorldMessenger::Listen<RankUpCloseMessage>(*this, &SheetSkillUI::ReloadUI);
    WorldMessenger::Listen<ChangeHeroMessage>(*this, &SheetSkillUI::ShowHero);
}

void SheetSkillUI::WillEnter(const Args&) {
    enhanceEffect->Clear();
    ShowHero();
    ReloadUI();
    milestones->Init();
}

void SheetSkillUI::ReloadUI() {
    PlayerRank now = Skills().GetPlayerRank();
    rankIcon->sprite = LoadSpriteService::LoadRankSprite(now);
    rankTitle->SetText(EnumUtils::GetPlayerRankTextByRank(now));
    for (auto& slot : slots) {
        slot->FillData(Skills().GetSkillConfigByRank(now), [this] { enhanceEffect->Restart(); });
    }
}

void SheetSkillUI::ShowHero() {
    int heroId = PlayerService::HeroService().GetHeroEquipped();
    AssetLoaderService::LoadSkeletonDataAssetHero(heroId, *hero);
    constexpr std::array tallHeroes{104, 106};
    bool isTall = std::ranges::find(tallHeroes, heroId) != tallHeroes.end();
    hero->GetObject().SetScale(_heroScale * (isTall ? 1.29f / 1.47f : 1));
}
