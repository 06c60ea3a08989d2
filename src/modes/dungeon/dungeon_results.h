#pragma once
#include "modes/special/special_results.h"

// Arguments: the dungeon and its rewards.
class ActivityWinDungeon : public ActivityWinSpecial {
public:
    Part<Label> dungeonName;
    Part<BaseButtonUI> btnClaim;

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(ActivityWinSpecial, dungeonName, btnClaim)

private:
    Task<> OpenList() override;
};

class ActivityLoseDungeon : public ActivityLoseSpecial {
private:
    Task<> OpenList() override;
    Way GetProgress() const override;
};
