#include "lobby/endless_sale/endless_sale_service.h"

#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"
#include "words/resource_rows.h"

Task<> EndlessSaleService::Initialize() {
    CreateOrLoadPlayerCollection();
    SavePlayerCollection();
    _config = &Single<Tables>().Load<EndlessSaleConfigData>();
    for (const EndlessUnlockCsv& row : _config->endlessUnlockFeatures) {
        _unlockers.push_back(std::make_unique<ConditionList<BaseEndlessUnlockCondition>>(
            row.unlockConditions, [this, type = row.packType] { UnlockEndlessPack(type); }));
    }
    co_return;
}

// ---- chains ----

const PlayerEndlessSale* EndlessSaleService::FindActive(EndlessType type) const {
    const PlayerEndlessSale* sale = std::as_const(_playerData->EndlessSalePacks).Find(type);
    return sale && sale->IsActive() ? sale : nullptr;
}

bool EndlessSaleService::IsActiveEndlessPack(EndlessType type) const { return FindActive(type); }

std::vector<EndlessType> EndlessSaleService::GetEndlessTypesActive() const {
    std::vector<EndlessType> types;
    for (const auto& [type, sale] : _playerData->EndlessSalePacks) {
        if (sale.IsActive()) types.push_back(type);
    }
    return types;
}

void EndlessSaleService::UnlockEndlessPack(EndlessType type) {
    if (!PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::endless_sale)) return;
    if (IsActiveEndlessPack(type)) return;
    const EndlessSaleConfig& config = GetConfig(type);
    _playerData->EndlessSalePacks[type] = {.EndlessType = type,
                                           .TimeStartActive = TimeService::CurrentTime(),
                                           .TimeActive = config.timeActive,
                                           .TimeCountDown = config.timeCountDown};
    SavePlayerCollection();
    NotificationService::PushNotification(NotificationType::ENDLESS_SALE);
    WorldMessenger::Pub(EndlessStartMessage{type});
}

// ---- steps ----

int EndlessSaleService::GetMilestoneClaim(EndlessType type) const {
    const PlayerEndlessSale* sale = FindActive(type);
    return sale ? sale->MilestoneClaimed + 1 : 1;
}

bool EndlessSaleService::IsNext(EndlessType type, int milestone) const {
    return IsActiveEndlessPack(type) && GetMilestoneClaim(type) == milestone;
}

bool EndlessSaleService::CanClaimReward(EndlessType type) const {
    const EndlessSale* next = GetConfig(type).GetEndlessSale(GetMilestoneClaim(type));
    return IsActiveEndlessPack(type) && next && next->type == EndlessSaleType::Free;
}

bool EndlessSaleService::GetNotification() const {
    return std::ranges::any_of(GetEndlessTypesActive(),
                               [this](EndlessType type) { return CanClaimReward(type); });
}

std::vector<ResourceItem> EndlessSaleService::ClaimRewardEndless(EndlessType type, int milestone) {
    if (!IsNext(type, milestone) || !CanClaimReward(type)) return {};
    return Take(type, *GetConfig(type).GetEndlessSale(milestone));
}

std::vector<ResourceItem> EndlessSaleService::Take(EndlessType type, const EndlessSale& step) {
    bool isPaid = step.type == EndlessSaleType::Buy;
    std::vector<ResourceItem> rewards = ToResourceItems(step.rewards);
    rewards = ResourceService::CombineResources(ResourceService::GetRewardConverted(rewards, true));
    Single<SaveFiles>().WriteTogether([&] {
        // A purchase that arrives late is granted, but does not move the chain.
        if (IsNext(type, step.mileStone)) {
            PlayerEndlessSale& sale = _playerData->EndlessSalePacks[type];
            sale.MilestoneClaimed = step.mileStone;
            if (isPaid) sale.MilestoneUnlocked.push_back(step.mileStone);
            SavePlayerCollection();
        }
        ResourceService::AddAll(rewards, EarnSource::endless_sale, std::to_string(step.mileStone),
                                isPaid ? ResourceFromType::iap : ResourceFromType::normal, true);
    });
    NotificationService::PushNotification(NotificationType::ENDLESS_SALE);
    WorldMessenger::Pub(EndlessClaimReward{type, step.mileStone});
    return rewards;
}

// ---- paid steps ----

const EndlessSale* EndlessSaleService::FindPaidStep(const std::string& productId, EndlessType& type) const {
    for (const EndlessSaleConfig& chain : _config->endlessSaleConfig) {
        auto step = std::ranges::find(chain.endlessSales, productId, &EndlessSale::productId);
        if (step == chain.endlessSales.end()) continue;
        type = chain.packType;
        return &*step;
    }
    return nullptr;
}

bool EndlessSaleService::CanBuy(const std::string& productId) const {
    auto type = EndlessType::gear;
    const EndlessSale* step = FindPaidStep(productId, type);
    return step && IsNext(type, step->mileStone);
}

bool EndlessSaleService::BuyEndlessPack(const std::string& productId) {
    auto type = EndlessType::gear;
    const EndlessSale* step = FindPaidStep(productId, type);
    if (!step) return false;
    UIService::ShowRewards(Take(type, *step)).Forget();
    return true;
}
