#pragma once

// The steps of a run. Quests, events and offers listen to them.

struct StartBattleMessage {};       // the fight of a wave begins
struct PassWaveCampaignMessage {};  // a wave is over, and the run continues
struct FailCampaignMessage {};      // the run is lost
struct CloseCampaignMessage {};     // the player leaves the run
struct PayCampaignMessage {         // the run pays these coins; a window will announce them
    int coins;
};
struct MoveToStartGameMessage {};  // the merchant before the first wave is done
struct ExitShopMessage {};
struct BuyShopCampaignMessage {
    int idShop;
};
