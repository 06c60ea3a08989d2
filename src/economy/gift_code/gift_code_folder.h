#pragma once
#include "economy/gift_code/gift_code_client.h"

namespace VarloGiftCode {

// Answers a claim if the game has no gift-code server. The file gift_codes/SUMMER26.json in the cloud folder
// contains what a server would send, and the last day of a code that expires:
//
//   {"items": [{"type": 0, "id": 1, "number": 50}], "until": "2027-01-31"}
//
// The cloud also stores which codes a player has used, so that each pays once, on all devices together.
Task<> ClaimFromFolder(GiftCodeOutbound outbound, GiftCodeCallback callback);

}
