#include "player/account/account_service.h"

#include "player/login/login_service.h"
#include "player/save/player_auth_service.h"
#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"
#include "player/tracking/tracking_service.h"

class AccountService::BusyTime {
public:
    explicit BusyTime(AccountService& service) : _service(service) { Set(true); }
    ~BusyTime() {
        if (!_lasts) Set(false);
    }
    void LastUntilTheEnd() { _lasts = true; }

private:
    void Set(bool isBusy) {
        _service._isBusy = isBusy;
        _save.IsStart = !isBusy;
    }

    AccountService& _service;
    PlayerSaveLoadService& _save = Single<PlayerSaveLoadService>();
    bool _lasts = false;
};

bool AccountService::IsSaveInQuestion() const {
    bool isChoosing = _hasConflict && !PlayerService::PlayerAuthService().IsSelectedConflictData();
    return _isBusy || isChoosing || !PlayerService::TrackingService().HoldsCurrentSave();
}

Task<AccountService::Answer> AccountService::Bind(int authMethod) {
    if (_isBusy) co_return std::nullopt;
    BusyTime busy(*this);
    // The sign-in can change the account. If the game ends halfway, the next start must ask which save to
    // keep.
    PlayerAuthService& auth = PlayerService::PlayerAuthService();
    bool wasSelected = auth.IsSelectedConflictData();
    auth.SetSelectedConflictData(false);
    ResultCode result = LogicCode::FAILED;
    try {
        result = co_await Single<LoginService>().Login(authMethod);
        if (result.LogicCode == LogicCode::SUCCESS) {
            result = co_await Single<PlayerSaveLoadService>().LoadDataAfterBinding();
        } else {
            auth.SetSelectedConflictData(wasSelected);
        }
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        result = LogicCode::FAILED;
    }
    _hasConflict = result.LogicCode == LogicCode::DATA_CONFLICTED;
    co_return result;
}

Task<AccountService::Answer> AccountService::DeleteAccount() {
    if (_isBusy) co_return std::nullopt;
    BusyTime busy(*this);
    ResultCode result = co_await Single<PlayerSaveLoadService>().DeletePlayerAsync();
    if (result.LogicCode == LogicCode::SUCCESS) {
        busy.LastUntilTheEnd();
        Single<LoginService>().SignOut();
    }
    co_return result;
}
