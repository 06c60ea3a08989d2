#include "growth/skills/skill_service.h"

#include <ranges>

#include "core/text/enum_utils.h"
#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "ui/navigation/window_view.h"
#include "windows/service/modal_turn.h"
#include "words/feature_calls.h"

void SkillConfigData::Loaded() {
    if (skillUpgradeCsv.upgradePerStat < 1) throw RecordError("upgradePerStat must be at least 1");
    size_t ranks = EnumList<PlayerRank>::items.size();
    if (skillConfigs.size() != ranks) throw RecordError("every rank needs a row");
    if (skillMilestones.size() != SkillConstant::SKILL_SLOT_TOTAL * ranks) {
        throw RecordError("every rank needs three milestones");
    }
    auto check = [this](StatType skill) {
        if (!skillBuffDetails.Find(skill)) throw RecordError("nothing says what " + ToText(skill) + " gives");
    };
    for (const SkillConfigCsv& rank : skillConfigs) {
        for (StatType skill : {rank.statUpgrade1, rank.statUpgrade2, rank.statUpgrade3}) check(skill);
    }
    for (const SkillMilestoneCsv& milestone : skillMilestones) {
        if (!milestone.IsWeapon()) check(milestone.skillId);
    }
}

Task<> SkillService::Initialize() {
    CreateOrLoadPlayerCollection();
    _config = &Single<Tables>().Load<SkillConfigData>();
    RefundPreviousPatchSkills();
    ReloadSkillOwnedEffectSummary();
    _moneyChange = WorldMessenger::Sub<MoneyChange>([](const MoneyChange& change) {
        if (change.Type == MoneyType::death_coin) PushNotification();
    });
    co_return;
}

void SkillService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    RefundPreviousPatchSkills();
    ReloadSkillOwnedEffectSummary();
}

void SkillService::PushNotification() { NotificationService::PushNotification(NotificationType::SKILL); }

void SkillService::RefundPreviousPatchSkills() {
    if (_playerData->IndexUpgrade < 0) return;
    int refund = 0;
    for (const SkillRequireDetail& paid :
         _config->skillRequireDetails | std::views::take(_playerData->IndexUpgrade)) {
        refund += paid.valueCost;
    }
    Single<SaveFiles>().WriteTogether([&] {
        if (refund > 0) {
            Single<FeatureCalls>().ResetUnlockItem();
            PlayerService::MoneyService().AddMoney(MoneyType::death_coin, refund, false);
        }
        _playerData->IndexUpgrade = PlayerSkillCollection::IS_REFUNDED;
        _playerData->SkillOwned.clear();
        SavePlayerCollection();
    });
}

void SkillService::ReloadSkillOwnedEffectSummary() {
    _effects.clear();
    for (const auto& [id, skill] : _playerData->SkillOwned) {
        _effects.push_back(_config->GetSkillOwnedEffect(skill.SkillId, skill.Level));
    }
}

bool SkillService::CanPlayerRankUp() const {
    return std::ranges::all_of(_playerData->SkillSlots,
                               [this](int purchases) { return purchases >= GetUpgradePerStat(); });
}

bool SkillService::GetNotification() const {
    return PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::death_coin,
                                                           GetSkillConfigByRank(GetPlayerRank()).upgradeCost);
}

namespace {

// Opens a window about a reward that the player already has. If the window cannot open, publishes `Closed` in
// its place.
template <class Closed>
Task<> Tell(ModalType window, Args args) {
    try {
        co_await OpenModalInTurn(window, std::move(args));
    } catch (const std::exception&) {
        LogHelper::LogException(std::current_exception());
    }
    if (!UIService::GetModal<ModalView>(window)) WorldMessenger::Pub(Closed());
}

}

bool SkillService::UpgradeSkill(StatType skillId, int skillSlotId) {
    ::PlayerRank rank = GetPlayerRank();
    const SkillConfigCsv& offer = GetSkillConfigByRank(rank);
    if (!CanUpgradeSkillSlot(skillSlotId) || offer.GetStatUpgradeBySkillSlotId(skillSlotId) != skillId) {
        return false;
    }
    ::MoneyService& money = PlayerService::MoneyService();
    if (!money.IsHaveEnoughMoney(MoneyType::death_coin, offer.upgradeCost)) {
        UIService::OpenActivityNotEnoughResource(MoneyType::death_coin);
        return false;
    }
    std::optional<SkillMilestoneCsv> milestone;
    Single<SaveFiles>().WriteTogether([&] {
        money.SubMoney(MoneyType::death_coin, offer.upgradeCost, SpendSource::upgrade_stat, ToText(skillId),
                       true);
        milestone = Record(skillId, skillSlotId);
        SavePlayerCollection();
    });
    ReloadSkillOwnedEffectSummary();
    WorldMessenger::Pub(ExpUpdateMessage());
    WorldMessenger::Pub(ReloadEffectService());
    if (GetPlayerRank() != rank) WorldMessenger::Pub(RankUpMessage());
    PushNotification();
    if (!milestone) return true;
    if (GetPlayerRank() != rank) {
        Tell<RankUpCloseMessage>(ModalType::modal_rank_up,
                                 Args(rank, GetPlayerRank(), milestone->weaponId, milestone->skillId))
            .Forget();
    } else {
        Tell<MilestoneReachCloseMessage>(ModalType::modal_milestone_reach, Args(milestone->skillId)).Forget();
    }
    return true;
}

// Records a purchase. If it reaches a milestone, gives its reward and returns it.
std::optional<SkillMilestoneCsv> SkillService::Record(StatType skillId, int slot) {
    _playerData->OnEnhanceOneSkill(skillId);
    ++_playerData->SkillSlots.at(static_cast<size_t>(slot));
    ++_playerData->SkillExp;
    bool isRankUp = CanPlayerRankUp() && GetPlayerRank() != PlayerRank::legendary;
    if (isRankUp) {
        _playerData->PlayerRank = EnumUtils::GetNextEnum(GetPlayerRank());
        _playerData->SkillSlots = {};
    }
    auto next = static_cast<size_t>(GetRawSkillMilestone());
    bool isReached = isRankUp || GetSkillExp() >= ConvertRawSkillMilestone(GetRawSkillMilestone());
    if (!isReached || next >= GetSkillMilestones().size()) return {};
    _playerData->MileStone = static_cast<int>(next) + 1;
    Give(GetSkillMilestones()[next]);
    return GetSkillMilestones()[next];
}

void SkillService::Give(const SkillMilestoneCsv& milestone) {
    if (milestone.IsWeapon()) {
        Single<FeatureCalls>().UnlockItem(milestone.weaponId);
    } else {
        _playerData->OnEnhanceOneSkill(milestone.skillId);
    }
    FirebaseTracker::LogSpecialStat(milestone.IsWeapon() ? milestone.weaponId : ToNumber(milestone.skillId),
                                    EarnSource::upgrade_stat_bonus);
}

void SkillService::CheatUpgradeSkill(StatType skillId, int level) {
    _playerData->CheatSkill(skillId, level);
    ReloadSkillOwnedEffectSummary();
    SavePlayerCollection();
    WorldMessenger::Pub(ReloadEffectService());
}

void SkillService::CheatRank(PlayerRank rank) {
    _playerData->PlayerRank = rank;
    _playerData->SkillSlots = {};
    _playerData->MileStone = ToNumber(rank) * SkillConstant::SKILL_SLOT_TOTAL;
    _playerData->SkillExp = _playerData->MileStone * GetUpgradePerStat();
    SavePlayerCollection();
}
