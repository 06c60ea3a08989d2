#pragma once
#include "growth/pets/pet_service.h"
#include "growth/pets/windows/modal_pet_ui.h"
#include "ui/label.h"
#include "ui/progress_bar.h"

// A button to summon pets, with their number and the price.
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

// The tab for summoning pets.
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
    // The button that a tutorial points to.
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

// The chances of the rarities at each level of the summoner.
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
