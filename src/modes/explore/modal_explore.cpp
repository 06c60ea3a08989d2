#include "modes/explore/modal_explore.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "economy/vip_card/vip_card_service.h"
#include "modes/explore/explore_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "ui/late_taps.h"
#include "windows/service/ui_service.h"

namespace {

ExploreService& Exploration() { return PlayerService::ExploreService(); }

const std::vector<int>& OptionsExplore() { return ExploreService::Config().GetOptionsExplore(); }

}

// ---- opening and closing ----

Task<> ModalExplore::Initialize(const Args&) {
    BindButtons();
    WorldMessenger::Listen<ExploreDoneMessage>(*this, [this] { OnEndExplore(); });
    WorldMessenger::Listen<ExploreChangeWaveMessage>(
        *this, [this] { txtContentExplore->SetText(Exploration().GetExploreContent()); });
    WorldMessenger::Listen<ExploreEnemyDead>(*this, &ModalExplore::ChangeValueReward);
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::energy) ShowEnergy();
    });
    WorldMessenger::Listen<BuyVipCardMessage>(*this, [this] { CheckActiveVipCard(); });
    CheckActiveVipCard();
    posCoin->sprite = LoadSpriteService::LoadMoneySprite(MoneyType::death_coin);
    for (const auto& coin : animAddCoins) coin->sprite = posCoin->sprite;
    co_await OpenMode();
    if (Exploration().IsPlayExplore()) {
        _multiplierReward = Exploration().GetMultiplierReward();
        _indexExplore = static_cast<int>(std::ranges::find(OptionsExplore(), _multiplierReward) -
                                         OptionsExplore().begin());
        _mode->ResumeExploring().Forget();
        ShowRun();
    } else {
        _multiplierReward = OptionsExplore().front();
        OnEndExplore();
    }
    ShowOption();
}

void ModalExplore::BindButtons() {
    btnExplore->onClick.Listen(*this, [this] { OnExploreClicked(); });
    btnSkip->onClick.Listen(*this, [this] { OnSkipClicked(); });
    btnClose->onClick.Listen(*this, [this] { UIService::CloseModal(GetObject()); });
    btnBeside->onClick.Listen(*this, [this] { GoBack(); });
    btnNext->onClick.Listen(*this, [this] { _isExploring ? Refuse(*btnNext) : Choose(1); });
    btnPrev->onClick.Listen(*this, [this] { _isExploring ? Refuse(*btnPrev) : Choose(-1); });
    LeadTo(*btnVip, ModalType::modal_vip_card);
    LeadTo(*btnAfkReward, ModalType::modal_afk_reward);
    doors->SetActive(btnVip->GetObject().IsActiveSelf() || btnAfkReward->GetObject().IsActiveSelf());
}

// The button is hidden if the game does not have the window.
void ModalExplore::LeadTo(BaseButtonUI& button, ModalType window) {
    button.GetObject().SetActive(UIService::Exists(window));
    button.onClick.Listen(*this, [this, window, &button] {
        _isExploring ? Refuse(button) : UIService::OpenModalAsync(window).Forget();
    });
}

Task<> ModalExplore::OpenMode() {
    auto& controller = Single<GameplayModeController>();
    if (controller.IsOpen()) throw Cancelled();  // the player has begun another battle in the same moment
    LifeHandle life = Life();
    Task<> opening = controller.OpenGameplayMode(GameplayMode::explore, true);
    _mode = static_cast<ManagerModeExplore*>(ManagerModeBase::instance());
    co_await std::move(opening);
    if (!life.Exists()) throw Cancelled();
    _picture = *_mode->cameraExplore->Picture();
    exploreShow->sprite = &_picture;
}

// Closes only its own battle: another one may have begun.
void ModalExplore::CloseMode() {
    if (!_mode) return;
    _mode = nullptr;
    Single<GameplayModeController>().LeaveMode();
}

void ModalExplore::DidPopExit(const Args& args) {
    CloseMode();
    ModalView::DidPopExit(args);
}

bool ModalExplore::GoBack() {
    bool isRunning = _isExploring && _mode;
    if (isRunning) UIService::ShowRefusal(Localized("explore_is_started"));
    return isRunning;
}

void ModalExplore::Refuse(const BaseButtonUI& button) const {
    UIService::ShowRefusal(Localized("explore_is_started"), button.GetObject().Find<UiRect>());
}

// Players with the monthly card can skip explorations.
void ModalExplore::CheckActiveVipCard() const {
    bool isOpen = PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::vip_card);
    bool isActive = PlayerService::VipCardService().IsHaveVipCard(VipCardType::monthly);
    activeVipCard->SetActive(isOpen && isActive);
    disActiveVipCard->SetActive(isOpen && !isActive);
    txtActiveVipCard->GetObject().SetActive(isOpen);
    txtActiveVipCard->SetText(Localized(isActive ? "activated" : "inactive"));
}

// ---- before the start ----

void ModalExplore::Choose(int step) {
    _indexExplore = std::clamp(_indexExplore + step, 0, static_cast<int>(OptionsExplore().size()) - 1);
    _multiplierReward = OptionsExplore()[_indexExplore];
    ShowOption();
    ShowEnergy();
}

void ModalExplore::ShowOption() const {
    btnPrev->SetInteractable(_indexExplore > 0, false, true);
    btnNext->SetInteractable(_indexExplore + 1 < std::ssize(OptionsExplore()), false, true);
    txtRewardMultiplier->SetText(Localized("reward_explore_x", _multiplierReward));
}

void ModalExplore::ShowEnergy() const {
    bool isEnough = ExploreService::HaveEnergy(_multiplierReward);
    btnExplore->SetSprite(isEnough);
    txtEnergyNeed->SetText(std::to_string(-_multiplierReward * ExploreConstant::ENERGY_COST_EXPLORE));
    txtEnergyNeed->SetRole(isEnough ? ColorRole::light : ColorRole::down);
}

void ModalExplore::OnExploreClicked() {
    if (_isExploring || !_mode || Single<LateTaps>().IsTapLate()) return;
    if (!Exploration().StartExplore(_multiplierReward)) {
        UIService::OpenModalAsync(ModalType::modal_energy).Forget();
        return;
    }
    _mode->ChangeWave().Forget();
    ShowRun();
}

// ---- during an exploration ----

void ModalExplore::ShowExploring(bool isExploring) {
    _isExploring = isExploring;
    for (Object* shown : {&*btnExploring, &*reward, &btnBeside->GetObject()}) shown->SetActive(isExploring);
    for (const auto& button : {&btnExplore, &btnClose}) (*button)->GetObject().SetActive(!isExploring);
    _typing.Kill();
    if (!isExploring) return;
    constexpr float seconds = 1.5f;
    constexpr int dots = 4;
    _typing = TweenValue(Life(), 0, dots, seconds, [this](int count) {
        txtExploring->SetText(Localized("exploring") + std::string(std::min(count, dots - 1), '.'));
    });
    _typing.SetEase(Ease::linear).SetLoops(-1).SetClock(TimeKind::Real);
}

void ModalExplore::ShowRun() {
    ShowExploring(true);
    btnSkip->SetSprite(Exploration().CanSkipExplore());
    txtContentExplore->SetText(Exploration().GetExploreContent());
    _valueReward = Exploration().GetCurrentReward();
    txtDeathCoin->SetText(std::to_string(_valueReward));
}

void ModalExplore::OnSkipClicked() {
    if (!_isExploring || !_mode) return;
    if (!Exploration().CanSkipExplore()) {
        return UIService::ShowRefusal(Localized("need_buy_monthly_vip_card"),
                                      btnSkip->GetObject().Find<UiRect>());
    }
    _mode->SkipExplore();
    OnEndExplore();
}

void ModalExplore::OnEndExplore() {
    ShowExploring(false);
    txtContentExplore->SetText(Localized("explore_not_start"));
    ShowEnergy();
}

// ---- coins ----

void ModalExplore::ChangeValueReward(const ExploreEnemyDead& dead) {
    if (!_isExploring || !_mode) return;
    constexpr int most = 5;
    PlayAddCoin();
    auto count = [window = Handle(*this), value = dead.valueMoney] {
        if (!window || !window->_isExploring) return;
        window->_valueReward += value;
        window->txtDeathCoin->SetText(std::to_string(window->_valueReward));
    };
    WorldMessenger::Pub(ItemFlyMessage{.icon = posCoin->sprite,
                                       .startPos = PlaceInWindow(dead.enemyPos),
                                       .endPos = posCoin->GetObject().WorldPosition(),
                                       .isBlockRaycast = false,
                                       .callback = count,
                                       .scaleStart = 0.5f,
                                       .scaleEnd = 0.75f,
                                       .valueItem = std::clamp(dead.valueMoney / 2, 1, most),
                                       .spreadRadius = 50});
}

Vector2 ModalExplore::PlaceInWindow(Vector2 place) const {
    Vector2 pixel = _mode->cameraExplore->View().Apply(place);
    Rect box = exploreShow->GetObject().Find<UiRect>()->WorldBox();
    Vector2 part{pixel.x / _picture.size.x, 1 - pixel.y / _picture.size.y};
    return {box.x + box.width * std::clamp(part.x, 0.0f, 1.0f),
            box.y + box.height * std::clamp(part.y, 0.0f, 1.0f)};
}

// Small coins rise from the counter, one after another.
void ModalExplore::PlayAddCoin() {
    if (_rising.IsRunning()) return;
    constexpr float seconds = 1.5f, height = 70;
    _rising = TweenValue(Life(), 0.0f, 1.0f, seconds, [this](float part) {
        for (size_t place = 0; place < animAddCoins.size(); ++place) {
            auto count = static_cast<float>(animAddCoins.size());
            float way = std::clamp(part * count - static_cast<float>(place), 0.0f, 1.0f);
            animAddCoins[place]->color.a = 1 - std::abs(2 * way - 1);
            animAddCoins[place]->middle.y = height * way;
        }
    });
    _rising.SetEase(Ease::linear).SetClock(TimeKind::Real);
}
