#include "growth/skills/sheet_skill_ui.h"

#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "core/text/stat_utils.h"
#include "economy/money/money_service.h"
#include "growth/skills/skill_service.h"
#include "words/feature_calls.h"

namespace {

SkillService& Skills() { return PlayerService::SkillService(); }

}

// ---- a skill ----

void ButtonSkillUI::Created() {
    upgradeBtn->SetMoneyIcon(MoneyType::death_coin);
    upgradeBtn->onClick.Listen(*this, [this] { Upgrade(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::death_coin && _rank) ShowPrice();
    });
}

void ButtonSkillUI::FillData(const SkillConfigCsv& rank) {
    _rank = &rank;
    _stat = rank.GetStatUpgradeBySkillSlotId(slot);
    Show();
}

bool ButtonSkillUI::IsOpen() const {
    return _rank->playerRank == Skills().GetPlayerRank() && Skills().CanUpgradeSkillSlot(slot);
}

void ButtonSkillUI::Upgrade() {
    if (IsOpen()) Skills().UpgradeSkill(_stat, slot);
}

void ButtonSkillUI::Show() {
    bool isOpen = IsOpen();
    std::string level =
        isOpen ? std::to_string(Skills().GetSkillSlot(slot)) : Localized(LocalizeConstant::MAX);
    levelTxt->SetText(Localized(LocalizeConstant::LV_X, level));
    holder->sprite = LoadSpriteService::LoadSprite(
        isOpen ? "holder_button_skill" : "holder_button_skill_complete", PathConstants::SKILL_ATLAS);
    icon->sprite = LoadSpriteService::LoadSkillDetailIcon(_stat);
    nameTxt->SetText(Localized(ToText(_stat)));
    valueTxt->SetText(StatUtils::GetBonusText(_stat, Skills().GetStatUpPerLevel(_stat)));
    upgradeBtn->GetObject().SetActive(isOpen);
    doneObj->SetActive(!isOpen);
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
    WorldMessenger::Listen<ExpUpdateMessage>(*this, &SheetSkillUI::OnUpgraded);
    WorldMessenger::Listen<RankUpCloseMessage>(*this, &SheetSkillUI::ReloadUI);
    WorldMessenger::Listen<ChangeHeroMessage>(*this, &SheetSkillUI::ShowHero);
}

void SheetSkillUI::WillEnter(const Args&) {
    ShowHero();
    ReloadUI();
}

void SheetSkillUI::ReloadUI() {
    PlayerRank rank = Skills().GetPlayerRank();
    rankIcon->sprite = LoadSpriteService::LoadRankSprite(rank);
    rankTitle->SetText(EnumUtils::GetPlayerRankTextByRank(rank));
    for (auto& slot : slots) slot->FillData(Skills().GetSkillConfigByRank(rank));
    ShowExp();
}

void SheetSkillUI::OnUpgraded() {
    for (auto& slot : slots) slot->Show();
    ShowExp();
}

void SheetSkillUI::ShowExp() {
    int next = Skills().ConvertRawSkillMilestone(Skills().GetRawSkillMilestone());
    expTxt->SetText(fmt::format("{}/{}", Skills().GetSkillExp(), next));
}

void SheetSkillUI::ShowHero() {
    AssetLoaderService::LoadSkeletonDataAssetHero(Single<FeatureCalls>().GetHeroEquipped(), *hero);
}
