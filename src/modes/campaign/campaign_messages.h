#pragma once

// The steps of a campaign's run. Quests, events and offers listen.

struct StartBattleMessage {};       // the fight of a wave begins
struct PassWaveCampaignMessage {};  // it is over, and the run goes on
struct FailCampaignMessage {};      // the run is lost
struct CloseCampaignMessage {};     // the player leaves it
struct PayCampaignMessage {         // it pays these coins now, and a window will tell him
    int coins;
};
struct MoveToStartGameMessage {};  // the merchant before the first wave is done
struct ExitShopMessage {};
struct BuyShopCampaignMessage {
    int idShop;
};
