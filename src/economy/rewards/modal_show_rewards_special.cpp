#include "economy/rewards/modal_show_rewards_special.h"

#include "core/sound/audio_utils.h"
#include "economy/rewards/resource_service.h"
#include "ui/late_taps.h"

void ChestReward::LeapFrom(Vector2 chest) {
    constexpr float height = 300, seconds = 0.38f;
    PlayAnim(false);
    HideCover();
    shine->SetActive(IsGreat());
    Single<UiLayout>().Update();  // otherwise the layout would move it during the jump
    Vector2 place = container->Position();
    container->SetWorldPosition(chest);
    TweenJump(*container, place, height, 1, seconds).SetClock(TimeKind::Real);
    AudioUtils::PlayUISound(IsGreat() ? AudioClipName::receive_reward : AudioClipName::put_item).Forget();
}

void ChestReward::Appear() {
    PlayAnim(true);
    shine->SetActive(IsGreat());
}

Task<> ModalShowRewardsSpecial::Initialize(const Args& args) {
    constexpr size_t inRow = 5;
    constexpr float rowHeight = 214;
    auto [rewards] = args.Read<std::vector<ResourceItem>>();
    rewards.resize(std::min<size_t>(rewards.size(), itemViewCount));
    for (ResourceItem& item : rewards) {
        if (item.Rarity == ResourceRarity::none) {
            item.Rarity = ResourceService::GetRarity(item.ResourceType, item.Id);
        }
    }
    std::ranges::stable_sort(rewards, {}, &ResourceItem::Rarity);
    band->size.y += rowHeight * static_cast<float>((rewards.size() - 1) / inRow);
    _cards.Fill(rewards, *itemReward, *parent, [](ChestReward& card, ResourceItem& item) {
        card.SetData(item);
        card.Setup(false);
    });
    foot->SetActive(false);
    blockClick->GetObject().SetActive(true);
    blockClick->onClick.Listen(*this, [this] { _isHurried = true; });
    AudioUtils::PlayUISound(AudioClipName::show_rewards).Forget();
    Reveal().Forget();
    co_return;
}

Task<> ModalShowRewardsSpecial::Reveal() {
    constexpr double unfolding = 0.35, usual = 0.12, landing = 0.5;
    // Great rewards have a longer pause. If there are many, they share the time of `allGreat`.
    constexpr double great = 0.55, allGreat = 2.5;
    double greatOnes = static_cast<double>(std::ranges::count_if(_cards.All(), &ChestReward::IsGreat));
    co_await Pause(unfolding);
    for (ChestReward* card : _cards.All()) {
        co_await Pause(card->IsGreat() ? std::min(great, allGreat / greatOnes) : usual);
        _isHurried ? card->Appear() : card->LeapFrom(mouth->WorldPosition());
    }
    co_await Pause(landing);
    blockClick->GetObject().SetActive(false);
    foot->SetActive(true);
}

// Ends at once when the player has tapped.
Task<> ModalShowRewardsSpecial::Pause(double seconds) {
    double end = Single<FrameLoop>().RealTime() + seconds;
    co_await Until([this, end] { return _isHurried || Single<FrameLoop>().RealTime() >= end; }, Life());
}

void ModalShowRewardsSpecial::WillPopExit(const Args&) {
    Single<LateTaps>().Begin();
    WorldMessenger::Pub(WillCloseModalShowRewardsMessage());
}

// Closes the window only after the player has seen everything.
bool ModalShowRewardsSpecial::GoBack() {
    _isHurried = true;
    return blockClick->GetObject().IsActive();
}
