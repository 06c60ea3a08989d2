#include "growth/pets/windows/modal_pet_build.h"

#include "base/busy.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/color_utils.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/money/money_service.h"
#include "windows/service/ui_service.h"

// ---- a trait ----

void PetTraitItemUI::Created() {
    btnInteractItem->onClick.Listen(*this, [this] { LockUnlockTrait(); });
}

void PetTraitItemUI::Init(int petId, const PlayerPetTrait* trait, bool canLock) {
    _petId = petId;
    _canLock = canLock;
    bool isOpen = PetService::HasOpenTraitSlot(slotId);
    _currentTrait = isOpen && trait && trait->StatId != 0 ? std::optional(*trait) : std::nullopt;
    goLock->SetActive(!_currentTrait);
    goUnlock->SetActive(_currentTrait.has_value());
    goLocked->SetActive(!isOpen);
    if (_currentTrait) return UpdateItem();
    txtUnlockLevel->SetText(PetService::NoTraitDescription(slotId, isOpen));
}

void PetTraitItemUI::UpdateItem() {
    const PetService& pets = PlayerService::PetService();
    const PlayerPetTrait& trait = *_currentTrait;
    imgRarity->sprite =
        LoadSpriteService::LoadTraitRarityIcon(GearUtils::GetTraitRarityByGearRarity(trait.TraitRarity));
    imgBgRarity->sprite = LoadSpriteService::LoadPetTraitItemRarity(trait.TraitRarity);
    imgTraitIcon->sprite = LoadSpriteService::LoadPetTraitStatIcon(
        pets.Config().petBuildStatsMaxConfig.Get(trait.StatId).GetStatKey());
    txtSkillDes->SetText(pets.GetTraitDescription(trait));
    UpdateLockTraitStatus();
}

void PetTraitItemUI::UpdateLockTraitStatus() {
    goNew->SetActive(_currentTrait->IsNew);
    imgLock->GetObject().SetActive(!_currentTrait->IsNew);
    imgLock->SetSprite(_currentTrait->IsTraitLocked ? "icons/locked" : "icons/unlocked");
}

void PetTraitItemUI::LockUnlockTrait() {
    PetService& pets = PlayerService::PetService();
    const UiRect* place = btnInteractItem->GetObject().Find<UiRect>();
    if (!_currentTrait) return UIService::ShowToastNotification(txtUnlockLevel->Text(), place);
    if (_currentTrait->IsNew || !_canLock) return;
    if (!_currentTrait->IsTraitLocked && !pets.CanLockTrait(_petId)) {
        return UIService::ShowToastNotification(Localized("at_least_one_trait_unlocked"), place);
    }
    _currentTrait->IsTraitLocked = !_currentTrait->IsTraitLocked;
    UpdateLockTraitStatus();
    pets.LockUnlockTrait(_petId, slotId);
}

// ---- the window ----

Task<> ModalPetBuild::Initialize(const Args& args) {
    auto [petId] = args.Read<int>();
    if (!PlayerService::PetService().IsHasPet(petId))
        throw std::invalid_argument("only owned pets have traits");
    ListenToButtons();
    InitPetBuild(petId);
    UpdateBuildProgress(false);
    WorldMessenger::Listen<LockUnlockTraitMessage>(*this, [this] { UpdateBuildCost(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::spirit_stone || change.Type == MoneyType::ever_stone) UpdateBuildCost();
    });
    co_return;
}

void ModalPetBuild::ListenToButtons() {
    const PetService& pets = PlayerService::PetService();
    btnNextPet->onClick.Listen(*this, [&, this] { InitPetBuild(pets.GetPetWithSmallerId(_petId)); });
    btnPreviousPet->onClick.Listen(*this, [&, this] { InitPetBuild(pets.GetPetWithLargerId(_petId)); });
    btnBuildInfo->onClick.Listen(
        *this, [] { UIService::OpenModalAsync(ModalType::modal_pet_build_rate_info).Forget(); });
    btnReRoll->onClick.Listen(*this, [this] {
        if (!_isRolling) ReRoll().Forget();
    });
    btnConfirm->onClick.Listen(*this, [this] { Confirm(); });
    btnShowStats->onClick.Listen(*this, [this] {
        _isShowingNewTrait = !_isShowingNewTrait;
        UpdateTrait();
        UpdateShowStats();
    });
}

void ModalPetBuild::InitPetBuild(int petId) {
    if (petId == PetConstant::PET_NONE) return;
    InitPetTrait(petId);
    InitPetUI();
}

void ModalPetBuild::InitPetTrait(int petId) {
    const PetService& pets = PlayerService::PetService();
    _petId = petId;
    _hasNewTrait = _isShowingNewTrait = pets.HasNewTrait(petId);
    UpdateTrait();
    UpdateShowStats();
    UpdateBuildCost();
    btnPreviousPet->GetObject().SetActive(pets.GetPetWithLargerId(petId) != PetConstant::PET_NONE);
    btnNextPet->GetObject().SetActive(pets.GetPetWithSmallerId(petId) != PetConstant::PET_NONE);
}

void ModalPetBuild::InitPetUI() {
    const PetService& pets = PlayerService::PetService();
    GearRarity rarity = pets.GetPetRarity(_petId);
    Color color = RarityColorHelper::GetLightColor(rarity);
    imgRarityTitle->sprite = LoadSpriteService::LoadTitlePopupRarity(rarity);
    for (const auto& diamond : imgDiamonds) diamond->color = color;
    petShowCase->ShowPet(_petId);
    petShowCase->ShowRarity(rarity);
    txtPetName->SetText(pets.GetPetName(_petId));
    txtPetRarity->SetText(Localized(ToText(rarity)));
    txtPetRarity->color = color;
}

void ModalPetBuild::UpdateTrait() {
    UpdatePower();
    PlayerPet::Traits traits = PlayerService::PetService().GetShowTraits(_petId, _isShowingNewTrait);
    for (const auto& item : petTraitItemUis) {
        item->Init(_petId, traits.Find(item->slotId), !_isShowingNewTrait);
    }
}

// Traits only count for equipped pets.
void ModalPetBuild::UpdatePower() const {
    const PetService& pets = PlayerService::PetService();
    bool isShown = _isShowingNewTrait && pets.IsEquipped(_petId);
    txtAddPower->GetObject().SetActive(isShown);
    if (!isShown) return;
    float change = pets.GetPowerChangeFromTrait(_petId);
    txtAddPower->SetText(fmt::format("<color={}>{}{}</color>",
                                     ColorUtils::GetHexColor(change < 0 ? ColorType::RED : ColorType::GREEN),
                                     change < 0 ? '-' : '+', UtilityGame::ToSuffixString(std::abs(change))));
}

void ModalPetBuild::UpdateShowStats() const {
    btnShowStats->GetObject().SetActive(_hasNewTrait);
    btnConfirm->GetObject().SetActive(_hasNewTrait);
    txtShowStats->SetText(Localized(_isShowingNewTrait ? "original_stats" : "new_stats"));
}

void ModalPetBuild::UpdateBuildCost() const {
    const PetService& pets = PlayerService::PetService();
    const ::MoneyService& money = PlayerService::MoneyService();
    int everStones = pets.GetEverStoneRequire(_petId);
    constexpr std::array items = {0, 1};
    txtMultipleResources->ShowItems(std::span(items).first(everStones > 0 ? 2 : 1));
    txtMultipleResources->SetTextItem(0, money.GetMoney(MoneyType::spirit_stone),
                                      pets.GetSpiritStoneRequire());
    if (everStones > 0) {
        txtMultipleResources->SetTextItem(1, money.GetMoney(MoneyType::ever_stone), everStones);
    }
}

void ModalPetBuild::UpdateBuildProgress(bool showAnim) const {
    const PetService& pets = PlayerService::PetService();
    txtBuildLevel->SetText(fmt::format("{} <color={}>{}</color>", Localized("build_level"),
                                       ColorUtils::GetHexColor(ColorType::YELLOW), pets.CurrentBuildLevel()));
    if (pets.IsBuildLvMax()) {
        buildProgress->SetValue(1);
        return txtProgress->SetText(Localized(LocalizeConstant::MAX));
    }
    constexpr float duration = 0.3f;
    int spent = pets.CurrentSpiritStoneSpent(), needed = pets.CurrentBuildRarityRate().spiritStoneToLevelUp;
    float progress = static_cast<float>(spent) / static_cast<float>(needed);
    if (showAnim) {
        buildProgress->TweenTo(progress, duration);
    } else {
        buildProgress->SetValue(progress);
    }
    txtProgress->SetText(fmt::format("{}/{}", spent, needed));
}

// A tap in the same frame does not roll again: the player has not seen the new traits yet.
Task<> ModalPetBuild::ReRoll() {
    PetService& pets = PlayerService::PetService();
    bool lackSpiritStone, lackEverStone;
    if (pets.CanReRollTraits(_petId, lackSpiritStone, lackEverStone)) {
        Busy rolling(*this, _isRolling);
        pets.ReRollTraits(_petId);
        InitPetTrait(_petId);
        UpdateBuildProgress(true);
        co_await NextFrame(Life());
        co_return;
    }
    std::vector<MoneyType> missing;
    if (lackSpiritStone) missing.push_back(MoneyType::spirit_stone);
    if (lackEverStone) missing.push_back(MoneyType::ever_stone);
    UIService::OpenActivityNotEnoughResource(missing);
}

void ModalPetBuild::Confirm() {
    if (!_hasNewTrait) return;
    PlayerService::PetService().UpdateTraits(_petId);
    InitPetTrait(_petId);
}

Task<> ModalPetBuildRateInfo::Initialize(const Args&) {
    const PetService& pets = PlayerService::PetService();
    int level = pets.CurrentBuildLevel();
    bool isMax = pets.IsBuildLvMax();
    const PetRarityValues& now = pets.GetBuildRarityRateByLevel(level).chances;
    const PetRarityValues& next = pets.GetBuildRarityRateByLevel(isMax ? level : level + 1).chances;
    auto percent = [](const PetRarityValue& chance) { return fmt::format("{:.3f}%", chance.value * 100); };
    for (size_t rarity = 0; rarity < std::min(txtRates.size(), now.size()); ++rarity) {
        RateItemUI& row = *txtRates[rarity];
        row.txtRateCurrentLevel->SetText(percent(now[rarity]));
        row.txtRateNextLevel->SetText(percent(next[rarity]));
        row.txtRateNextLevel->GetObject().SetActive(!isMax);
        row.goArrow->SetActive(!isMax);
    }
    txtCurrentLevel->SetText(Localized("current_lv", level));
    txtNextLevel->SetText(Localized("next_lv", level + 1));
    txtNextLevel->GetObject().SetActive(!isMax);
    goArrow->SetActive(!isMax);
    co_return;
}
