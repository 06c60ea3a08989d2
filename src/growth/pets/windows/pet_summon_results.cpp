#include "growth/pets/windows/pet_summon_results.h"

#include "base/busy.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/color_utils.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "core/text/tween_extension.h"
#include "economy/money/money_service.h"
#include "growth/pets/pet_service.h"
#include "ui/late_taps.h"
#include "windows/service/modal_turn.h"

namespace {

// Only one summon is shown at a time. The flag is cleared when its task ends, even if it fails.
struct Presentation : Mortal {
    bool isShowing = false;
};

// Players who tap until the last eggs have hatched do not mean to go on for gems.
bool IsLateTap(int eggRequire) {
    return !PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::egg, eggRequire) &&
           Single<LateTaps>().IsTapLate();
}

}

Task<> OpenModalSummonPetRewards(std::vector<ResourceItem> resourceItems, int eggRequire, int gemRequire,
                                 bool isAds) {
    if (resourceItems.empty()) co_return;
    Presentation& presentation = Single<Presentation>();
    co_await Until([&] { return !presentation.isShowing; });
    Busy busy(presentation, presentation.isShowing);
    if (!PlayerService::PetService().IsSkipAnimation()) {
        constexpr ModalType hatching = ModalType::modal_show_highest_pet_summon;
        co_await OpenModalInTurn(hatching, Args(isAds), {.closeWhenClickOnBackDrop = false});
        ResourceItem best = *std::ranges::max_element(resourceItems, {}, &ResourceItem::Id);
        if (auto* hatch = UIService::GetModal<ModalShowHighestPetSummon>(hatching))
            co_await hatch->Init(best);
    }
    int count = static_cast<int>(resourceItems.size());
    constexpr ModalType list = ModalType::modal_show_summon_pet_rewards;
    co_await OpenModalInTurn(list, Args(std::move(resourceItems)), {});
    if (auto* rewards = UIService::GetModal<ModalShowSummonPetRewards>(list)) {
        rewards->InitResummon(count, eggRequire, gemRequire, isAds);
    }
}

void SummonAndShowPets(int count, int eggRequire, int gemRequire) {
    if (Single<Presentation>().isShowing || IsLateTap(eggRequire)) return;
    OpenModalSummonPetRewards(PlayerService::PetService().SummonPets(count, eggRequire, gemRequire),
                              eggRequire, gemRequire, false)
        .Forget();
}

void SummonAndShowPetsByAds() {
    PlayerService::PetService().SummonPetsByAds([](std::vector<ResourceItem> pets) {
        OpenModalSummonPetRewards(std::move(pets), 0, 0, true).Forget();
    });
}

// ---- the egg ----

namespace {

// Returns a stronger colour of the same hue, for light that fills the whole screen.
Color LightOf(Color color) {
    float most = std::max({color.r, color.g, color.b});
    return {color.r * color.r / most, color.g * color.g / most, color.b * color.b / most};
}

}

Task<> ModalShowHighestPetSummon::Initialize(const Args& args) {
    std::tie(_isAds) = args.Read<bool>();
    std::string egg = _isAds ? "pets/egg_video" : "pets/egg";
    imgEgg->SetSprite(egg);
    imgShell->SetSprite(egg + "_shell");
    for (const auto& piece : imgPieces) piece->SetSprite(egg + "_piece");
    goHatchEgg->SetActive(true);
    goShowPet->SetActive(false);
    goTapToClose->SetActive(false);
    btnScreen->SetInteractable(false);
    btnSkip->onClick.Listen(*this, [this] { Close(); });
    btnScreen->onClick.Listen(*this, [this] { Close(); });
    co_return;
}

Task<> ModalShowHighestPetSummon::Init(const ResourceItem& item) {
    GearRarity rarity = GearUtils::GetGearRarityByResourceRarity(item.Rarity);
    txtPetName->SetText(PlayerService::PetService().GetPetName(item.Id));
    txtRarity->SetText(TextExtension::ToUpper(Localized(ToText(rarity))));
    txtRarity->color = RarityColorHelper::GetLightColor(rarity);
    imgBgName->sprite = LoadSpriteService::LoadPetBgNameRarity(rarity);
    for (const auto& diamond : imgDecorDiamonds) diamond->color = txtRarity->color;
    for (const auto& line : imgDecorLines) line->sprite = LoadSpriteService::LoadPetLineDecorRarity(rarity);
    for (SpriteView* light : goPetEffectsRarity->FindAll<SpriteView>()) {
        light->color = LightOf(RarityColorHelper::GetColor(rarity)).WithAlpha(light->color.a);
    }
    goPetEffectsRarity->SetActive(false);
    pet->ShowPet(item.Id);
    PlayShowPet();
    co_await Until(
        [window = Handle<ModalShowHighestPetSummon>(this)] { return !window || window->_isClose; });
}

void ModalShowHighestPetSummon::PlayShowPet() {
    constexpr float swing = 20, lastSwing = 30;
    constexpr int vibrations = 12, lastVibrations = 20;
    Object& egg = imgEgg->GetObject();
    egg.SetRotation(0);
    Sequence sequence(Life());
    auto tap = [] { AudioUtils::PlayUISound(AudioClipName::egg_shake).Forget(); };
    for (int shake = 0; shake < timeShakeBeforeHatch; ++shake) {
        sequence.AppendCallback(tap);
        sequence.Append(TweenExtension::DOShakeZ(egg, shakeTime, swing, vibrations));
        sequence.AppendInterval(delayBetweenShake);
    }
    sequence.AppendCallback(tap);
    sequence.Append(TweenExtension::DOShakeZ(egg, shakeTime / 2, lastSwing, lastVibrations));
    sequence.AppendCallback([this] { HatchEgg(); });
    _sequenceShowPet = sequence.Whole();
}

void ModalShowHighestPetSummon::HatchEgg() {
    constexpr float startScale = 0.4f, duration = 0.3f;
    goHatchEgg->SetActive(false);
    goPetName->SetActive(false);
    goPetEffectsRarity->SetActive(true);
    (_isAds ? psHatchEffectAds : psHatchEffect)->Restart();
    AudioUtils::PlayUISound(AudioClipName::pet_hatch).Forget();
    _sequenceShowPet = TweenExtension::DOShow(*goShowPet, duration, startScale, 1);
    _sequenceShowPet.OnComplete([this] { ShowName(); });
}

void ModalShowHighestPetSummon::ShowName() {
    constexpr float startScale = 0.7f, duration = 0.3f;
    btnSkip->GetObject().SetActive(false);
    TweenExtension::DOShow(*goPetName, duration, startScale, 1);
    btnScreen->SetInteractable(true);
    goTapToClose->SetActive(true);
}

bool ModalShowHighestPetSummon::GoBack() {
    Close();
    return true;
}

void ModalShowHighestPetSummon::Close() {
    if (std::exchange(_isClose, true)) return;
    _sequenceShowPet.Kill();
    UIService::CloseModal(GetObject(), false);
}

// ---- the list ----

Task<> ModalShowSummonPetRewards::Initialize(const Args& args) {
    auto [items] = args.Read<std::vector<ResourceItem>>();
    tgSkipAnimation->SetOnOff(PlayerService::PetService().IsSkipAnimation());
    tgSkipAnimation->onValueChanged.Listen(
        *this, [](bool isOn) { PlayerService::PetService().UpdateSkipAnimation(isOn); });
    btnSummonAgain->onClick.Listen(*this, [this] { SummonAgain(); });
    btnSkipAnim->onClick.Listen(*this, [this] { enhanceScroll->Skip(); });
    goAgain->SetActive(false);
    blockObj->SetActive(true);
    constexpr size_t oneHeight = 15, twoHeights = 30;
    scrollRect->size.y = minScrollHeight;
    if (items.size() > oneHeight) scrollRect->size.y += heightRow;
    if (items.size() > twoHeights) scrollRect->size.y += heightRow;
    AudioUtils::PlayUISound(AudioClipName::show_rewards).Forget();
    enhanceScroll->ShowRewards(std::move(items), [this] { OnShowComplete(); });
    co_return;
}

void ModalShowSummonPetRewards::InitResummon(int itemCount, int eggRequire, int gemRequire, bool isSummonAd) {
    _itemCount = itemCount;
    _eggRequire = eggRequire;
    _gemRequire = gemRequire;
    _isSummonAds = isSummonAd;
    UpdateEggPrice();
}

void ModalShowSummonPetRewards::WillPopExit(const Args&) {
    if (!_isLeft) Single<LateTaps>().Begin();
}

void ModalShowSummonPetRewards::OnShowComplete() {
    constexpr float duration = 0.2f;
    Single<LateTaps>().Begin();
    TweenExtension::DOShow(*goAgain, duration, 0, 1);
    UpdateEggPrice();
    blockObj->SetActive(false);
}

void ModalShowSummonPetRewards::ShowPrice(std::string price, const Sprite* icon,
                                          std::string_view button) const {
    txtPrice->SetText(std::move(price));
    imgPrice->sprite = icon;
    btnSummonAgain->SetSprite(Single<AssetStorage>().FindSprite(button));
}

void ModalShowSummonPetRewards::UpdateEggPrice() const {
    const PetService& pets = PlayerService::PetService();
    if (_isSummonAds) {
        txtSummonCount->SetText(fmt::format("x{}", pets.PetSummonAdsCount()));
        return ShowPrice(
            fmt::format("{}/{}", pets.RemainAdsCount(), pets.Config().petSummonAdsConfig.adsPerDay),
            Single<AssetStorage>().FindSprite("icons/video"),
            pets.ReachMaxAdSummonPetToday() ? "ui/button_grey" : "ui/button_blue");
    }
    txtSummonCount->SetText(fmt::format("x{}", _itemCount));
    const ::MoneyService& money = PlayerService::MoneyService();
    bool hasEggs = money.IsHaveEnoughMoney(MoneyType::egg, _eggRequire);
    MoneyType paid = hasEggs ? MoneyType::egg : MoneyType::gem;
    int price = hasEggs ? _eggRequire : _gemRequire;
    ShowPrice(TextExtension::PriceText(money.GetMoney(paid), price), LoadSpriteService::LoadMoneySprite(paid),
              money.IsHaveEnoughMoney(paid, price) ? "ui/button_green" : "ui/button_grey");
}

void ModalShowSummonPetRewards::SummonAgain() {
    if (IsLateTap(_eggRequire) || std::exchange(_isLeft, true)) return;
    int count = _itemCount, eggs = _eggRequire, gems = _gemRequire;
    bool isAds = _isSummonAds;
    UIService::CloseModal(GetObject());
    if (isAds) {
        SummonAndShowPetsByAds();
    } else {
        SummonAndShowPets(count, eggs, gems);
    }
}
