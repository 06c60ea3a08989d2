#pragma once
#include "growth/pets/pet_service.h"
#include "growth/pets/windows/modal_pet_ui.h"
#include "ui/label.h"
#include "ui/progress_bar.h"

// A way to summon pets: how many, and for what.
class PetSummonButton : public Component {
public:
    Part<Label> txtSummonCount;
    Part<Label> txtSummonPrice;
    Part<Button> btnSummon;
    Part<Object> goNotify;
    Part<SpriteView> imgMoneyType;

    void SetPrice(MoneyType moneyType, int price, bool isNotEnough) const;
    void SetAdsCount(int remain, int total) const;
    void SetSummonCount(int count) const { txtSummonCount->SetText(fmt::format("x{}", count)); }
    void ShowNotify(bool isShown) const { goNotify->SetActive(isShown); }

    FIELDS(txtSummonCount, txtSummonPrice, btnSummon, goNotify, imgMoneyType)
};

// Where pets are summoned.
class SheetPetSummon : public BasePetSheet {
public:
    Part<PetSummonButton> btnSummonX15Pet;
    Part<PetSummonButton> btnSummonX35Pet;
    Part<PetSummonButton> btnSummonAds;
    Part<Button> btnChangeMultiply;
    Part<Button> btnShowSummonInfo;
    Part<ProgressBar> slSummonerExp;
    Part<Label> txtCurrentLevel;
    Part<Label> txtCurrentProgress;
    Part<Label> txtCurrentMultiply;

    ::SheetType SheetType() const override { return ::SheetType::sheet_pet_summon; }
    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override;
    void Enabled() override;

    void SummonX15Pet() const;
    // Where a tutorial points.
    UiRect* BtnSummonX15Pet() const { return btnSummonX15Pet->GetObject().Find<UiRect>(); }

    FIELDS(btnSummonX15Pet, btnSummonX35Pet, btnSummonAds, btnChangeMultiply, btnShowSummonInfo,
           slSummonerExp, txtCurrentLevel, txtCurrentProgress, txtCurrentMultiply)

private:
    void ChangeMultiply();
    void SummonX35Pet() const;
    void UpdateEggPrice() const;
    void UpdateLevel() const;
    void UpdateRemainAds() const;
    void UpdateProgress() const;
    int Multiplier() const;

    int _currentMultiplyIndex = 0;
};

// How likely each rarity is, level by level.
class ModalPetSummonRateInfo : public ModalView {
public:
    std::vector<Part<Label>> txtRates;
    Part<Label> txtLevel;
    Part<Button> btnNext;
    Part<Button> btnPrevious;

    Task<> Initialize(const Args& args) override;

    FIELDS(txtRates, txtLevel, btnNext, btnPrevious)

private:
    void ShowRate(int level);

    int _currentLevel = 1;
};
