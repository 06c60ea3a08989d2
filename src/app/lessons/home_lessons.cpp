#include "app/lessons/lesson_places.h"
#include "app/main_menu/sheet_campaign_ui.h"
#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "economy/energy/energy_service.h"
#include "economy/rewards/modal_show_rewards.h"
#include "lobby/shop/shop_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/modal_dungeon_ui.h"
#include "modes/explore/modal_explore.h"
#include "modes/explore/player_explore_collection.h"
#include "windows/service/modal_turn.h"
#include "windows/sheets/sheet_menu_bar_controller.h"

// The lessons that lead through the main menu and to the features of the home screen.

namespace {

using Row = LessonKind::Row;
using Places = LessonPlaces;
using enum SheetType;
using enum ModalType;
using enum TutorialHandDirection;

// ---- a sheet, or a tab within one ----

SheetType TargetOf(Row row) { return static_cast<SheetType>(row.targetId); }
SheetType HostOf(Row row) { return static_cast<SheetType>(row.requireId); }

const SheetMenuBarController* TabsOf(Row row) {
    if (!Places::IsShown(HostOf(row))) return nullptr;
    const Object& sheet = Places::Bar()->sheetContainer->ActiveSheet()->GetObject();
    for (const SheetMenuBarController* tabs : sheet.FindAll<SheetMenuBarController>()) {
        if (tabs->GetButtonPosition(TargetOf(row)).rect) return tabs;
    }
    return nullptr;
}
Aim Tab(Row row) {
    if (!Places::IsShown(HostOf(row))) return Places::Tab(HostOf(row));
    const SheetMenuBarController* tabs = TabsOf(row);
    return {tabs ? tabs->GetButtonPosition(TargetOf(row)).rect : nullptr, true};
}
bool IsTabShown(Row row) {
    const SheetMenuBarController* tabs = TabsOf(row);
    return tabs && tabs->IsSheetTypeInActive(TargetOf(row));
}

// ---- windows ----

// Returns no target until all rewards are shown: they appear one after the other.
Aim EndOfRewards(const ModalShowRewards& window) {
    bool isReady = window.contentOneItem->GetObject().IsActive() || !window.blockObj->IsActive();
    return {isReady ? &*window.posClaim : nullptr};
}

Aim Dungeon(Row row) {
    const auto* list = UIService::GetModal<ModalDungeonUI>(modal_dungeon);
    if (!list) return {};
    for (const auto& dungeon : list->dungeonButtonUIs) {
        if (ToNumber(dungeon->gameplayMode) == row.targetId) return {Places::Of(*dungeon->baseButtonUI)};
    }
    return {};
}

// Enough for the exploration, and for a battle after it.
void GiveEnergy(Row, const std::function<void()>&) {
    RaiseMoney(MoneyType::energy,
               ExploreConstant::ENERGY_COST_EXPLORE + PlayerService::EnergyService().GetEnergyCost());
}

// Offers a pack. Calls `done` after its window has closed, or at once if there is nothing to offer.
Task<> ShowPack(PackType pack, std::function<void()> done) {
    if (pack == PackType::FREE_HERO) {
        co_await PlayerService::AdsService().ShowFreeHeroPack(done);
        co_return;
    }
    bool isStarter = pack == PackType::STARTER_PACK;
    ActivityType window =
        isStarter ? ActivityType::activity_show_starter_pack : ActivityType::activity_show_level_pack;
    if (UIService::Exists(window) && (!isStarter || PlayerService::ShopService().CanShowStarterPack())) {
        co_await UIService::OpenActivity(window);
        PlayerService::ShopService().AutoShowedPack(pack);
        co_await Until([window] { return !UIService::GetActivity<ActivityView>(window); });
    }
    done();
}

}

LessonKinds HomeLessons() {
    using enum TutorialType;
    LessonKinds kinds;
    auto toSheet = [](Row row) { return Places::Tab(TargetOf(row)); };
    auto isSheetShown = [](Row row) { return Places::IsShown(TargetOf(row)); };
    kinds[open_main_sheet] = {.aim = toSheet, .isDone = isSheetShown, .isSoft = true};
    kinds[open_main_sheet_hard_tut] = {.aim = toSheet, .isDone = isSheetShown};
    kinds[open_other_sheet_hard_tut] = {.aim = Tab, .isDone = IsTabShown};
    kinds[open_main_screen] = {.isDone = Places::IsOnTop(ScreenType::screen_main_menu)};

    kinds[show_dialog] = {.begin = [](Row row, const std::function<void()>& done) {
        if (row.extraContent.empty()) return done();
        auto position = static_cast<BoardPosition>(row.targetId);
        TutorialHelper::ShowTutorialDialog(Localized(row.extraContent), done, 0, position).Forget();
    }};
    kinds[show_anim_unlock_feature] = {.begin = [](Row row, const std::function<void()>& done) {
        WorldMessenger::Pub(ForceShowFeatureFlyMessage{static_cast<FeatureType>(row.targetId), done,
                                                       static_cast<FeatureType>(row.requireId)});
    }};
    kinds[trigger_pack_main_sheet] = {.begin = [](Row row, const std::function<void()>& done) {
        ShowPack(static_cast<PackType>(row.targetId), done).Forget();
    }};
    // The reward must stay bright, and a tap anywhere closes its window.
    kinds[close_reward] = {.aim = Places::In(modal_show_rewards, EndOfRewards, UiConstant::ModalPreview),
                           .isSoft = true};

    auto atHome = [](Aim (*find)(const SheetCampaignUI&)) { return Places::In(sheet_campaign, find); };
    kinds[play_campaign] = {.aim = atHome([](const auto& home) { return Places::Way(*home.playBtn); }),
                            .isDone = Places::IsOnTop(ScreenType::screen_campaign),
                            .isSoft = true};
    kinds[open_wave_reward] = {
        .aim = atHome([](const auto& home) { return Aim{Places::Of(*home.waveRewardUI->btnWaveReward)}; }),
        .isKnown = [] { return !PlayerService::CampaignService().CanClaimFirstWinReward(); },
        .text = "tutorial_wave_reward",
        .hand = left_down};
    kinds[click_collection] = {
        .aim = atHome([](const auto& home) { return Aim{Places::Of(*home.btnCollection)}; }),
        .hand = left_up,
        .canPass = true};
    kinds[click_quest] = {.aim = atHome([](const auto& home) { return Aim{Places::Of(*home.btnQuest)}; }),
                          .hand = left_up,
                          .canPass = true};
    kinds[open_dungeon] = {.aim = atHome([](const auto& home) { return Places::Way(*home.btnDungeon); }),
                           .isDone = Places::IsOpen(modal_dungeon),
                           .hand = left_down};
    kinds[click_dungeon] = {
        .aim = Dungeon,
        .begin = [](Row, const auto&) { OpenModalInTurn(modal_dungeon_instruction).Forget(); },
        .canPass = true};
    kinds[open_explore] = {.aim = atHome([](const auto& home) { return Places::Way(*home.btnExplore); }),
                           .isDone = Places::IsOpen(modal_explore)};
    kinds[click_explore] = {
        .aim = Places::In(
            modal_explore, +[](const ModalExplore& window) { return Aim{Places::Of(*window.btnExplore)}; }),
        .begin = GiveEnergy,
        .canPass = true};
    return kinds;
}
