#pragma once
#include "base/task.h"

class PlayerBridge;

// Somebody who goes to battle beside the hero and fights by himself: his spells, his pets. Every mode takes
// all of them along, in the order in which they joined, and calls them at the same moments:
//
//   class PetManager : public BattleCompanion { … };
//   Single<BattleCompanions>().Join<PetManager>();      in the feature's registration function
class BattleCompanion {
public:
    virtual ~BattleCompanion() = default;

    virtual Task<> Initialize(PlayerBridge& hero) = 0;  // the mode opens
    virtual void ChangeToMove(bool isMove) {}           // the hero walks to the next stop, and arrives
    virtual void HandleOnFight() {}                     // the fight of a wave begins
    virtual void Stop() {}                              // it is over, or the hero is dead
    virtual void DeSpawn() {}                           // the mode closes
    // How far his spells reach; 0 without any.
    virtual float GetSpellRange() const { return 0; }
};

// Who comes along.
class BattleCompanions {
public:
    using List = std::vector<std::shared_ptr<BattleCompanion>>;

    template <class T>
    void Join() {
        _makers.push_back([]() -> std::shared_ptr<BattleCompanion> { return std::make_shared<T>(); });
    }
    // New ones for a battle.
    List Make() const {
        List companions;
        for (const auto& make : _makers) companions.push_back(make());
        return companions;
    }

private:
    std::vector<std::function<std::shared_ptr<BattleCompanion>()>> _makers;
};
