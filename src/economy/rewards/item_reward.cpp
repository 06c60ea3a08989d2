#include "economy/rewards/item_reward.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/gear_utils.h"
#include "economy/rewards/preview_service.h"
#include "economy/rewards/resource_service.h"
#include "ui/extension.h"
#include "windows/overlays/fly_reward_service.h"
#include "words/feature_calls.h"

namespace {

void Show(const Part<SpriteView>& place, const Sprite* sprite) {
    place->sprite = sprite;
    place->GetObject().SetActive(true);
}

// Bonuses and other items without an icon for their id use a picture with the name of their type.
const Sprite* FindSmallIcon(ResourceType type, int id) {
    const Sprite* icon = LoadSpriteService::LoadResourceIcon(type, id);
    return icon ? icon : LoadSpriteService::LoadCurrencySprite(ToText(type));
}

}

void ItemReward::Created() {
    if (onClickPreviewBtn) onClickPreviewBtn->onClick.Listen(*this, [this] { OnClickedPreviewBtn(); });
}

void ItemReward::SetData(ResourceItem& item, const Options& options) {
    _onClick = options.onClick;
    if (options.subFlyReward) {
        _subscription = WorldMessenger::Sub<WillCloseModalShowRewardsMessage>([this] {
            _subscription.Unsubscribe();  // only one flight, even if a second reward window closes
            FlyToTarget();
        });
    }
    Load(item, options.isShowPreview, options.isRarityConfig);
    if (tickDone) tickDone->SetActive(options.claimed);
}

void ItemReward::SetData(const ResourceItemCsv& item, bool isShowPreview, bool isRarityConfig) {
    ResourceItem reward = item.ToResourceItem();
    Load(reward, isShowPreview, isRarityConfig);
}

void ItemReward::Load(ResourceItem& item, bool isShowPreview, bool isRarityConfig) {
    if (isRarityConfig && item.Rarity == ResourceRarity::none) {
        item.Rarity = ResourceService::GetRarity(item.ResourceType, item.Id);
    }
    _resourceItem = item;
    SetShowPreview(isShowPreview);
    LoadHolder(item.Rarity);
    LoadIcon(item.ResourceType, item.Id, item.Rarity);
    LoadValue(item.ResourceType, item.Id, item.Quantity);
}

// A cell without a preview or an action lets touches through.
void ItemReward::SetShowPreview(bool isShown) {
    _isShowPreview = isShown;
    if (onClickPreviewBtn) onClickPreviewBtn->SetEnabled(isShown || _onClick);
}

template <class Rarity>
void ItemReward::LoadHolder(Rarity rarity) {
    if (holderRarity) holderRarity->sprite = LoadSpriteService::LoadHolderRarity(rarity);
}

// Cells are used again, so the marks of the last item must go.
void ItemReward::HideMarks() {
    for (SpriteView* mark : {icon.Get(), iconFull.Get(), iconGear.Get(), heroTier.Get()})
        Extension::Hide(mark);
    for (const auto& mark : {rarityValueHolder, tagSpecial}) Extension::Hide(mark.Get());
    ShowHolderQuantity(true);
}

void ItemReward::LoadIcon(ResourceType type, int id, ResourceRarity rarity) {
    HideMarks();
    const FeatureCalls& features = Single<FeatureCalls>();
    GearRarity gearRarity = GearUtils::GetGearRarityByResourceRarity(rarity);
    switch (type) {
        case ResourceType::none: break;
        case ResourceType::hero:
            if (heroTier) Show(heroTier, LoadSpriteService::LoadHeroRarityIcon(features.GetHeroRarity(id)));
            [[fallthrough]];
        case ResourceType::weapon:
        case ResourceType::lucky_gem_bag:
            Show(iconFull, LoadSpriteService::LoadResourceIcon(type, id));
            ShowHolderQuantity(false);
            break;
        case ResourceType::gear_helmet:
        case ResourceType::gear_armor:
        case ResourceType::gear_charm:
        case ResourceType::gear_spell_book: LoadGear(type, id, gearRarity); break;
        case ResourceType::billet_helmet:
        case ResourceType::billet_armor:
        case ResourceType::billet_charm:
        case ResourceType::billet_spell_book:
            Show(iconFull,
                 LoadSpriteService::LoadBilletIcon(gearRarity, GearUtils::GetGearTypeByResourceType(type)));
            LoadHolder(gearRarity);
            break;
        case ResourceType::pet:
            Show(iconGear, LoadSpriteService::LoadPetIcon(id));
            LoadHolder(features.GetRarityPet(id));
            ShowHolderQuantity(_resourceItem.Quantity > 1);
            break;
        default: Show(icon, FindSmallIcon(type, id));
    }
}

void ItemReward::LoadGear(ResourceType type, int id, GearRarity rarity) {
    GearType gearType = GearUtils::GetGearTypeByResourceType(type);
    Show(iconGear, LoadSpriteService::LoadGearIcon(id, rarity, gearType));
    LoadHolder(rarity);
    if (rarityValueHolder && _resourceItem.RarityValue > 0) {
        rarityValueHolder->SetActive(true);
        rarityValueImg->sprite = LoadSpriteService::LoadHolderLevelRarity(rarity);
        rarityValueText->SetText(fmt::format("+{}", _resourceItem.RarityValue));
    }
    if (tagSpecial) tagSpecial->SetActive(Single<FeatureCalls>().IsGearSpecial(id, gearType));
    ShowHolderQuantity(false);
}

void ItemReward::LoadValue(ResourceType, int, int quantity) {
    quantityTxt->SetText(std::to_string(quantity));
    if (quantity <= 0) ShowHolderQuantity(false);
    icon->GetObject().Find<UiRect>()->position = quantity > 0 ? hasQuantityPos : Vector2();
}

ItemReward& ItemReward::ShowHolderQuantity(bool isShown) {
    holderQuantity->SetActive(isShown);
    return *this;
}

void ItemReward::OnClickedPreviewBtn() {
    if (auto onClick = _onClick) {  // a copy, because the call may fill this cell anew
        onClick();
    } else if (_isShowPreview) {
        PreviewService::ShowPreview(_resourceItem, *onClickPreviewBtn->GetObject().Find<UiRect>());
    }
}

void ItemReward::FlyToTarget() {
    constexpr int mostIcons = 10;
    FlyRewardService::ShowFlyRewardAnim(_resourceItem.ResourceType, _resourceItem.Id,
                                        GetObject().WorldPosition(),
                                        std::min(_resourceItem.Quantity, mostIcons), -1);
}

void ItemRewardComplete::SetComplete(bool done) {
    completeIcon->SetActive(done);
    if (done) SetShowPreview(false);
}
