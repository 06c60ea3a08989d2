#include "growth/pets/windows/pet_preview_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/color_utils.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/rewards/preview_service.h"
#include "player/tracking/firebase_tracker.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

// ---- traits ----

void PetSpiritItemUI::Created() {
    viewBtn->onClick.Listen(*this, [this] { OnClick(); });
}

void PetSpiritItemUI::InitView(const PlayerPetTrait* trait, bool isSlotUnlocked) {
    constexpr float emptyScale = 0.7f;
    _trait = trait && trait->StatId != 0 ? std::optional(*trait) : std::nullopt;
    _isSlotUnlocked = isSlotUnlocked;
    lockObj->SetActive(!_trait && !isSlotUnlocked);
    icon->GetObject().SetActive(_trait || isSlotUnlocked);
    icon->GetObject().SetScale(_trait ? 1 : emptyScale);
    valueTxt->GetObject().SetActive(_trait.has_value());
    imgBg->sprite = LoadSpriteService::LoadHolderRarity(_trait ? _trait->TraitRarity : GearRarity::common);
    if (_trait) {
        const PetConfigData& config = PlayerService::PetService().Config();
        icon->sprite = LoadSpriteService::LoadPetTraitStatIcon(
            config.petBuildStatsMaxConfig.Get(_trait->StatId).GetStatKey());
        valueTxt->SetText(UtilityGame::ToStatString(_trait->StatValue));
    } else {
        icon->sprite = LoadSpriteService::LoadTraitRarityIcon(TraitRarity::none);
    }
}

void PetSpiritItemUI::OnClick() const {
    const UiRect& place = *imgBg->GetObject().Find<UiRect>();
    if (!_trait) {
        return UIService::ShowToastNotification(PetService::NoTraitDescription(slotId, _isSlotUnlocked),
                                                &place);
    }
    const PetService& pets = PlayerService::PetService();
    std::string key = pets.Config().petBuildStatsMaxConfig.Get(_trait->StatId).GetStatKey();
    PreviewService::ShowPreview(Localized(key), pets.GetTraitDescription(*_trait), icon->sprite, place,
                                GearUtils::GetResourceRarityByGearRarity(_trait->TraitRarity));
}

// ---- the next bonus ----

void PetUpgradeEffectUI::UpdateUI(int petId) {
    constexpr int stretch = 20;
    const PetService& pets = PlayerService::PetService();
    int level = pets.GetPetLevel(petId);
    bool isMax = level >= PetConstant::PET_MAX_LEVEL;
    int start = isMax ? PetConstant::PET_MAX_LEVEL - stretch : level / stretch * stretch;
    int step = nodes.size() > 1 ? stretch / (static_cast<int>(nodes.size()) - 1) : 0;
    for (int node = start; const auto& item : nodes) {
        item->SetText(node);
        item->Visit(level >= node);
        node += step;
    }
    slider->SetValue(isMax ? 1 : static_cast<float>(level % stretch) / stretch);
    effectBonusTxt->SetText(pets.GetNextUpgradeEffectDescription(petId, level));
}

// ---- the whole preview ----

void PetPreviewUI::Created() {
    auto open = [this](ModalType window) {
        return [this, window] {
            UIService::OpenModalAsync(window, Args(_currentPetId), {.modalLayer = UiConstant::ModalPreview})
                .Forget();
        };
    };
    btnSkillInfo->onClick.Listen(*this, open(ModalType::modal_pet_battle_skill));
    btnUpgradeEffectInfo->onClick.Listen(*this, open(ModalType::modal_pet_upgrade_effect));
    if (btnBuild) {
        btnBuild->onClick.Listen(*this, [this] {
            UIService::OpenModalAsync(ModalType::modal_pet_build, Args(_currentPetId)).Forget();
            FirebaseTracker::LogButtonClick(ButtonCategory::PET, ButtonName::PET_BUILD);
        });
    }
    goBuildGroup->SetActive(PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::pet_build));
    WorldMessenger::Listen<UnlockNewFeatureMessage>(*this, [this](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType == FeatureType::pet_build) goBuildGroup->SetActive(true);
    });
    WorldMessenger::Listen<UpdateTraitMessage>(*this, [this](const UpdateTraitMessage& message) {
        if (message.petId == _currentPetId) UpdateTraits();
    });
}

void PetPreviewUI::InitView(int petId) {
    _currentPetId = petId;
    petName->SetText(PlayerService::PetService().GetPetName(petId));
    petShowcase->ShowPet(petId);
    UpdateTraits();
    UpdateLevel();
    UpdateRarity();
    UpdateSkillDescription();
}

void PetPreviewUI::UpdateTraits() {
    PlayerPet::Traits traits = PlayerService::PetService().GetShowTraits(_currentPetId, false);
    for (const auto& item : petSpiritItemUis) {
        item->InitView(traits.Find(item->slotId), PetService::HasOpenTraitSlot(item->slotId));
    }
}

void PetPreviewUI::UpdateLevel() {
    const PetService& pets = PlayerService::PetService();
    int level = std::max(pets.GetPetLevel(_currentPetId), PetConstant::PET_LEVEL_DEFAULT);
    petLevelTxt->SetText(Localized(LocalizeConstant::LV_X, level));
    if (const PetStatsDataCsv* data = pets.Config().GetPetStatsDataCsv(_currentPetId)) {
        Stats stats = data->GetPetStats(level), next = data->GetPetStats(level + 1);
        auto show = [&](StatType stat, Label& now, Label& gain) {
            float value = stats.GetStat(stat);
            now.SetText(fmt::format("{:.2f}%", value * 100));
            gain.SetText(level < PetConstant::PET_MAX_LEVEL
                             ? fmt::format("+{:.2f}%", (next.GetStat(stat) - value) * 100)
                             : "");
        };
        show(StatType::attack, *attackTxt, *nextAttackTxt);
        show(StatType::health, *healthTxt, *nextHealthTxt);
    }
    petUpgradeEffectUI->UpdateUI(_currentPetId);
}

void PetPreviewUI::UpdateRarity() {
    GearRarity rarity = PlayerService::PetService().GetPetRarity(_currentPetId);
    Color color = RarityColorHelper::GetLightColor(rarity);
    petShowcase->ShowRarity(rarity);
    petRarity->SetText(Localized(ToText(rarity)));
    petRarity->color = color;
    imgBgName->sprite = LoadSpriteService::LoadPetBgNameRarity(rarity);
    for (const auto& diamond : imgDecorDiamonds) diamond->color = color;
    for (const auto& line : imgDecorLines) line->sprite = LoadSpriteService::LoadPetLineDecorRarity(rarity);
}

void PetPreviewUI::UpdateSkillDescription() {
    const PetService& pets = PlayerService::PetService();
    int skill = pets.GetLevelSkillPet(pets.GetPetLevel(_currentPetId), pets.GetPetRarity(_currentPetId));
    skillDescriptionTxt->SetText(pets.GetSkillDescription(_currentPetId, skill));
}

Task<> ModalPetPreview::Initialize(const Args& args) {
    auto [petId] = args.Read<int>();
    petPreview->InitView(petId);
    imgTitle->sprite =
        LoadSpriteService::LoadTitlePopupRarity(PlayerService::PetService().GetPetRarity(petId));
    co_return;
}
