#pragma once
#include "base/task.h"

class PlayerBridge;

// Something that fights beside the hero, like the spells and the pets. Every mode creates all companions, in
// the order in which they joined, and calls them at the same moments:
//
//   class PetManager : public BattleCompanion { … };
//   Single<BattleCompanions>().Join<PetManager>();      in the feature's registration function
class BattleCompanion {
public:
    virtual ~BattleCompanion() = default;

    virtual Task<> Initialize(PlayerBridge& hero) = 0;  // the mode opens
    virtual void ChangeToMove(bool isMove) {}           // the hero walks to the next stop (true), or arrives
    virtual void HandleOnFight() {}                     // the fight of a wave begins
    virtual void Stop() {}                              // the fight is over, or the hero is dead
    virtual void DeSpawn() {}                           // the mode closes
    // The range of its spells; 0 without spells.
    virtual float GetSpellRange() const { return 0; }
};

// Knows the classes of all companions.
class BattleCompanions {
public:
    using List = std::vector<std::shared_ptr<BattleCompanion>>;

    template <class T>
    void Join() {
        _makers.push_back([]() -> std::shared_ptr<BattleCompanion> { return std::make_shared<T>(); });
    }
    // Creates new companions for a battle.
    List Make() const {
        List companions;
        for (const auto& make : _makers) companions.push_back(make());
        return companions;
    }

private:
    std::vector<std::function<std::shared_ptr<BattleCompanion>()>> _makers;
};
