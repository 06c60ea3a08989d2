#pragma once
#include "engine/atlas.h"
#include "words/resource_types.h"

// The arguments of the common dialogs.

struct ModalConfirmData {
    std::string title;
    std::string content;
    std::function<void()> onYesClick;
    std::function<void()> onNoClick;
    std::string textYes;
    std::string textNo;
    bool haveNoButton = true;
    bool reverseButton = false;
};

// An offer: gems instead of a currency that the player lacks.
struct NotEnoughResourceData {
    MoneyType moneyType = MoneyType::none;
    int moneyValue = 0;  // the amount that the gems buy
    int gemExchange = 0;
    std::function<void(bool isConfirmed, const NotEnoughResourceData& data)> onClick;
};

struct ReviveHeroData {
    int heroId = 0;
    int gemCost = 0;
    std::function<void(bool isConfirmed, int heroId)> onClick;
};

struct AdCampaignReward {
    std::function<void(bool isWatched)> onClick;
    const Sprite* iconReward = nullptr;
    std::string title;
};
