#include "modes/tower/tower_results.h"

#include "core/text/localize_service.h"
#include "modes/tower/manager_mode_tower.h"
#include "modes/tower/modal_challenge.h"
#include "windows/service/ui_service.h"

namespace {

// The tower opens over the list of challenges. Closing the list leads to the main menu.
Task<> OpenTower() {
    co_await UIService::OpenActivity(ActivityType::activity_tower, Args(false));
    co_await UIService::OpenModalAsync(ModalType::modal_challenge, {}, {.playAnimation = false});
    if (auto* challenge = UIService::GetModal<ModalChallenge>(ModalType::modal_challenge)) {
        challenge->OnClose = [] { UIService::PubShowMainMenuScreen(); };
    }
}

}

// ---- victory ----

Task<> ActivityWinTower::OpenList() { return OpenTower(); }

Task<> ActivityWinTower::Initialize(const Args& args) {
    auto [level, floor, rewards] = args.Read<int, int, std::vector<ResourceItem>>();
    const TowerService& tower = PlayerService::TowerService();
    co_await ActivityWinSpecial::Initialize(args);
    int floors = tower.GetNumberFloor(level);
    floorName->SetText(fmt::format("{} {}", Localized("tower"), level));
    txtProgress->SetText(Localized("progress_x", floor, floors));
    progressTower->SetValue(static_cast<float>(floor) / static_cast<float>(floors));
    ShowRewards(rewards);

    bool isChest = tower.IsLevelJustPassed();
    btnOpenChest->GetObject().SetActive(isChest);
    for (const auto& button : {&btnClose, &btnNext}) (*button)->GetObject().SetActive(!isChest);
    LeadToList(*btnOpenChest);
    Lead(*btnNext, [this] { OnNextFloorClicked(); });
    btnAutoNextBattle->onClick.Listen(*this, [this] { OnClickedBtnAuto(); });
    StopCoolDown();
    if (tower.IsAuto() && !isChest && tower.CanSpendTicket()) StartCountDown().Forget();
}

void ActivityWinTower::OnNextFloorClicked() {
    TowerService& tower = PlayerService::TowerService();
    StopCoolDown();
    const auto* battle = dynamic_cast<ManagerModeTower*>(ManagerModeBase::instance());
    if (!battle || !battle->CanContinue()) {  // the battle cannot continue
        return UIService::HideActivity(ActivityType::activity_win_tower).Forget();
    }
    if (!tower.CanSpendTicket()) {
        SetButtons(true);
        return UIService::ShowRefusal(Localized("not_enough_" + ToText(MoneyType::tower_ticket)));
    }
    tower.SpendTicket(1, SpendSource::start_tower, "");
    UIService::HideActivity(ActivityType::activity_win_tower).Forget();
    WorldMessenger::Pub(TowerNextMessage());
}

// ---- auto play ----

void ActivityWinTower::OnClickedBtnAuto() {
    const TowerService& tower = PlayerService::TowerService();
    StopCoolDown();
    if (tower.IsAuto() && !tower.IsLevelJustPassed()) StartCountDown().Forget();
}

Task<> ActivityWinTower::StartCountDown() {
    for (int left = DELAY_TIME; left > 0; --left) {
        btnNext->SetButtonName(fmt::format("{} ({})", Localized("next_floor"), left));
        co_await Seconds(1, LifeOf(_countDown));
        if (!btnNext->IsInteractable()) co_return;  // the player has pressed a button
    }
    btnNext->onClick.Raise();
}

void ActivityWinTower::StopCoolDown() {
    _countDown.End();
    btnNext->SetButtonName(Localized("next_floor"));
}

// ---- defeat ----

Task<> ActivityLoseTower::OpenList() { return OpenTower(); }

ActivityLoseSpecial::Way ActivityLoseTower::GetProgress() const {
    const TowerService& tower = PlayerService::TowerService();
    return {tower.CurrentFloor() - 1, tower.NumberFloor()};
}
