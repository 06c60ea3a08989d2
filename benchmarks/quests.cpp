#include "battle/fighters/mode/battle_messages.h"
#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"

// Measures all quests of the day and of the carnival: their cost when many enemies die, and how fast their
// windows open. Also measures a new day, with everything that the game counts daily.
std::vector<Measure> MeasureQuests() {
    QuietGame quiet(1080, 1920);
    PlayerService::CampaignService().CheatLevelMaxCampaign(30);
    quiet.LookAround();
    constexpr int runs = 6, enemies = 10;  // too few to complete a quest before the end
    double frame = MedianCpuSeconds(runs, [&] { quiet.game.PassFrame(); });
    double fight = MedianCpuSeconds(runs, [&] {
        for (int enemy = 0; enemy < enemies; ++enemy) WorldMessenger::Pub(EnemyDieMessage{TypeEnemy::NORMAL});
        quiet.game.PassFrame();
    });

    double slowest = 0;
    for (ModalType window : {ModalType::modal_quest, ModalType::modal_seven_days_carnival}) {
        slowest = std::max(slowest, CpuSeconds([&] {
                               UIService::OpenModalAsync(window).Forget();
                               quiet.ShowFrame();  // builds the window
                               quiet.ShowFrame();  // fills its rows
                           }));
        if (!PlayedGame::Find(ToText(window))) throw std::runtime_error(ToText(window) + " does not open");
        quiet.game.Pass(1);
        UIService::CloseModal();
        quiet.game.Pass(1);
    }
    double newDay = MedianCpuSeconds(runs, [] {
        Single<DeviceClock>().Advance(TimeSpan::FromDays(1).TotalSeconds());
        WorldMessenger::Pub(NewDayMessage());
    });
    return {{"new_day_ms", newDay * 1e3, 5, "ms"},
            {"quest_kills_us", (fight - frame) * 1e6, 600, "us"},
            {"quests_open_ms", slowest * 1e3, 20, "ms"}};
}
