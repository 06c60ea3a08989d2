#include "app/developer/cheat_saves.h"

#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"
#include "windows/service/ui_service.h"

namespace {

// Reloads the game with the save that was just loaded, and closes all windows.
void RestartGame() {
    constexpr bool readSaveAgain = true;
    PlayerService::ReloadData();
    UIService::OpenActivity(ActivityType::activity_reload_game, Args(readSaveAgain),
                            {.layer = UiConstant::ActivityLoading})
        .Forget();
    UIService::CloseAllModals(UiConstant::Modals);
}

}

// ---- saves of other players ----

void CheatReloadData::Created() {
    reloadBtn->onClick.Listen(*this, [this] { LoadPlayer(idInput->Text()).Forget(); });
    sendDataBtn->onClick.Listen(*this, [] { Single<PlayerSaveLoadService>().CheatSaveDataToFireStore(); });
}

Task<> CheatReloadData::LoadPlayer(std::string playerId) {
    ResultCode result = LogicCode::FAILED;
    if (!playerId.empty()) result = co_await Single<PlayerSaveLoadService>().CheatLoadData(playerId);
    if (result.LogicCode == LogicCode::FAILED) co_return LogHelper::LogError("Id user not found");
    RestartGame();
}

// ---- saves under a name ----

void CheatToolSaveLoad::Created() {
    saveButton->onClick.Listen(*this, [this] {
        if (HasName()) Single<PlayerSaveLoadService>().BindDataToSave(documentName->Text()).Forget();
    });
    loadButton->onClick.Listen(*this, [this] {
        if (HasName()) Load(documentName->Text()).Forget();
    });
}

bool CheatToolSaveLoad::HasName() const {
    if (documentName->Text().empty()) LogHelper::LogError("Document ID cannot be empty.");
    return !documentName->Text().empty();
}

Task<> CheatToolSaveLoad::Load(std::string name) {
    PlayerSaveLoadService& saves = Single<PlayerSaveLoadService>();
    saves.IsStart = false;  // a part of a save must not be uploaded
    co_await saves.LoadDataFromServerAdmin(std::move(name), [&saves](bool isLoaded) {
        if (isLoaded) {
            RestartGame();
        } else {
            UIService::ShowToastNotification("Load data failed");
        }
        saves.IsStart = true;
    });
}
