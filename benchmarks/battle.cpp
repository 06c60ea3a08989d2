#include "battle/fighters/enemy_config_data.h"
#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"
#include "core/assets/pool_service.h"
#include "engine/scene.h"
#include "engine/text.h"
#include "modes/explore/explore_service.h"
#include "tests/app/window_samples.h"
#include "tests/modes/campaign/stage_robot.h"

namespace {

// The most that a battle shows at once: a boss and twelve other enemies that never die, a full bag whose
// weapons all reload, and shots and numbers everywhere.
class BusiestFight {
public:
    static constexpr int ENEMIES = 12, ITEMS = 24, SHOTS = 30, NUMBERS = 20;

    BusiestFight() : _quiet(1080, 1920) {
        std::ranges::find(WindowSamples(), "screen_campaign_fight", &WindowSample::key)->open();
        if (!_game.PassUntil([] { return Single<GameplayModeController>().IsFight(); }))
            throw std::runtime_error("the fight does not begin");
        _mode = ManagerModeBase::instance();
        AddEnemies();
        AddItems();
        AddShotsAndNumbers();
    }

    void ShowFrame() {
        for (Object* shot : _shots) {
            float x = shot->Position().x + 0.2f;
            shot->SetPosition({x > 6 ? x - 12 : x, shot->Position().y});
        }
        _game.PassFrame(1 / 60.0);
        _game.GetWindow().Draw(Single<Painter>().List());
    }

private:
    void AddEnemies() {
        constexpr int boss = 31;
        Random random(1);
        for (int count = 0; count <= ENEMIES; ++count) {
            int id = count == 0 ? boss : count;
            Stats stats = Single<Tables>().Load<EnemyConfigData>().GetEnemyStats(0, id);
            stats.ReplaceStat(StatType::health, 1e9f);
            stats.ReplaceStat(StatType::attack, 0);
            Vector2 place{random.Range(-1.0f, 5.0f), random.Range(-2.0f, 0.0f)};
            _mode->AddEnemy(id, _mode->heroSpawnPoint->WorldPosition() + place, stats);
        }
    }
    void AddItems() {
        auto& grid = *_mode->uiScreenMode->FindInChildren<ItemGridCampaign>();
        const auto& shapes = Single<Tables>().Load<DataItemGridConfigCsv>().itemsData;
        for (int count = 0; count < ITEMS; ++count) {
            Vector2 place{static_cast<float>(count % 6) * 120 - 300,
                          static_cast<float>(count / 6) * 120 - 180};
            auto& item = PoolService::Spawn<InventoryItem>(PoolType::INVENTORY, "item_inventory",
                                                           grid._rootSpawnItem->World().Apply(place),
                                                           *grid._rootSpawnItem);
            item.Initialize(grid, shapes.GetOrFirst(count + 1), {.id = count + 1, .level = count % 3});
            item.SetCoolDownWeapon(0.5f);
        }
    }
    void AddShotsAndNumbers() {
        Object& field = *_mode->enemyTransParent;
        for (int count = 0; count < SHOTS; ++count) {
            auto key = fmt::format("projectile_{}", count % 24 + 1);
            _shots.push_back(&Instantiate(*Single<Templates>().Find(key), &field));
            _shots.back()->SetPosition({static_cast<float>(count) * 0.4f - 6, static_cast<float>(count % 5)});
        }
        for (int count = 0; count < NUMBERS; ++count) {
            Object& number = Instantiate(*Single<Templates>().Find("dame_text"), &field);
            number.SetPosition({static_cast<float>(count) * 0.5f - 5, static_cast<float>(count % 4) + 1});
            number.FindObject("dameTxt")->Find<TextView>()->SetText(std::to_string(count * 37));
        }
    }

    QuietGame _quiet;
    PlayedGame& _game = _quiet.game;
    Handle<ManagerModeBase> _mode;
    std::vector<Object*> _shots;
};

// Measures a whole stage, which the robot plays twice.
std::vector<Measure> MeasureStage() {
    constexpr int level = 3;
    constexpr float strong = 2;
    constexpr double frame = 1 / 60.0;
    QuietGame quiet;
    StageRobot robot(quiet.game);
    auto play = [&] {
        Single<Random>().Seed(1);
        Single<LooksRandom>().Seed(1);
        robot.Play(level, strong);
        Single<GameplayModeController>().CloseGameplayMode(true);
        quiet.game.LeaveWindows();
        quiet.game.Pass(2);
    };
    play();
    int objects = CountObjects(Single<Scene>().Root());
    // The robot lets many short frames pass at once. Most of them are not drawn.
    double before = Single<FrameLoop>().GameTime(), seconds = CpuSeconds(play);
    double frames = (Single<FrameLoop>().GameTime() - before) / frame;
    int grown = CountObjects(Single<Scene>().Root()) - objects;
    int64_t allocations = 0, fightFrames = 0, last = 0;
    robot.frame = frame;
    robot.onFightFrame = [&] {
        int64_t now = AllocationCount();
        if (last > 0) allocations += now - last, ++fightFrames;
        last = AllocationCount();
    };
    robot.onFightOver = [&] { last = 0; };
    play();
    return {{"battle_us", seconds / frames * 1e6, 80, "us"},
            {"battle_allocations", static_cast<double>(allocations) / static_cast<double>(fightFrames), 8,
             "a frame"},
            {"battle_growth", static_cast<double>(grown), 0, "objects"}};
}

// Measures the home with an exploration in its window, where six enemies never die.
Measure MeasureExplore() {
    constexpr int enemies = 6;
    QuietGame quiet(1080, 1920);
    std::ranges::find(WindowSamples(), "modal_explore_running", &WindowSample::key)->open();
    quiet.game.Pass(5);
    ManagerModeBase& mode = *ManagerModeBase::instance();
    mode.ClearAllEnemies();
    Stats stats = ExploreService::Config().GetStatsEnemy();
    stats.ReplaceStat(StatType::health, 1e9f);
    for (int count = 0; count < enemies; ++count) {
        Vector2 place{static_cast<float>(count) * 0.6f + 2, static_cast<float>(count % 3) * 0.3f};
        mode.AddEnemy(count + 1, mode.heroSpawnPoint->WorldPosition() + place, stats);
    }
    auto showFrame = [&] {
        quiet.game.PassFrame(1 / 60.0);
        quiet.game.GetWindow().Draw(Single<Painter>().List());
    };
    for (int warm = 0; warm < 30; ++warm) showFrame();
    return {"explore_frame_us", MedianCpuSeconds(300, showFrame) * 1e6, 300, "us"};
}

}

std::vector<Measure> MeasureBattle() {
    std::vector<Measure> rows = MeasureStage();
    rows.push_back(MeasureExplore());
    BusiestFight fight;
    for (int warm = 0; warm < 30; ++warm) fight.ShowFrame();
    double seconds = MedianCpuSeconds(300, [&] { fight.ShowFrame(); });
    size_t drawCalls = Single<Painter>().List().batches.size();
    rows.push_back({"battle_frame_us", seconds * 1e6, 800, "us"});
    rows.push_back({"battle_draw_calls", static_cast<double>(drawCalls), 60, "calls"});
    return rows;
}
