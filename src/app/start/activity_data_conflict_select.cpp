#include "app/start/activity_data_conflict_select.h"

#include <ctime>

#include "base/busy.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "core/time/time_service.h"
#include "economy/money/player_money_collection.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_save_load_service.h"
#include "windows/service/ui_service.h"

namespace {

// Returns the time in the device's time zone. Each language has its own order of the parts.
std::string ToLocalText(DateTime time) {
    std::time_t seconds = time.UnixSeconds();
    std::tm local{};
    localtime_r(&seconds, &local);
    int hourOfHalfDay = (local.tm_hour + 11) % 12 + 1;
    return Localized("date_and_time", local.tm_mday, local.tm_mon + 1, local.tm_year + 1900, local.tm_hour,
                     local.tm_min, local.tm_sec, hourOfHalfDay, local.tm_hour < 12 ? "AM" : "PM");
}

std::string NameOfSide(bool isLocal) {
    return Localized(isLocal ? LocalizeConstant::DEVICE : LocalizeConstant::CLOUD);
}

}

void SelectDataElement::InitData(bool isLocal) {
    auto copyOf = [isLocal](const auto& slot) {
        return isLocal ? slot.SnapshotFromDevice() : slot.SnapshotFromFirestore();
    };
    const auto& save = Single<PlayerSaveLoadService>();
    auto auth = copyOf(save[AuthCollection]);
    auto campaign = copyOf(save[CampaignCollection]);
    auto money = copyOf(save[MoneyCollection]);

    buttonTxt->SetText(NameOfSide(isLocal));
    nameTxt->SetText(auth ? auth->PlayerName : "");
    int level = campaign ? campaign->GetCampaignLevelNext() : 0;
    const CampaignLevelConfig& stage = PlayerService::CampaignService().LevelConfig(level, true);
    chapterTxt->SetText(CampaignService::GetChapterText(level));
    campaignNameTxt->SetText(Localized(stage.nameCampagin));
    iconCampaign->sprite =
        LoadSpriteService::LoadSprite(stage.iconName, PathConstants::ICON_CAMPAIGN_SPRITE_ATLAS);
    _lastSaveTime = money ? money->LastSaveTime : TimeService::CurrentTime().AddDays(-1);
    lastLoginTimeTxt->SetText(Localized(LocalizeConstant::LAST_SAVE) + "\n" + ToLocalText(_lastSaveTime));
}

Task<> ActivityDataConflictSelect::Initialize(const Args& args) {
    std::tie(_callback) = args.Read<std::function<void()>>();
    localData->selectBtn->onClick.Listen(*this, [this] { OnClickSelect(true).Forget(); });
    cloudData->selectBtn->onClick.Listen(*this, [this] { OnClickSelect(false).Forget(); });
    ShowSides();
    co_return;
}

void ActivityDataConflictSelect::ShowSides() {
    localData->InitData(true);
    cloudData->InitData(false);
    DateTime local = localData->LastSaveTime(), cloud = cloudData->LastSaveTime();
    // A time that is days ahead comes from a wrong clock. Then neither side is marked as the newer one.
    bool isKnown = std::max(local, cloud) < TimeService::CurrentTime().AddDays(1);
    localData->MarkNewer(isKnown && local > cloud);
    cloudData->MarkNewer(isKnown && cloud > local);
}

Task<> ActivityDataConflictSelect::OnClickSelect(bool isLocal) {
    if (_isSelecting) co_return;
    Busy busy(*this, _isSelecting);
    bool isSure = co_await UIService::AskPopupConfirm(
        Localized(LocalizeConstant::CONFIRM_SELECT_DATA, NameOfSide(isLocal)),
        {.layerModal = UiConstant::ModalNotification});
    if (isSure) co_await Select(isLocal);
}

Task<> ActivityDataConflictSelect::Select(bool isLocal) {
    bool isStillGood = co_await Single<PlayerSaveLoadService>().IsOfferStillGood();
    if (!isStillGood) {
        ShowSides();
        co_await UIService::OpenModalPopupConfirm(
            {}, Localized("cloud_save_changed"),
            {.haveNoButton = false, .layerModal = UiConstant::ModalNotification});
        co_return;
    }
    Single<PlayerSaveLoadService>().SelectSnapshotAndSave(isLocal, _callback);
    // Closes the account window, if the player came from there.
    UIService::CloseModalPreviewAsync().Forget();
}
