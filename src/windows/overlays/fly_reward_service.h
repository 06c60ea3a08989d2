#pragma once
#include "base/handle.h"
#include "engine/atlas.h"
#include "engine/geometry.h"
#include "words/resource_types.h"

// A widget that the icons of a reward fly to, like the counter of a currency.
class IFlyReward {
public:
    virtual ::ResourceType ResourceType() const = 0;
    virtual int TargetId() const = 0;  // id within the type, for money the currency
    virtual const Sprite* Icon() const = 0;
    virtual Vector2 EndPos() const = 0;  // on the screen
    virtual Vector2 IconSize() const = 0;
    virtual float ScaleStart() const { return 0.2f; }  // when an icon is first shown
    virtual float ScaleEnd() const { return 1.5f; }    // when it has spread

    // Called before a grant with flying icons changes the balance.
    virtual void SetupFly() = 0;
    // `startValue` is the number to show during the flight. -1 keeps the present one.
    virtual void OnStartFly(int startValue) = 0;
    virtual void OnReachTarget() = 0;  // the first icon has arrived

    virtual const Mortal* HandleOwner() const = 0;

protected:
    ~IFlyReward() = default;
};

// Finds the widget that the icons of a reward fly to. If several fit, it is the one that registered last.
class FlyRewardService {
public:
    static void RegisterRewardType(IFlyReward& target);
    static void UnRegisterRewardType(IFlyReward& target);

    // Prepares the target before the balance changes.
    static void SetupFlyReward(ResourceType type, int targetId);
    // Does nothing if there is no target.
    static void ShowFlyRewardAnim(ResourceType type, int targetId, Vector2 startPos, int itemCount,
                                  int startValue);

private:
    static IFlyReward* Find(ResourceType type, int targetId);

    std::map<std::pair<ResourceType, int>, std::vector<IFlyReward*>> _targets;
};
