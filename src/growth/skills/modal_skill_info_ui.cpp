#include "growth/skills/modal_skill_info_ui.h"

#include "battle/weapons/weapon_service.h"
#include "core/assets/load_sprite_service.h"
#include "growth/skills/skill_service.h"
#include "words/feature_calls.h"

void SkillInfoItem::FillData(const MilestoneInfo& milestone) {
    rank->GetObject().SetActive(milestone.isRank);
    if (milestone.isRank) rank->FillData(milestone.rank);
    bool isWeapon = milestone.weaponId > 0;
    skill->SetActive(!isWeapon);
    weapon->GetObject().SetActive(isWeapon);
    if (isWeapon) {
        ShowWeapon(milestone.weaponId);
    } else {
        skillIcon->sprite = LoadSpriteService::LoadSkillDetailIcon(milestone.skillId);
        skillTxt->SetText(EnumUtils::GetSkillDetailText(milestone.skillId));
    }
    ShowExp(Skills().ConvertRawSkillMilestone(milestone.milestoneId));
}

void SkillInfoItem::ShowWeapon(int weaponId) {
    weapon->FillData(weaponId);
    RarityEnum rarity = Single<WeaponService>().GetWeaponConfig(weaponId).weaponRarity;
    weaponHolder->sprite = LoadSpriteService::LoadHolderRarity(rarity);
    bool isOpen = Single<FeatureCalls>().IsItemUnlock(weaponId);
    lockObj->SetActive(!isOpen);
    doneObj->SetActive(isOpen);
}

void SkillInfoItem::ShowExp(int threshold) {
    int exp = Skills().GetSkillExp(), stretch = Skills().GetUpgradePerStat();
    expTxt->SetText(std::to_string(threshold));
    expTxt->SetRole(threshold <= exp ? reachedColor : openColor);
    way->SetValue(static_cast<float>(exp - threshold + stretch) / static_cast<float>(stretch));
}

void RankTitleUI::Created() {
    title->FillData(rank);
    if (rank > Skills().GetPlayerRank()) title->nameTxt->SetRole(disabledColor);
}

Task<> ModalSkillInfoUI::Initialize(const Args&) {
    constexpr int above = 4;  // rows above the milestone that was reached last
    ladder->SetDelegate(*this);
    ladder->Reload();
    ladder->JumpToDataIndex(std::max(GetNumberOfCells() - Skills().GetRawSkillMilestone() - above, 0), 0);
    co_return;
}

int ModalSkillInfoUI::GetNumberOfCells() const {
    return static_cast<int>(Skills().GetSkillMilestones().size());
}

void ModalSkillInfoUI::GetCellView(Object& row, int dataIndex) {
    row.Find<SkillInfoItem>()->FillData(MilestoneInfo(GetNumberOfCells() - 1 - dataIndex));
}
