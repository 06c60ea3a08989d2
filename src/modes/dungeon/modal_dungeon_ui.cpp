#include "modes/dungeon/modal_dungeon_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "windows/service/ui_service.h"

void RewardDungeon::Init(const Sprite* icon, const std::string& rewardText) {
    iconReward->sprite = icon;
    txtReward->SetText(rewardText);
}

// ---- a dungeon ----

void DungeonButtonUI::Init() {
    baseButtonUI->onClick.Listen(*this, [this] { OnEnterDungeonClicked(); });
    keyIcon->sprite = LoadSpriteService::LoadMoneySprite(DungeonService::GetDungeonKey(gameplayMode));
    WorldMessenger::Listen<DungeonClearMessage>(*this, [this](const DungeonClearMessage& message) {
        if (message.DungeonMode == gameplayMode) ReloadData();
    });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == DungeonService::GetDungeonKey(gameplayMode)) ShowKeys();
    });
}

void DungeonButtonUI::ReloadData() {
    const DungeonService& dungeons = PlayerService::DungeonService();
    int level = dungeons.GetCurrentDungeonLevel(gameplayMode, true);
    levelTxt->SetText(Localized("lv_x", level));
    _rewards.Fill(dungeons.GetDungeonClearReward(gameplayMode, level), *rewardTemplates, *rootRewards,
                  [](RewardDungeon& view, const ResourceItem& reward) {
                      view.Init(LoadSpriteService::LoadMoneySprite(static_cast<MoneyType>(reward.Id)),
                                std::to_string(reward.Quantity));
                  });
    ShowKeys();
}

void DungeonButtonUI::ShowKeys() {
    const DungeonService& dungeons = PlayerService::DungeonService();
    int keys = PlayerService::MoneyService().GetMoney(DungeonService::GetDungeonKey(gameplayMode));
    int videos = DungeonService::GetDungeonRegenWatchAdMaxNumber(gameplayMode);
    int videosLeft = videos - dungeons.GetDungeonWatchAdNumber(gameplayMode);
    bool isForVideo = keys == 0 && videosLeft > 0;
    for (const Part<Object>& shown : {adsIcon, videoPlate}) shown->SetActive(isForVideo);
    for (Object* shown : {&keyIcon->GetObject(), &*keyPlate}) shown->SetActive(!isForVideo);
    keyAmountTxt->SetText(
        keys > 0 ? fmt::format("{}/{}", keys, DungeonService::GetDungeonRegenMaxKey(gameplayMode))
                 : fmt::format("{}/{}", std::max(videosLeft, 0), videos));
}

void DungeonButtonUI::OnEnterDungeonClicked() {
    MoneyType key = DungeonService::GetDungeonKey(gameplayMode);
    if (PlayerService::MoneyService().IsHaveEnoughMoney(key, 1)) return OpenLevels();
    if (PlayerService::DungeonService().GetDungeonWatchAdNumber(gameplayMode) <
        DungeonService::GetDungeonRegenWatchAdMaxNumber(gameplayMode)) {
        return WatchForKey();
    }
    UIService::ShowToastNotification(Localized("not_enough_" + ToText(key)));
}

void DungeonButtonUI::WatchForKey() {
    if (std::exchange(_isWatching, true)) return;
    auto onWatched = [row = Handle<DungeonButtonUI>(this), dungeon = gameplayMode](bool isWatched) {
        if (isWatched) PlayerService::DungeonService().OnDungeonWatchAdSuccess(dungeon);
        if (!row) return;
        row->_isWatching = false;
        if (isWatched) row->OpenLevels();
    };
    PlayerService::AdsService().ShowAd(std::move(onWatched), AdPlacementType::dungeon_get_key);
}

void DungeonButtonUI::OpenLevels() const {
    UIService::OpenModalAsync(ModalType::modal_dungeon_level_select, Args(gameplayMode)).Forget();
}

// ---- the list ----

Task<> ModalDungeonUI::Initialize(const Args&) {
    for (const auto& row : dungeonButtonUIs) row->Init();
    ReloadData();
    // DungeonService handles this message first, and refills the keys.
    WorldMessenger::Listen<NewDayMessage>(*this, &ModalDungeonUI::ReloadData);
    co_return;
}

void ModalDungeonUI::ReloadData() const {
    for (const auto& row : dungeonButtonUIs) row->ReloadData();
}

// ---- the explanation ----

Task<> ModalDungeonInstruction::Initialize(const Args& args) {
    if (const auto* onClose = args.Find<std::function<void()>>(0)) _onClose = *onClose;
    co_return;
}

void ModalDungeonInstruction::DidPopExit(const Args& args) {
    if (_onClose) _onClose();
    ModalView::DidPopExit(args);
}
