#pragma once
#include "economy/gift_code/gift_code_client.h"

namespace VarloGiftCode {

// Answers a claim when no server is named. The file gift_codes/SUMMER26.json of the cloud folder holds what a
// server would send, and the last day of a code that expires:
//
//   {"items": [{"type": 0, "id": 1, "number": 50}], "until": "2027-01-31"}
//
// The cloud also notes which codes a player has used: each pays once, whatever his device.
Task<> ClaimFromFolder(GiftCodeOutbound outbound, GiftCodeCallback callback);

}
