#pragma once
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "lobby/tutorial/tutorial_service.h"
#include "tests/app/played_game.h"
#include "tests/test.h"
#include "windows/overlays/activity_tutorial.h"

// A new player who taps where the hand points.
class Pupil {
public:
    // Starts the game, also again after a kill.
    void Start() {
        game.reset();
        constexpr bool isHomeQuiet = false;
        game.emplace(_folder.path, 270, 480, "en", isHomeQuiet);
        if (!game->PassUntilMainScreen()) throw std::runtime_error("the game does not start");
    }

    // Starts with a save from a time when the game had no lessons.
    void StartWithOldSave() {
        game.reset();
        std::filesystem::remove(std::filesystem::path(_folder.path) / "save/player_tutorial.es3");
        Start();
    }

    static bool SeesHand() { return TutorialHelper::ShownTarget() != nullptr; }
    bool WaitForHand(double longest = 6) { return game->PassUntil(SeesHand, longest); }
    // Taps what the hand points at and returns its name, or "" if no hand comes.
    std::string FollowHand(double longest = 6) {
        if (!WaitForHand(longest)) return {};
        EXPECT_GT(TutorialHelper::ShownTarget()->WorldBox().width, 0) << "the hand points at nothing";
        game->Pass(0.2);
        const UiRect* target = TutorialHelper::ShownTarget();
        if (!target) return {};
        std::string name = target->GetObject().Name();
        game->TapAt(target->WorldBox().Center());
        game->Pass(0.2);
        return name;
    }

    // Marks the level before this one as won, without a fight.
    static void Reach(int level) {
        CampaignService& campaign = PlayerService::CampaignService();
        campaign.SetCurrentLevel(level - 1);
        campaign.CheatLevelMaxCampaign(level);
    }
    // Follows all lessons that come now and closes everything else that opens. Returns the names of the
    // tapped widgets.
    std::string Learn() {
        std::string way;
        constexpr int patience = 40;
        for (int tap = 0; tap < patience; ++tap) {
            std::string place = FollowHand();
            if (!place.empty()) {
                way += (way.empty() ? "" : " ") + place;
                if (place == "play") LeaveBattle();
            } else if (Handle<WindowView> window = game->OpenWindow()) {
                window->Key() == "modal_dungeon_instruction" ? game->PressBack() : GoHome();
            } else {
                break;
            }
        }
        GoHome();
        return way;
    }
    // The same, but the game is killed after the first tap, then after two more, three more and so on.
    void LearnBetweenKills() {
        constexpr int patience = 12;
        constexpr double untilAllHaveFlown = 25;
        for (int taps = 1; taps <= patience; ++taps) {
            for (int tap = 0; tap < taps; ++tap) {
                std::string place = FollowHand(untilAllHaveFlown);
                if (place == "play") {
                    LeaveBattle();
                    PlayerService::CampaignService().ClearOldCampaign();  // or the home asks about it
                }
                if (!place.empty()) continue;
                if (!game->OpenWindow()) return;
                game->Tap("activity_confirm_noti/yes");  // continues the exploration
                GoHome();
            }
            Start();
        }
        ADD_FAILURE() << "the hand never rests";
    }
    // Returns everything that comes by itself now, in order: the name of what a hand points at, "new" for the
    // icon of a new feature, or the key of a window. Follows the hand and closes windows, but leaves the
    // question about an unfinished run open.
    std::vector<std::string> LookAround() {
        auto isFlying = [] { return PlayedGame::Find("activity_reward_fly/feature")->IsActive(); };
        auto isAny = [&] { return isFlying() || SeesHand() || game->OpenWindow(); };
        std::vector<std::string> seen;
        for (int patience = 200; patience > 0; --patience) {  // an exploration takes long
            if (!game->PassUntil(isAny, 4)) {
                WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_campaign});
                if (!game->PassUntil(isAny, 4)) return seen;
            }
            if (isFlying()) {
                EXPECT_FALSE(SeesHand() || game->OpenWindow()) << "one thing at a time";
                if (seen.empty() || seen.back() != "new") seen.push_back("new");
                game->PassUntil([&] { return !isFlying(); });
            } else if (SeesHand()) {
                seen.push_back(FollowHand());
            } else {
                game->Pass(1);  // until the window stands still
                if (!game->OpenWindow() || SeesHand()) continue;
                std::string window = game->OpenWindow()->Key();
                if (seen.empty() || seen.back() != window) seen.push_back(window);
                if (window == "activity_confirm_noti") return seen;
                window == "screen_campaign" ? LeaveBattle() : game->PressBack();
                game->Pass(0.5);
            }
        }
        throw std::runtime_error(fmt::format("{} keeps coming", fmt::join(seen, " ")));
    }
    // Closes open windows, some of which have to end first. Leaves lessons open.
    void GoHome() {
        constexpr int patience = 200;
        for (int attempt = 0; game->OpenWindow() && !SeesHand(); ++attempt) {
            if (attempt == patience) throw std::runtime_error(game->OpenWindow()->Key() + " stays open");
            game->PressBack();
            game->Pass(0.5);
        }
        if (SeesHand()) return;
        WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_campaign});
        game->Pass(1);
        if (game->OpenWindow()) GoHome();  // an offer has opened
    }
    void LeaveBattle() {
        if (!game->PassUntil([] { return PlayedGame::Find("screen_campaign"); })) {
            throw std::runtime_error("no battle begins");
        }
        game->Pass(3);
        Single<GameplayModeController>().CloseGameplayMode(true);
        game->Pass(2);
    }

    static bool IsDone(TutorialFeatureType lesson) {
        return PlayerService::TutorialService().IsTutorialDone(lesson);
    }

    std::optional<PlayedGame> game;

private:
    TemporaryFolder _folder;
};
