#include "windows/overlays/fly_reward_service.h"

#include "base/messenger.h"
#include "windows/service/ui_messages.h"

void FlyRewardService::RegisterRewardType(IFlyReward& target) {
    Single<FlyRewardService>()._targets[{target.ResourceType(), target.TargetId()}].push_back(&target);
}

void FlyRewardService::UnRegisterRewardType(IFlyReward& target) {
    auto& targets = Single<FlyRewardService>()._targets[{target.ResourceType(), target.TargetId()}];
    auto place = std::ranges::find(targets, &target);
    if (place != targets.end()) targets.erase(place);
}

IFlyReward* FlyRewardService::Find(ResourceType type, int targetId) {
    const auto& targets = Single<FlyRewardService>()._targets;
    auto found = targets.find({type, targetId});
    return found == targets.end() || found->second.empty() ? nullptr : found->second.back();
}

void FlyRewardService::SetupFlyReward(ResourceType type, int targetId) {
    if (IFlyReward* target = Find(type, targetId)) target->SetupFly();
}

void FlyRewardService::ShowFlyRewardAnim(ResourceType type, int targetId, Vector2 startPos, int itemCount,
                                         int startValue) {
    IFlyReward* target = Find(type, targetId);
    if (!target) return;
    target->OnStartFly(startValue);
    ItemFlyMessage message{.icon = target->Icon(), .startPos = startPos, .endPos = target->EndPos()};
    message.scaleStart = target->ScaleStart();
    message.scaleEnd = target->ScaleEnd();
    message.callback = [receiver = Handle<IFlyReward>(target)] {
        if (receiver) receiver->OnReachTarget();
    };
    message.valueItem = itemCount;
    message.iconSize = target->IconSize();
    message.spreadRadius = std::max(20.0f * static_cast<float>(itemCount) + 100, 300.0f);
    WorldMessenger::Pub(message);
}
