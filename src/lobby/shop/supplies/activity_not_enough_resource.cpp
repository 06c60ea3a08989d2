#include "lobby/shop/supplies/activity_not_enough_resource.h"

#include "core/assets/path_service.h"
#include "core/sound/audio_utils.h"
#include "core/text/localize_service.h"
#include "engine/tween.h"
#include "lobby/shop/shop_service.h"
#include "player/direction/direction_service.h"
#include "windows/service/ui_service.h"

void NotEnoughItemReward::LoadValue(ResourceType, int id, int) {
    ShowHolderQuantity(false);
    ShowValue(true);
    txtOwned->SetText(Localized(LocalizeConstant::OWNED_X,
                                PlayerService::MoneyService().GetMoney(static_cast<MoneyType>(id))));
}

Task<> ActivityNotEnoughResource::Initialize(const Args& args) {
    for (auto& button : closeBtns) button->onClick.Listen(*this, [this] { OnClickCloseBtn(); });
    WorldMessenger::Listen<MoneyChange>(*this, &ActivityNotEnoughResource::Handle);
    WorldMessenger::Listen<ShopPurchasedSuppliesPackMessage>(*this, [this] { OnClickCloseBtn(); });
    if (const auto* moneyType = args.Find<MoneyType>(0)) _moneyTypes = {*moneyType};
    if (const auto* moneyTypes = args.Find<std::vector<MoneyType>>(0)) _moneyTypes = *moneyTypes;
    if (!_moneyTypes.empty()) ShowData();
    AudioUtils::PlayUISound(AudioClipName::refuse).Forget();
    PopIn();
    co_return;
}

// The window cannot be closed while it opens: fast taps on the button that has opened it must not close it
// again.
void ActivityNotEnoughResource::PopIn() {
    constexpr float small = 0.5f, seconds = 0.25f;
    for (auto& button : closeBtns) button->SetInteractable(false);
    container->SetScale(small);
    TweenScale(*container, {1, 1}, seconds)
        .SetEase(Ease::out_quad)
        .SetClock(TimeKind::Real)
        .OnComplete([this] {
            for (auto& button : closeBtns) button->SetInteractable(true);
        });
}

void ActivityNotEnoughResource::ShowData() {
    bool isOne = _moneyTypes.size() == 1;
    missingText->SetText(Localized(
        isOne ? PathService::Fill(LocalizeConstant::NOT_ENOUGH_RESOURCE_X, ToText(_moneyTypes.front()))
              : std::string(LocalizeConstant::NOT_ENOUGH_RESOURCES)));
    _itemRewards.Show(_moneyTypes.size(), *itemReward, *rewardHolder);
    currencyText->GetObject().SetActive(isOne);
    ShowOwned();
    ShowPack();
}

void ActivityNotEnoughResource::ShowOwned() {
    bool isOne = _moneyTypes.size() == 1;
    for (size_t index = 0; index < _moneyTypes.size(); ++index) {
        ResourceItem item(ResourceType::money, ToNumber(_moneyTypes[index]), 0);
        _itemRewards[index].SetData(item, {});
        _itemRewards[index].ShowValue(!isOne);
    }
    if (!isOne) return;
    currencyText->SetText(fmt::format("{} {}", Localized(LocalizeConstant::YOU_OWN),
                                      PlayerService::MoneyService().GetMoney(_moneyTypes.front())));
}

void ActivityNotEnoughResource::ShowPack() {
    const SuppliesPackCsv* pack = PlayerService::ShopService().FindSuppliesPack(_moneyTypes);
    suppliesPackUI->GetObject().SetActive(pack);
    okBtn->SetActive(!pack);
    if (pack) suppliesPackUI->InitData(*pack);
    std::vector<DirectionConfig> directions;
    if (pack) directions = pack->directionConfigs;
    std::erase_if(directions,
                  [](const DirectionConfig& way) { return !DirectionService::Exists(way.directionType); });
    directionContainer->SetActive(!directions.empty());
    _directions.Fill(directions, *directionItem, *directionContainer,
                     [](auto& item, const auto& direction) { item.Initialize(direction); });
}

void ActivityNotEnoughResource::Handle(const MoneyChange& change) {
    if (std::ranges::find(_moneyTypes, change.Type) != _moneyTypes.end()) ShowOwned();
}

bool ActivityNotEnoughResource::GoBack() {
    OnClickCloseBtn();
    return true;
}

void ActivityNotEnoughResource::OnClickCloseBtn() {
    UIService::HideActivity(ActivityType::activity_not_enough_resource, false).Forget();
}
