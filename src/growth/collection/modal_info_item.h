#pragma once
#include "battle/weapons/weapon_service.h"
#include "core/time/game_speed.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// One level of a weapon. The selected level is larger. A tap on another level selects it.
class InfoWeaponUI : public Component {
public:
    float scaleNormal = 1;
    float scaleClick = 1.25f;
    int level = 0;  // the level that it shows, from 0
    Part<SpriteView> iconWeapon;
    Part<SpriteView> iconWeaponLock;
    Part<SpriteView> bgImage;
    Part<BaseButtonUI> btnInfo;
    Part<BaseButtonUI> btnInfoLock;  // shows a level that is still locked
    Part<Object> lockObj;
    Part<Object> highlightObj;

    // Levels above `currentLevel` are locked. Locked levels up to `currentLevelShow` can still be viewed.
    void FillData(int idWeapon, int currentLevel, int currentLevelShow,
                  std::function<void(int idWeapon, int level)> callbackClick, RarityEnum rarity);
    void SetClicked(int levelClicked);

    void Created() override;
    FIELDS(scaleNormal, scaleClick, level, iconWeapon, iconWeaponLock, bgImage, btnInfo, btnInfoLock, lockObj,
           highlightObj)

private:
    int _id = 0;
    std::function<void(int idWeapon, int level)> _callbackClick;
};

// The tag for one effect of a weapon.
class TagInfoWeapon : public Component {
public:
    Part<Label> txtInfoTag;
    Part<SpriteView> weaponEffectIcon;
    Part<SpriteView> weaponEffectHolder;

    void FillData(RarityEnum rarity, WeaponEffectType type);

    FIELDS(txtInfoTag, weaponEffectIcon, weaponEffectHolder)
};

// Shows what a weapon does at each of its levels. Arguments: (int id, int level, int levelShow), levels from
// 0. Locked levels up to `levelShow` can be viewed. If `level` is below 0, the window opens with `levelShow`.
// A battle behind the window is paused.
class ModalInfoItem : public ModalView {
public:
    Part<SpriteView> title;
    Part<Label> weaponLevelTxt, txtnameWeapon, txtRarityItem, txtTargetEnemy;
    Part<Label> txtContentValue, txtValue, txtContentCooldown, txtCooldown;
    Part<SpriteView> valueHolderImg, cdHolderImg, valueIcon, cdIcon;
    std::vector<Part<SpriteView>> decorRarity;
    std::vector<Part<InfoWeaponUI>> _infoWeaponsUI;
    Part<Object> tagHolder;
    Part<TagInfoWeapon> tagInfoWeapon;  // hidden; the tags are its copies

    Task<> Initialize(const Args& args) override;

    FIELDS(title, weaponLevelTxt, txtnameWeapon, txtRarityItem, txtTargetEnemy, txtContentValue, txtValue,
           txtContentCooldown, txtCooldown, valueHolderImg, cdHolderImg, valueIcon, cdIcon, decorRarity,
           _infoWeaponsUI, tagHolder, tagInfoWeapon)

private:
    void ShowNames(const WeaponConfig& weapon);
    void ShowTags(const WeaponConfig& weapon, const WeaponLevelConfig& config);
    void ReloadInfoItem(int idWeapon, int level);
    void ShowMainValue(const WeaponConfig& weapon, const WeaponLevelConfig& config);

    WidgetList<TagInfoWeapon> _tags;
    GameSpeed::Hold _hold;
};
