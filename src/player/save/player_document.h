#pragma once
#include "base/record.h"

// One collection of an exported save.
struct PlayerDataFirestore {
    std::string CollectionName;
    std::string JsonData;

    template <class F>
    void Fields(F& f) {
        f(CollectionName, "CollectionName", "collection_name");
        f(JsonData, "JsonData", "json_data");
    }
};

// A save that a developer has exported under a name.
struct PlayerDocument {
    static constexpr const char* COLLECTION = "server_admin_data_test";

    OrderedMap<std::string, PlayerDataFirestore> PlayerData;  // by collection

    template <class F>
    void Fields(F& f) {
        f(PlayerData, "PlayerData", "player_data");
    }
};
