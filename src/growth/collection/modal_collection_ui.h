#pragma once
#include "growth/collection/collection_service.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/sheets/sheet_menu_bar_controller.h"
#include "words/weapon_types.h"

// One level of a weapon: locked, with a reward to take, or finished.
class ItemWeaponCollectionUI : public Component {
public:
    int level = 0;  // the level that it shows, from 0
    Part<SpriteView> weaponImg;
    Part<SpriteView> lockedImg;
    Part<SpriteView> claimImg;
    Part<SpriteView> backgroundImg;
    Part<Object> giftObj;
    Part<Object> lockObj;
    Part<BaseButtonUI> giftBtn;
    Part<BaseButtonUI> infoBtn;
    Part<BaseButtonUI> infoLockBtn;

    // Calls `callback` after the player has taken the reward.
    void FillData(int idWeapon, int levelUnlock, const std::vector<int>& claimedLevels,
                  std::function<void()> callback, RarityEnum rarity);
    void Created() override;

    FIELDS(level, weaponImg, lockedImg, claimImg, backgroundImg, giftObj, lockObj, giftBtn, infoBtn,
           infoLockBtn)

private:
    void TakeGift();
    void OpenInfo() const;

    int _idWeapon = 0;
    int _levelUnlock = -1;
    std::function<void()> _callback;
};

// All levels of one weapon.
class WeaponCollectionUI : public Component {
public:
    std::vector<Part<ItemWeaponCollectionUI>> itemWeapons;

    void FillData(int idWeapon, const std::function<void()>& callback);

    FIELDS(itemWeapons)
};

// All weapons of the game, one in each row.
class SheetWeaponCollection : public SheetView, public ListViewDelegate {
public:
    Part<ListView> list;
    Part<BaseButtonUI> claimAllBtn;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

    int GetNumberOfCells() const override { return _rowCount; }
    void GetCellView(Object& row, int dataIndex) override;

    FIELDS(list, claimAllBtn)

private:
    void ClaimAll();
    void Refresh();

    int _rowCount = 0;
};

class ModalCollectionUI : public ModalView {
public:
    Part<SheetMenuBarController> sheetMenuBar;

    Task<> Initialize(const Args& args) override;

    FIELDS(sheetMenuBar)
};

// Developer tool: unlocks all weapons of the collection.
class CheatCollection : public Component {
public:
    Part<Button> unlockBtn;

    void Created() override;

    FIELDS(unlockBtn)
};
