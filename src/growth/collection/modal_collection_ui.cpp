#include "growth/collection/modal_collection_ui.h"

#include "battle/weapons/weapon_service.h"
#include "core/assets/load_sprite_service.h"
#include "engine/tables.h"
#include "windows/service/ui_service.h"

void ItemWeaponCollectionUI::Created() {
    giftBtn->onClick.Listen(*this, [this] { TakeGift(); });
    for (BaseButtonUI* button : {infoBtn.Get(), infoLockBtn.Get()}) {
        button->onClick.Listen(*this, [this] { OpenInfo(); });
    }
}

void ItemWeaponCollectionUI::FillData(int idWeapon, int levelUnlock, const std::vector<int>& claimedLevels,
                                      std::function<void()> callback, RarityEnum rarity) {
    _idWeapon = idWeapon;
    _levelUnlock = levelUnlock;
    _callback = std::move(callback);
    for (SpriteView* image : {weaponImg.Get(), lockedImg.Get(), claimImg.Get()}) {
        image->sprite = LoadSpriteService::LoadIconWeaponInfo(idWeapon, level + 1);
    }
    backgroundImg->sprite = LoadSpriteService::LoadHolderRarity(rarity);
    bool isReached = levelUnlock >= level;
    bool isClaimed = std::ranges::find(claimedLevels, level) != claimedLevels.end();
    lockObj->SetActive(!isReached);
    infoBtn->GetObject().SetActive(isReached);
    giftObj->SetActive(isReached && !isClaimed);
}

void ItemWeaponCollectionUI::TakeGift() {
    giftObj->SetActive(false);
    PlayerService::CollectionService().ClaimRewardUnlockWeapon(_idWeapon, level);
    if (_callback) _callback();
}

void ItemWeaponCollectionUI::OpenInfo() const {
    UIService::OpenModalAsync(ModalType::modal_info_item, Args(_idWeapon, _levelUnlock, level),
                              {.modalLayer = UiConstant::ModalPreview})
        .Forget();
}

void WeaponCollectionUI::FillData(int idWeapon, const std::function<void()>& callback) {
    const CollectionService& collection = PlayerService::CollectionService();
    RarityEnum rarity = Single<WeaponService>().GetWeaponConfig(idWeapon).weaponRarity;
    for (auto& item : itemWeapons) {
        item->FillData(idWeapon, collection.GetLevelUnlockItem(idWeapon),
                       collection.GetRewardsUnlockItem(idWeapon), callback, rarity);
    }
}

Task<> SheetWeaponCollection::Initialize(const Args&) {
    claimAllBtn->onClick.Listen(*this, [this] { ClaimAll(); });
    _rowCount = static_cast<int>(Single<Tables>().Load<WeaponConfigData>().weaponConfigs.size());
    list->SetDelegate(*this);
    list->Reload();
    Refresh();
    co_return;
}

void SheetWeaponCollection::DidEnter(const Args&) {
    constexpr float seconds = 0.5f;
    int id = 0;
    bool isAnyWaiting = PlayerService::CollectionService().CanClaimRewardWeapons(id);
    list->JumpToDataIndex(isAnyWaiting ? id - 1 : 0, seconds).SetEase(Ease::linear);
}

// Weapons are numbered from 1 without a gap.
void SheetWeaponCollection::GetCellView(Object& row, int dataIndex) {
    row.Find<WeaponCollectionUI>()->FillData(dataIndex + 1, [this] { Refresh(); });
}

void SheetWeaponCollection::ClaimAll() {
    PlayerService::CollectionService().ClaimRewardAllUnlockWeapon();
    list->Reload(list->ScrollPosition());
    Refresh();
}

void SheetWeaponCollection::Refresh() {
    claimAllBtn->SetInteractable(PlayerService::CollectionService().GetNotification());
}

Task<> ModalCollectionUI::Initialize(const Args&) {
    sheetMenuBar->Initialize();
    co_await sheetMenuBar->GoToFirstSheetAsync();
}

void CheatCollection::Created() {
    unlockBtn->onClick.Listen(*this, [] { PlayerService::CollectionService().CheatUnlockAllWeapon(); });
}
