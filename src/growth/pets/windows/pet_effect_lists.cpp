#include "growth/pets/windows/pet_effect_lists.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"

void PetEffectItem::InitView(int levelRequire, std::string description, bool isLock) {
    txtLevel->SetText(Localized(LocalizeConstant::LV_X, levelRequire));
    txtDes->SetText(std::move(description));
    constexpr float faint = 0.6f;
    txtDes->color.a = isLock ? faint : 1;
    txtLevelUnlock->SetText(Localized("unlock_at_lv_pet", levelRequire));
    txtLevelUnlock->GetObject().SetActive(isLock);
    goLock->SetActive(isLock);
}

Task<> ModalPetEffects::Initialize(const Args& args) {
    std::tie(_petId) = args.Read<int>();
    GearRarity rarity = PlayerService::PetService().GetPetRarity(_petId);
    imgBorder->sprite = LoadSpriteService::LoadHolderRarity(rarity);
    imgAvatar->sprite = LoadSpriteService::LoadPetIcon(_petId);
    _itemsData = LoadItems(rarity);
    recyclingList->SetDelegate(*this);
    recyclingList->Reload();
    auto reached = std::ranges::count_if(_itemsData, [this](const auto& row) { return IsReached(row); });
    recyclingList->JumpToDataIndex(std::max(static_cast<int>(reached) - 2, 0), 0);
    co_return;
}

bool ModalPetEffects::IsReached(const PetEffectCsv& row) const {
    return row.levelRequire <= std::max(PlayerService::PetService().GetPetLevel(_petId), 1);
}

std::vector<PetEffectCsv> ModalPetBattleSkill::LoadItems(GearRarity rarity) const {
    std::vector<PetEffectCsv> rows = PlayerService::PetService().GetPetEffectLevelUpSkillPet(rarity);
    rows.insert(rows.begin(), {.levelRequire = PetConstant::PET_LEVEL_DEFAULT});
    return rows;
}

void ModalPetBattleSkill::GetCellView(Object& row, int dataIndex) {
    const PetEffectCsv& item = _itemsData[static_cast<size_t>(dataIndex)];
    row.Find<PetEffectItem>()->InitView(
        item.levelRequire, PlayerService::PetService().GetSkillDescription(_petId, dataIndex + 1),
        !IsReached(item));
}

std::vector<PetEffectCsv> ModalPetUpgradeEffect::LoadItems(GearRarity rarity) const {
    return PlayerService::PetService().Config().petsEffectConfig.Get(rarity).petEffects;
}

void ModalPetUpgradeEffect::GetCellView(Object& row, int dataIndex) {
    const PetEffectCsv& item = _itemsData[static_cast<size_t>(dataIndex)];
    auto [name, value] =
        PetService::DescribeLevelEffect(item.effectType, item.effectTargetId, item.effectValue);
    row.Find<PetEffectItem>()->InitView(item.levelRequire, fmt::format("{} + {}", name, value),
                                        !IsReached(item));
}
