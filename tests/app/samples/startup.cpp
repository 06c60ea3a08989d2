#include "app/start/activity_force_update.h"
#include "base/messenger.h"
#include "core/text/localize_service.h"
#include "economy/money/player_money_collection.h"
#include "player/login/firebase_service.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_save_load_service.h"
#include "tests/app/window_samples.h"
#include "tests/stat_effect.h"
#include "ui/label.h"
#include "ui/progress_bar.h"
#include "windows/service/ui_service.h"
#include "words/stat_constant.h"

namespace {

// Shows the loading screen half-way. Opened as a window, it would load the game again.
void ShowStart() {
    Object& layer = UIController::FindLayer(UiConstant::ActivityLoading)->GetObject();
    Object& loading = Instantiate(*Single<Templates>().Find("activity_start_game"), &layer);
    loading.Find<WindowView>()->Initialize({}).Forget();
    loading.FindInChildren<ProgressBar>()->SetValue(0.5f);
    loading.FindObject("percent")->Find<Label>()->SetText("50.00%");
}

void OpenOverLoading(ActivityType activity, Args args) {
    UIService::OpenActivity(activity, std::move(args), {.layer = UiConstant::ActivityLoading}).Forget();
}

// Opens the choice between two saves. The one in the cloud is a little older.
Task<> OpenChooser() {
    auto& save = Single<PlayerSaveLoadService>();
    for (SaveSlot* slot : std::initializer_list<SaveSlot*>{&save[AuthCollection], &save[MoneyCollection]}) {
        co_await slot->CheatSaveOnline();
        co_await slot->LoadOnline(Single<FirebaseService>().GetPlayerId());
    }
    co_await RealSeconds(2);
    save[MoneyCollection].TrySaveOffline();
    std::function<void()> onSelected = [] {
        OpenOverLoading(ActivityType::activity_reload_game, Args(true));
        UIService::HideActivity(ActivityType::activity_data_conflict_select, true,
                                UiConstant::ActivityLoading)
            .Forget();
    };
    OpenOverLoading(ActivityType::activity_data_conflict_select, Args(std::move(onSelected)));
}

void OpenStats() {
    GiveEffects({StatEffect(StatType::health, 1460), StatEffect(StatType::attack, 11)});
    UIService::OpenModalAsync(ModalType::modal_stat).Forget();
}

void AskOverLoading(std::string text, ConfirmOptions options) {
    options.layerModal = UiConstant::ModalNotification;
    UIService::OpenModalPopupConfirm([] {}, std::move(text), std::move(options)).Forget();
}

const AddSamples startup({
    {"modal_pop_up_confirm_unreadable",
     [] {
         AskOverLoading(Localized("save_unreadable", "player_unlock_feature.es3", "Permission denied"),
                        {.textYes = Localized("try_again"), .haveNoButton = false});
     }},
    {"modal_pop_up_confirm_repair",
     [] {
         AskOverLoading(Localized("cloud_save_damaged"),
                        {.textYes = Localized("repair"), .textNo = Localized("later")});
     }},
    {"modal_stat", OpenStats},
    {.key = "activity_start_game", .open = ShowStart, .isLast = true},
    {"activity_reload_game", [] { OpenOverLoading(ActivityType::activity_reload_game, {}); }, 2},
    {.key = "activity_force_update",
     .open =
         [] {
             OpenOverLoading(ActivityType::activity_force_update, Args(ForceUpdateData{"1.2.9", "1.3.0"}));
         },
     .isLast = true},
    {"activity_transition", [] { WorldMessenger::Pub(TransitionMessage()); }, 0.4},
    {"activity_transition_dust",
     [] { WorldMessenger::Pub(TransitionMessageSetUpTime{0.75f, 0.75f, 0.75f, 0.75f, {}}); }, 0.5},
    {"activity_data_conflict_select", [] { OpenChooser().Forget(); }, 4},
});

}
