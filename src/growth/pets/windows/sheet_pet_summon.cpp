#include "growth/pets/windows/sheet_pet_summon.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/color_utils.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "growth/pets/windows/pet_summon_results.h"
#include "windows/service/ui_service.h"

void PetSummonButton::SetPrice(MoneyType moneyType, int price, bool isNotEnough) const {
    imgMoneyType->sprite = LoadSpriteService::LoadMoneySprite(moneyType);
    txtSummonPrice->SetText(
        isNotEnough ? fmt::format("<color={}>x{}</color>", ColorUtils::GetHexColor(ColorType::RED), price)
                    : fmt::format("x{}", price));
}

void PetSummonButton::SetAdsCount(int remain, int total) const {
    txtSummonPrice->SetText(fmt::format("{}/{}", remain, total));
}

Task<> SheetPetSummon::Initialize(const Args&) {
    const PetService& pets = PlayerService::PetService();
    btnSummonX15Pet->SetSummonCount(pets.GetPriceInfoBySummonType(SummonType::SummonX15).summonCount);
    btnSummonX15Pet->btnSummon->onClick.Listen(*this, [this] { SummonX15Pet(); });
    btnSummonX35Pet->btnSummon->onClick.Listen(*this, [this] { SummonX35Pet(); });
    btnSummonAds->btnSummon->onClick.Listen(*this, SummonAndShowPetsByAds);
    btnChangeMultiply->onClick.Listen(*this, [this] { ChangeMultiply(); });
    btnShowSummonInfo->onClick.Listen(
        *this, [] { UIService::OpenModalAsync(ModalType::modal_pet_summon_rate_info).Forget(); });
    _currentMultiplyIndex = -1;
    ChangeMultiply();
    co_return;
}

void SheetPetSummon::WillEnter(const Args&) {
    UpdateEggPrice();
    UpdateLevel();
    UpdateRemainAds();
    UpdateProgress();
}

void SheetPetSummon::Enabled() {
    WorldMessenger::Listen<SummonPetMessage>(*this, &SheetPetSummon::UpdateProgress);
    WorldMessenger::Listen<SummonPetAdsMessage>(*this, &SheetPetSummon::UpdateRemainAds);
    WorldMessenger::Listen<RefreshAdsSummonPetMessage>(*this, &SheetPetSummon::UpdateRemainAds);
    WorldMessenger::Listen<LevelUpSummonPetMessage>(*this, &SheetPetSummon::UpdateLevel);
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::egg || change.Type == MoneyType::gem) UpdateEggPrice();
    });
}

int SheetPetSummon::Multiplier() const {
    const auto& options =
        PlayerService::PetService().GetPriceInfoBySummonType(SummonType::SummonX35).multiplyOption;
    return options.empty() ? 1 : options[static_cast<size_t>(_currentMultiplyIndex) % options.size()];
}

void SheetPetSummon::ChangeMultiply() {
    const PetSummonPriceCsv& price =
        PlayerService::PetService().GetPriceInfoBySummonType(SummonType::SummonX35);
    if (++_currentMultiplyIndex >= std::ssize(price.multiplyOption)) _currentMultiplyIndex = 0;
    txtCurrentMultiply->SetText(fmt::format("x{}", Multiplier()));
    btnSummonX35Pet->SetSummonCount(price.summonCount * Multiplier());
    UpdateEggPrice();
}

void SheetPetSummon::UpdateEggPrice() const {
    const ::MoneyService& money = PlayerService::MoneyService();
    auto show = [&](const PetSummonButton& button, SummonType type, int times) {
        const PetSummonPriceCsv& price = PlayerService::PetService().GetPriceInfoBySummonType(type);
        int eggs = price.eggRequire * times, gems = price.gemRequire * times;
        bool hasEggs = money.IsHaveEnoughMoney(MoneyType::egg, eggs);
        button.ShowNotify(hasEggs);
        if (hasEggs) {
            button.SetPrice(MoneyType::egg, eggs, false);
        } else {
            button.SetPrice(MoneyType::gem, gems, !money.IsHaveEnoughMoney(MoneyType::gem, gems));
        }
    };
    show(*btnSummonX15Pet, SummonType::SummonX15, 1);
    show(*btnSummonX35Pet, SummonType::SummonX35, Multiplier());
}

void SheetPetSummon::UpdateLevel() const {
    txtCurrentLevel->SetText(
        Localized(LocalizeConstant::LV_X, PlayerService::PetService().CurrentSummonerLevel()));
}

void SheetPetSummon::UpdateRemainAds() const {
    const PetService& pets = PlayerService::PetService();
    btnSummonAds->SetAdsCount(pets.RemainAdsCount(), pets.Config().petSummonAdsConfig.adsPerDay);
    btnSummonAds->ShowNotify(pets.RemainAdsCount() > 0);
    btnSummonAds->SetSummonCount(pets.PetSummonAdsCount());
}

void SheetPetSummon::UpdateProgress() const {
    const PetService& pets = PlayerService::PetService();
    int count = pets.GetPlayerPetSummon().SummonLevelPetCount;
    int needed = pets.CurrentSummoner().summonTimeToLevelUp;
    bool isMax = pets.IsSummonLevelMax();
    slSummonerExp->SetValue(isMax ? 1 : static_cast<float>(count) / static_cast<float>(needed));
    txtCurrentProgress->SetText(isMax ? Localized(LocalizeConstant::MAX)
                                      : fmt::format("{}/{}", count, needed));
}

void SheetPetSummon::SummonX15Pet() const {
    const PetSummonPriceCsv& price =
        PlayerService::PetService().GetPriceInfoBySummonType(SummonType::SummonX15);
    SummonAndShowPets(price.summonCount, price.eggRequire, price.gemRequire);
}

void SheetPetSummon::SummonX35Pet() const {
    const PetSummonPriceCsv& price =
        PlayerService::PetService().GetPriceInfoBySummonType(SummonType::SummonX35);
    int times = Multiplier();
    SummonAndShowPets(price.summonCount * times, price.eggRequire * times, price.gemRequire * times);
}

Task<> ModalPetSummonRateInfo::Initialize(const Args&) {
    btnNext->onClick.Listen(*this, [this] { ShowRate(_currentLevel + 1); });
    btnPrevious->onClick.Listen(*this, [this] { ShowRate(_currentLevel - 1); });
    ShowRate(PlayerService::PetService().CurrentSummonerLevel());
    co_return;
}

void ModalPetSummonRateInfo::ShowRate(int level) {
    const PetService& pets = PlayerService::PetService();
    _currentLevel = std::clamp(level, 1, pets.SummonLevelMax());
    txtLevel->SetText(Localized(LocalizeConstant::LV_X, _currentLevel));
    const PetRarityValues& chances = pets.GetSummonerByLevel(_currentLevel).chances;
    for (size_t rarity = 0; rarity < std::min(txtRates.size(), chances.size()); ++rarity) {
        txtRates[rarity]->SetText(fmt::format("{:.3f}%", chances[rarity].value * 100));
    }
    btnNext->GetObject().SetActive(_currentLevel < pets.SummonLevelMax());
    btnPrevious->GetObject().SetActive(_currentLevel > 1);
}
