#include "modes/dungeon/modal_dungeon_level_select_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "engine/template.h"
#include "modes/dungeon/modal_dungeon_ui.h"
#include "windows/service/ui_service.h"
#include "words/result_code.h"

Task<> ModalDungeonLevelSelectUI::Initialize(const Args& args) {
    std::tie(_dungeonMode) = args.Read<TypeDungeon>();
    titleTxt->SetText(Localized(ToText(_dungeonMode)));
    keyIcon->sprite = LoadSpriteService::LoadMoneySprite(DungeonService::GetDungeonKey(_dungeonMode));
    gate->sprite = LoadSpriteService::LoadDungeonRewardHolder(_dungeonMode);
    ShowLand();
    prevBtn->onClick.Listen(*this, [this] { Select(CurrentLevel() - 1); });
    nextBtn->onClick.Listen(*this, [this] { Select(CurrentLevel() + 1); });
    sweepBtn->onClick.Listen(*this, [this] { OnClickSweep(); });
    battleBtn->onClick.Listen(*this, [this] { OnClickBattle().Forget(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == DungeonService::GetDungeonKey(_dungeonMode)) LoadUI();
    });
    Select(NextLevel());
    co_return;
}

// Shows the background of the battles. Its template is drawn behind everything and has the size of a battle,
// which does not fit here.
void ModalDungeonLevelSelectUI::ShowLand() const {
    std::string stage = PlayerService::DungeonService().BgName(_dungeonMode);
    Object& shown = Instantiate(*Single<Templates>().Find(stage), &*land);
    shown.Find<DrawGroup>()->hasOrder = false;
    shown.SetScale(1);
}

void ModalDungeonLevelSelectUI::DidPopExit(const Args& args) {
    if (_onClose) _onClose();
    ModalView::DidPopExit(args);
}

void ModalDungeonLevelSelectUI::Select(int level) {
    DungeonService& dungeons = PlayerService::DungeonService();
    dungeons.SetSelectedDungeonLevel(_dungeonMode,
                                     std::clamp(level, 1, std::max(dungeons.GetMaxLevel(_dungeonMode), 1)));
    LoadUI();
    LoadReward();
}

void ModalDungeonLevelSelectUI::LoadUI() {
    const DungeonService& dungeons = PlayerService::DungeonService();
    int level = CurrentLevel();
    bool isCleared = level < NextLevel();
    levelTxt->SetText(Localized("level_x", level));
    prevBtn->GetObject().SetActive(level > 1);
    nextBtn->GetObject().SetActive(level < dungeons.GetCurrentDungeonLevel(_dungeonMode, true));
    knockDownObj->SetActive(isCleared);
    sweepBtn->SetSprite(PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::gem, SWEEP_VALUE));
    txtSweep->SetText(Localized(isCleared ? "sweep" : "sweep_previous"));
    keyAmountTxt->SetText(fmt::format(
        "{}/{}", PlayerService::MoneyService().GetMoney(DungeonService::GetDungeonKey(_dungeonMode)),
        DungeonService::GetDungeonRegenMaxKey(_dungeonMode)));
}

void ModalDungeonLevelSelectUI::LoadReward() {
    std::vector<ResourceItem> rewards =
        PlayerService::DungeonService().GetDungeonClearReward(_dungeonMode, CurrentLevel());
    _itemRewards.Fill(rewards, *rewardDungeon, *rootReward,
                      [](ItemReward& cell, ResourceItem& reward) { cell.SetData(reward, {}); });
}

void ModalDungeonLevelSelectUI::OnClickSweep() {
    if (!PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::gem, SWEEP_VALUE)) {
        return UIService::OpenActivityNotEnoughResource(MoneyType::gem);
    }
    if (NextLevel() < 2) {
        return UIService::ShowLogicCodePopup(
            ToNumber(LogicCode::MEMBERSHIP_SWEEP_DUNGEON_IS_NOT_CLEARED_YET));
    }
    sweepBtn->SetInteractable(false, false);
    battleBtn->SetInteractable(false, false);
    UIService::CloseModal(GetObject());
    PlayerService::MoneyService().SubMoney(MoneyType::gem, SWEEP_VALUE, SpendSource::sweep_dungeon, "", true);
    PlayerService::DungeonService().OnDungeonSweep(_dungeonMode, 1).Forget();
}

// Keeps both windows open until clouds cover the screen.
Task<> ModalDungeonLevelSelectUI::OnClickBattle() {
    Handle<ModalDungeonLevelSelectUI> window(this);
    _onClose = nullptr;
    if (auto* list = UIService::GetModal<ModalDungeonUI>(ModalType::modal_dungeon)) list->OnClose = nullptr;
    for (BaseButtonUI* button : {&*sweepBtn, &*battleBtn}) button->SetInteractable(false, false);
    try {
        co_await PlayerService::DungeonService().OpenGamePlayModeDungeon(_dungeonMode, CurrentLevel());
    } catch (const std::exception&) {
        if (window) {
            for (BaseButtonUI* button : {&*sweepBtn, &*battleBtn}) button->SetInteractable(true, false);
        }
        throw;
    }
}
