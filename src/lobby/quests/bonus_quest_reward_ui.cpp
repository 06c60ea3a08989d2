#include "lobby/quests/bonus_quest_reward_ui.h"

#include "core/assets/load_sprite_service.h"
#include "economy/rewards/preview_service.h"
#include "windows/service/ui_service.h"

// ---- a reward ----

void QuestRewardBonusUI::Created() {
    btnClaimReward->onClick.Listen(*this, [this] {
        if (_state == RewardState::CAN_CLAIM) {
            onClaimReward.Raise();
        } else {
            PreviewService::ShowPreview(_resourceItem, *GetObject().Find<UiRect>());
        }
    });
}

void QuestRewardBonusUI::FillData(const ResourceItem& resourceItem, int score, size_t placesAbove) {
    constexpr std::array chests = {"violet", "gold", "silver", "wood"};
    _resourceItem = resourceItem;
    _chestName = chests[std::min(placesAbove, chests.size() - 1)];
    requiredText->SetText(std::to_string(score));
    if (itemReward) itemReward->SetData(_resourceItem, {.isShowPreview = false});
}

void QuestRewardBonusUI::ReloadUI(RewardState rewardState) {
    _state = rewardState;
    bool isClaimed = _state == RewardState::CLAIMED;
    for (const auto& object : claimableObj) object->SetActive(_state == RewardState::CAN_CLAIM);
    for (const auto& object : claimedObj) object->SetActive(isClaimed);
    if (!chest) return;
    chest->sprite =
        LoadSpriteService::LoadSprite(fmt::format("chest_{}{}", _chestName, isClaimed ? "_open" : ""), "ui");
}

// ---- the bar ----

void BonusQuestRewardUI::Created() {
    if (claimAllBtn) claimAllBtn->onClick.Listen(*this, [this] { onClaimAllRewards.Raise(); });
}

void BonusQuestRewardUI::InitData(ScoreRewards data) {
    _data = std::move(data);
    size_t count = _data.rewards.size();
    for (size_t place = 0; QuestRewardBonusUI * shown : _rewards.Show(count, *reward, *container)) {
        auto* rect = shown->GetObject().Find<UiRect>();
        rect->anchorMin.x = rect->anchorMax.x = static_cast<float>(place + 1) / static_cast<float>(count);
        const auto& [score, item] = _data.rewards[place];
        shown->FillData(item, score, count - place - 1);
        shown->onClaimReward.Listen(*this, [this, place] { OnClaimReward(place); });
        ++place;
    }
    OnUpdateScore(false);
}

void BonusQuestRewardUI::OnUpdateScore(bool isAnimated) {
    constexpr float ratioBetweenMaxProgressAndMaxReward = 0.93f;
    constexpr float seconds = 0.3f;
    std::vector<int> scores;
    for (const auto& [score, item] : _data.rewards) scores.push_back(score);
    int score = _data.GetCurrentScore();
    float value = scores.empty()
                      ? 0
                      : UtilityGame::GetProgressPercent(score, scores) * ratioBetweenMaxProgressAndMaxReward;
    _count.Kill();
    if (isAnimated) {
        process->TweenTo(value, seconds).SetClock(TimeKind::Real);
        _count = TweenValue(Life(), _shownScore, score, seconds,
                            [this](int shown) { scoreText->SetText(std::to_string(shown)); });
        _count.SetClock(TimeKind::Real);
    } else {
        process->SetValue(value);
        scoreText->SetText(std::to_string(score));
    }
    _shownScore = score;
    ShowStates();
}

void BonusQuestRewardUI::ShowStates() const {
    bool canClaim = false;
    for (size_t place = 0; place < _data.rewards.size(); ++place) {
        RewardState state = _data.GetRewardState(place);
        _rewards[place].ReloadUI(state);
        canClaim |= state == RewardState::CAN_CLAIM;
    }
    if (!claimAllBtn) return;
    claimAllBtn->SetInteractable(canClaim);
    claimAllBtn->SetNoti(canClaim);
}

void BonusQuestRewardUI::OnClaimReward(size_t place) {
    UIService::ShowRewards(_data.ClaimReward(place)).Forget();
    ShowStates();
}
