#include "growth/heroes/modal_player_upgrade.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "growth/heroes/hero_frame.h"
#include "growth/power/effect_service.h"

namespace {

std::string Percent(float value) { return fmt::format("{}%", UtilityGame::ToInt(value * 100)); }

}

// ---- a level ----

void PlayerUpgradeItem::Created() {
    upgradeBtn->onClick.Listen(*this, [this] { Click(); });
    WorldMessenger::Listen<CharacterUpgradeMessage>(*this, &PlayerUpgradeItem::Show);
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::exp_shard || change.Type == MoneyType::death_coin) ShowPrice();
    });
}

void PlayerUpgradeItem::FillData(int heroId, int level, OnClick onClick) {
    _heroId = heroId;
    _level = level;
    _onClick = std::move(onClick);
    Show();
}

void PlayerUpgradeItem::Show() {
    bool isLocked = Heroes().IsLock(_level, _heroId);
    bool isNext = _level == Heroes().GetLevel(_heroId) + 1;
    StatType stat = Heroes().GetUpgradeStatTypeCsv(_level).statType;
    std::string_view look = isNext ? "_complete" : isLocked ? "_locked" : "";
    plate->sprite =
        LoadSpriteService::LoadSprite(fmt::format("holder_button_skill{}", look), PathConstants::SKILL_ATLAS);
    statDisc->SetSprite(isLocked ? "ui/disc_violet" : "ui/disc_cream");
    statIcon->sprite = LoadSpriteService::LoadStatIcon(stat, isLocked);
    lockObj->SetActive(isLocked);
    lineDone->SetActive(!isLocked);
    doneObj->SetActive(!isLocked);
    statName->SetText(Localized(ToText(stat)));
    detailTxt->SetText(fmt::format("{} <color=#FFE36B>></color> <color=#BDFF8C>{}</color>",
                                   Percent(Heroes().GetStatValue(_level - 2)),
                                   Percent(Heroes().GetStatValue(_level))));
    upgradeBtn->GetObject().SetActive(isNext);
    ShowPrice();
}

void PlayerUpgradeItem::ShowPrice() {
    _offer = Heroes().GetUpgradeData(_level, _heroId);
    auto show = [](Label& label, int price, bool isEnough) {
        label.SetText(std::to_string(price));
        label.SetRole(isEnough ? ColorRole::light : ColorRole::down);
    };
    show(*expShardTxt, _offer.cost.expShardCost, _offer.enoughExpShard);
    show(*deathCoinTxt, _offer.cost.deathCoinCost, _offer.enoughDeathCoin);
    upgradeBtn->SetSprite(_offer.enoughExpShard && _offer.enoughDeathCoin);
}

// ---- the hero ----

void PlayerUpgradeInfo::Initialize(int heroId) {
    heroHolder->sprite = HeroFrame(Heroes().GetHeroConfigCsv(heroId).heroRarity);
    heroIcon->sprite = LoadSpriteService::LoadHeroIcon(heroId);
    heroName->SetText(Localized(PathService::Fill(LocalizeConstant::HERO_NAME_X, heroId)));
    ShowStrength(heroId);
}

void PlayerUpgradeInfo::ShowStrength(int heroId) {
    const ::EffectService& effects = PlayerService::EffectService();
    levelTxt->SetText(Localized(LocalizeConstant::LV_X, Heroes().GetLevel(heroId) + 1));
    attackTxt->SetText(effects.GetStatBuffString(StatType::attack));
    healthTxt->SetText(effects.GetStatBuffString(StatType::health));
}

// ---- the ladder ----

Task<> ModalPlayerUpgrade::Initialize(const Args& args) {
    std::tie(_heroId) = args.Read<int>();
    if (const auto* onUpgraded = args.Find<std::function<void()>>(1)) _onUpgraded = *onUpgraded;
    info->Initialize(_heroId);
    ladder->SetDelegate(*this);
    currentBtn->onClick.Listen(*this, [this] { ladder->JumpToDataIndex(LastBought(), 0); });
    ShowLadder();
    co_return;
}

void ModalPlayerUpgrade::DidPushEnter(const Args&) {
    constexpr float seconds = 0.5f;
    ladder->JumpToDataIndex(LastBought(), seconds).SetEase(Ease::out_bounce);
}

int ModalPlayerUpgrade::LastBought() const { return std::max(Heroes().GetLevel(_heroId) - 1, 0); }

void ModalPlayerUpgrade::ShowLadder() {
    _rowCount = Heroes().GetLevel(_heroId) + LEVELS_AHEAD;
    ladder->Reload();
}

void ModalPlayerUpgrade::GetCellView(Object& row, int dataIndex) {
    row.Find<PlayerUpgradeItem>()->FillData(_heroId, dataIndex + 1,
                                            [this](const UpgradeData& offer) { Upgrade(offer); });
}

void ModalPlayerUpgrade::Upgrade(const UpgradeData& offer) {
    Heroes().Upgrade(_heroId, offer, [this](bool isBought) {
        if (!isBought) return;
        info->ShowStrength(_heroId);
        constexpr int visible = 10;
        constexpr float seconds = 0.5f;
        bool isNearEnd = Heroes().GetLevel(_heroId) + visible > _rowCount;
        if (isNearEnd) ShowLadder();
        ladder->JumpToDataIndex(LastBought(), isNearEnd ? 0 : seconds).SetEase(Ease::linear);
        if (_onUpgraded) _onUpgraded();
    });
}

const PlayerUpgradeItem* ModalPlayerUpgrade::FirstRow() const {
    const Object* row = ladder->FindRow(0);
    return row ? row->Find<PlayerUpgradeItem>() : nullptr;
}

const UiRect* ModalPlayerUpgrade::GetPosTut() const {
    const PlayerUpgradeItem* row = FirstRow();
    return row ? row->GetTutPos() : nullptr;
}
