#pragma once
#include "economy/rewards/item_reward.h"
#include "words/shop_types.h"

// A place in a pack for which the player chooses the reward.
class CustomizeItemReward : public ItemReward {
public:
    Part<Button> btnCustomEmpty;
    Part<Button> btnCustomSwap;
    Part<Object> selectCustomEmptyObj;
    Part<Object> haveRewardObj;

    int IdReward() const { return _idReward; }
    // idReward is -1 while nothing is chosen.
    void SetDataSelect(PackType packType, int idCustomize, int idInPack, int idReward, bool canSelect);
    // Call it when the player has chosen. SetData() then shows the reward.
    void ReloadData(int idReward);

    void Created() override;

    FIELDS_BEYOND(ItemReward, btnCustomEmpty, btnCustomSwap, selectCustomEmptyObj, haveRewardObj)

private:
    void ShowChoice(bool isChosen, bool canSwap);
    void OnClickedCustom() const;

    int _idReward = -1;
    int _currentIdInPack = 0;
    int _idCustomize = 0;
    PackType _packType = PackType::REMOVE_AD_NORMAL;
};
