#include "economy/rewards/activity_preview_item.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "words/feature_calls.h"

namespace {

constexpr float SECONDS = 0.25f;  // to open and to close, in real time, since the battle may be paused
constexpr float MARGIN = 24;      // to the edges of the screen
constexpr float DISTANCE = 40;    // to the item

// Returns how much of an item the player has, or nothing if items of this type are not counted.
std::optional<int> OwnedAmount(const ResourceItem& item) {
    const FeatureCalls& features = Single<FeatureCalls>();
    if (item.ResourceType == ResourceType::money) {
        return PlayerService::MoneyService().GetMoney(static_cast<MoneyType>(item.Id));
    }
    if (IsBillet(item.ResourceType)) {
        return features.GetBilletAmount(GearUtils::GetGearTypeByResourceType(item.ResourceType),
                                        GearUtils::GetGearRarityByResourceRarity(item.Rarity));
    }
    if (item.ResourceType == ResourceType::carnival_activity_point) return features.GetCurrentActivityPoint();
    return std::nullopt;
}

}

void ActivityPreviewItem::Bind() {
    Single<Input>().Listen(*this, [this](const InputEvent& event) {
        using enum InputEvent::Kind;
        bool isTouch = event.kind == PointerDown && event.pointer == 0;
        // The wheel scrolls the item away.
        if (isTouch || event.kind == Wheel) OnCloseClicked();
    });
}

void ActivityPreviewItem::FillData(ResourceItem item, const UiRect& posItemPreview,
                                   std::string_view keyPreview) {
    itemImage->GetObject().SetActive(false);
    itemReward->GetObject().SetActive(true);
    itemReward->SetData(item, {.isShowPreview = false});  // also sets its rarity
    std::optional<int> owned = OwnedAmount(item);
    txtOwnItem->GetObject().SetActive(owned.has_value());
    if (owned) {
        std::string youOwn = Localized(LocalizeConstant::YOU_OWN);
        txtOwnItem->SetText(fmt::format("{} {}", youOwn, *owned));
    }
    if (IsBillet(item.ResourceType)) itemReward->ShowHolderQuantity(false);
    Open(LocalizeService::GetLocalizeResourceName(item.ResourceType, item.Id, ResourceRarity::common),
         Localized(keyPreview), item.Rarity, posItemPreview);
}

void ActivityPreviewItem::FillData(std::string title, std::string description, const Sprite* icon,
                                   const UiRect& posItemPreview, ResourceRarity rarity) {
    itemReward->GetObject().SetActive(false);
    txtOwnItem->GetObject().SetActive(false);
    itemImage->GetObject().SetActive(true);
    itemImage->sprite = icon;
    Open(std::move(title), std::move(description), rarity, posItemPreview);
}

void ActivityPreviewItem::Open(std::string title, std::string description, ResourceRarity rarity,
                               const UiRect& posItemPreview) {
    _tween.Kill(true);
    txtTitle->SetText(std::move(title));
    txtInfoItem->SetText(std::move(description));
    titleHolder->sprite = LoadSpriteService::LoadTitleRarity(std::max(rarity, ResourceRarity::common));
    board->SetActive(true);
    _posItem = posItemPreview;
    CalculateAnchorPreset();
    infoPopUp->GetObject().SetScale(0);
    _tween = TweenScale(infoPopUp->GetObject(), {1, 1}, SECONDS).SetClock(TimeKind::Real);
}

void ActivityPreviewItem::Update(float) {
    if (!board->IsActiveSelf()) return;
    if (!_posItem || !_posItem->GetObject().IsActive()) return ForceClosePreview();
    if (_screenHeight != Single<Screen>().Height()) CalculateAnchorPreset();
}

void ActivityPreviewItem::CalculateAnchorPreset() {
    Single<UiLayout>().Update();  // the size of the bubble depends on its texts
    const Screen& screen = Single<Screen>();
    _screenHeight = screen.Height();
    Rect item = _posItem->WorldBox();
    float tip = item.Center().x, half = MARGIN + infoPopUp->Width() / 2;
    bool isNearTop = item.Top() + DISTANCE + infoPopUp->Height() + MARGIN > screen.Height() - screen.topInset;
    bool isNearLeft = tip < half;
    bool isNearRight = tip > Screen::WIDTH - half;
    using enum AnchorPreset;
    if (isNearTop) {
        SetPosBoard(isNearLeft ? TopLeft : isNearRight ? TopRight : TopCenter, TypeShow::Down);
    } else {
        SetPosBoard(isNearLeft ? BottomLeft : isNearRight ? BottomRight : BottomCenter, TypeShow::Up);
    }
}

// The bubble grows out of the tip of its arrow. The arrow points to the item even if the edge of the screen
// has moved the bubble.
void ActivityPreviewItem::SetPosBoard(AnchorPreset preset, TypeShow type) {
    constexpr float corner = 70;
    bool isBelow = type == TypeShow::Down;
    Rect item = _posItem->WorldBox();
    float width = infoPopUp->Width(), tip = item.Center().x;
    float left = std::clamp(tip - width / 2, MARGIN, Screen::WIDTH - MARGIN - width);
    float share = std::clamp(tip - left, corner, width - corner) / width;
    infoPopUp->pivot = {share, isBelow ? 1.0f : 0.0f};
    infoPopUp->position = {left + share * width, isBelow ? item.y - DISTANCE : item.Top() + DISTANCE};
    for (const auto& arrow : {arrowUp, arrowDown}) arrow->anchorMin.x = arrow->anchorMax.x = share;
    arrowUp->GetObject().SetActive(!isBelow);
    arrowDown->GetObject().SetActive(isBelow);
    bgPreview->sprite = LoadSpriteService::LoadBgPreviewItem(preset);
}

bool ActivityPreviewItem::GoBack() {
    bool isOpen = board->IsActiveSelf();
    OnCloseClicked();
    return isOpen;
}

void ActivityPreviewItem::OnCloseClicked() {
    if (!board->IsActiveSelf()) return;
    _tween.Kill();
    _tween = TweenScale(infoPopUp->GetObject(), {0, 0}, SECONDS).SetClock(TimeKind::Real);
    _tween.OnComplete([this] { board->SetActive(false); });
}

void ActivityPreviewItem::ForceClosePreview() {
    _tween.Kill();
    board->SetActive(false);
}
