#pragma once
#include "player/save/player_collection_name.h"
#include "player/save/raw_player_collection.h"

inline constexpr SaveSlotOf<RawPlayerCollection> CampaignCollection{PlayerCollectionName::PLAYER_CAMPAIGN};
