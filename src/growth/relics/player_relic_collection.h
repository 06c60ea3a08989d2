#pragma once
#include "base/record.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/relic_types.h"

struct RelicConstant {
    static constexpr int RELIC_DEFAULT_LEVEL = 1;
    static constexpr int RELIC_NONE = -1;
    static constexpr int RELIC_MAX_LEVEL = 30;
};

struct PlayerRelic {
    int Id = 0;
    int Level = 0;

    int Key() const { return Id; }
    template <class F>
    void Fields(F& f) {
        f(Id, "Id", "relic_id");
        f(Level, "Level", "level");
    }
};

// The equipped relic of one kind.
struct PlayerRelicSlot {
    ::RelicType RelicType = ::RelicType::r1;
    int Id = 0;  // RELIC_NONE for an empty place

    ::RelicType Key() const { return RelicType; }
    template <class F>
    void Fields(F& f) {
        f(RelicType, "RelicType", "relic_type");
        f(Id, "Id", "relic_id");
    }
};

// The relics that the player has found and equipped, and which lists are open.
class PlayerRelicCollection : public BasePlayerComponent {
public:
    OrderedMap<int, PlayerRelic> RelicOwned;
    OrderedMap<RelicType, PlayerRelicSlot> RelicEquipped;
    OrderedMap<RelicType, bool> RelicCollectionCollapse;  // true: the list of this kind is open

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(RelicOwned, "RelicOwned", "relic_owned");
        f(RelicEquipped, "RelicEquipped", "relic_equipped");
        f(RelicCollectionCollapse, "RelicCollectionCollapse");
    }
};

inline constexpr SaveSlotOf<PlayerRelicCollection> RelicCollection{PlayerCollectionName::PLAYER_RELIC};
