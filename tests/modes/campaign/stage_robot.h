#pragma once
#include "battle/bonuses/effect_data.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "battle/weapons/weapon_config_data.h"
#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "modes/campaign/bag/item_grid_campaign.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "modes/campaign/shop/shop_campaign_service.h"
#include "modes/speed/x2_speed_service.h"
#include "tests/app/played_game.h"

// Plays stages like a careful player: merges all twins, packs the most valuable items, rotates them if they
// only fit like that, and fights until the hero has won or died. Uses no revives, boosters or videos.
class StageRobot {
public:
    struct Stage {
        bool isWon = false;
        int waves = 0;  // waves that were fought
        double fightSeconds = 0;
        float healthLeft = 0;  // share of the hero's health after a victory; 0 after a defeat
    };

    explicit StageRobot(PlayedGame& game) : _game(game) {}

    double frame = FrameLoop::LONGEST_FRAME;  // seconds; the game splits long frames
    bool packsOnce = false;                   // before the first wave only
    TypeSpeed speed = TypeSpeed::X1;          // of the fights
    std::function<void()> onFightFrame, onFightOver;

    // Plays a level. `strength` multiplies the attack and health of a beginner.
    Stage Play(int level, float strength) {
        Begin(level, strength);
        Stage stage;
        while (PassUntilPacking()) {
            if (!packsOnce || stage.waves == 0) {
                RerollUntilTwins();
                Pack();
            }
            _game.PassFrame();
            Screen().btnBattle->onClick.Raise();
            ++stage.waves;
            stage.fightSeconds += Fight();
            if (IsHeroDead()) break;
        }
        stage.isWon = Campaign().IsPassStage();
        if (stage.isWon)
            stage.healthLeft = Campaign().currentPlayer->CharacterStatsBridge->GetCurrentHealthPercent();
        return stage;
    }

    void Begin(int level, float strength) {
        _random.Seed(1);  // the same seed packs the same bag
        CampaignService& campaign = Campaign();
        campaign.IsOldGame = false;
        campaign.CheatLevelMaxCampaign(level);
        campaign.SetCurrentLevel(level);
        Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, false).Forget();
        PassUntil([&] { return campaign.itemGrid && campaign.currentPlayer; }, 10);
        ChooseSpeed();
        constexpr int source = -1;
        for (StatType stat : {StatType::attack, StatType::health}) {
            campaign.currentPlayer->CharacterEffectBridge->ActiveEffect(
                EffectData::Lasting(stat, strength - 1, CalculationType::multiply_add), source);
        }
    }

    void ChooseSpeed() const {
        X2SpeedService& speeds = PlayerService::X2SpeedService();
        for (TypeSpeed owned : {TypeSpeed::X2, TypeSpeed::X3}) {
            if (speed != TypeSpeed::X1) speeds.OnAddSpeed(owned);
        }
        while (speeds.TypeSpeed() != speed && speeds.ChangeStateSpeed()) {
        }
    }

    static bool CanPack() {
        const ManagerModeBase* mode = ManagerModeBase::instance();
        return mode && mode->uiScreenMode && Single<GameplayModeController>().CanMerge() &&
               Screen().hideWhenOpenChest->IsActive();
    }
    // Returns false if the stage ends before.
    bool PassUntilPacking() {
        return PassUntil(
                   [&] {
                       if (Campaign().CurrentWave() == 1) _game.Tap("activity_booster_campaign/close");
                       if (IsAtShop()) Shop();
                       return Campaign().IsPassStage() || CanPack();
                   },
                   60) &&
               !Campaign().IsPassStage();
    }

    // ---- the merchant on the way ----

    static bool IsAtShop() {
        const ManagerModeBase* mode = ManagerModeBase::instance();
        return mode && mode->uiScreenMode && Screen().uiShopCampaign->IsOpen();
    }
    // Buys attack, health and cells, as long as there is enough gold.
    static void Shop() {
        constexpr std::array wanted = {1, 2, 4};
        for (int id : wanted) {
            auto offer = std::ranges::find(Campaign().ShopOffer(), id, &ShopCampaignData::ShopId);
            if (offer == Campaign().ShopOffer().end()) continue;
            int price = ShopCampaignService::GetCostToBuyItem(id);
            if (!PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::gold, price)) continue;
            Campaign().CheckBuyShopItem(id, offer->Level, {});
        }
        Screen().uiShopCampaign->OnClickedBtnContinue();
    }

    // Waits until the hero is dead or the wave is won. Returns the seconds that this took.
    double Fight() {
        constexpr double longest = 600;
        double start = Single<FrameLoop>().GameTime();
        int wave = Campaign().CurrentWave();
        bool isOver = PassUntil(
            [&] {
                if (onFightFrame && Single<GameplayModeController>().IsFight()) onFightFrame();
                return IsHeroDead() || Campaign().CurrentWave() > wave;
            },
            longest);
        if (!isOver) throw std::runtime_error(fmt::format("wave {} does not end: {}", wave, Describe()));
        if (onFightOver) onFightOver();
        return Single<FrameLoop>().GameTime() - start;
    }

    static std::string Describe() {
        const ManagerModeBase& mode = *ManagerModeBase::instance();
        const GameplayModeController& controller = Single<GameplayModeController>();
        auto describe = [](const CharacterBridge& fighter) {
            const CharacterStatsBridge& stats = *fighter.CharacterStatsBridge;
            const CharacterState* state = fighter.CharacterStateController->CurrentState();
            return fmt::format("{} at {:.1f} {:.1f} has {:.0f} of {:.0f}, expects {:.0f}, is in {}",
                               fighter.Id, fighter.Place().x, fighter.Place().y, stats.GetCurrentHealth(),
                               stats.GetMaxHealth(), stats.GetPredictionHealth(),
                               state ? ToText(state->CharacterStateType()) : "none");
        };
        std::string text =
            fmt::format("fight {} moving {}, {} within reach, {} weapons ready\n  hero {}",
                        controller.IsFight(), controller.IsMoving(), mode.enemiesInAttackRange.size(),
                        mode.weaponManager.GetWeaponReady().size(), describe(*mode.Player));
        for (const auto& [id, enemy] : mode.enemies) text += "\n  enemy " + describe(*enemy);
        text += "\n  bag, weapon and level:";
        for (const InventoryItem* item : Bag().WeaponsInBag()) {
            text += fmt::format(" {}/{}", item->ID(), item->level + 1);
        }
        return text;
    }

    // ---- the bag ----

    void Pack() {
        MergeTwins();
        std::vector<Place> best;
        float mostWorth = -1;
        std::vector<InventoryItem*> items = Items();
        std::ranges::sort(items, std::greater(), WorthOfCell);
        constexpr int tries = 12;
        for (int attempt = 0; attempt < tries; ++attempt) {
            std::vector<Place> places = PackInOrder(items);
            float worth = 0;
            for (const Place& place : places) worth += WorthOfCell(place.item) * place.item->ItemSize();
            if (worth > mostWorth) {
                mostWorth = worth;
                best = std::move(places);
            }
            _random.Shuffle(items);
        }
        for (const auto& [item, cell, orientation] : best) {
            bool isThere = item->isInGrid && item->Position == cell && item->Orientation() == orientation;
            if (!isThere) Move(*item, cell, orientation);
        }
    }

    // Rerolls as long as it is free or there is enough gold.
    void RerollUntilTwins() {
        while (!FindTwins().first && (Campaign().CanRerollFree() || Campaign().CanRerollGold())) {
            Campaign().CheckRerollItem({});
        }
    }

    void MergeTwins() {
        for (auto [item, other] = FindTwins(); item; std::tie(item, other) = FindTwins()) {
            if (other->isInGrid) {
                Move(*item, other->Position, other->Orientation());
            } else {
                item->BeginDrag({});
                other->Drop(FAR_FROM_PRESS, item->GetObject());
            }
        }
    }

    // Drags an item to a place of the grid, with this orientation.
    void Move(InventoryItem& item, GridCell cell, Orientation orientation) {
        constexpr float half = 0.5f;
        item.BeginDrag({});
        while (item.Orientation() != orientation) item.Rotate();
        Vector2 corner{static_cast<float>(cell.x) + half, -static_cast<float>(cell.y) - half};
        Vector2 toMiddle{static_cast<float>(item.Width() - 1) * half,
                         static_cast<float>(1 - item.Height()) * half};
        item.GetObject().SetWorldPosition(
            Bag()._rootSpawnItem->World().Apply((corner + toMiddle) * InventoryItem::CELL));
        LifeHandle life = item.Life();
        Bag().Drop({}, item.GetObject());
        if (life.Exists()) item.EndDrag(FAR_FROM_PRESS);
    }

    static CampaignService& Campaign() { return PlayerService::CampaignService(); }
    static ItemGridCampaign& Bag() { return *Campaign().itemGrid; }
    static ScreenCampaign& Screen() {
        return *ManagerModeBase::instance()->uiScreenMode->Find<ScreenCampaign>();
    }
    static bool IsHeroDead() { return Campaign().currentPlayer->IsReportedDead(); }

private:
    static constexpr PointerEvent FAR_FROM_PRESS{.position = {100, 0}};  // a shorter way would count as a tap

    struct Place {
        InventoryItem* item;
        GridCell cell;
        ::Orientation orientation;
    };

    static std::vector<InventoryItem*> Items() {
        std::vector<InventoryItem*> items = Bag().WeaponsInBag();
        for (InventoryItem* item : Bag().GetWeaponUnused()) {
            if (!item->IsExtraItem) items.push_back(item);
        }
        return items;
    }

    static std::pair<InventoryItem*, InventoryItem*> FindTwins() {
        std::vector<InventoryItem*> items = Items();
        for (InventoryItem* item : items) {
            for (InventoryItem* other : items) {
                if (item != other && item->CanMerge(*other)) return {item, other};
            }
        }
        return {};
    }

    static float WorthOfCell(const InventoryItem* item) {
        constexpr std::array byLevel = {1.0f, 2.2f, 4.8f};
        const auto& weapon = Single<Tables>().Load<WeaponConfigData>().weaponConfigs.GetOrFirst(item->ID());
        float byRarity = weapon.weaponRarity == RarityEnum::EPIC   ? 1.35f
                         : weapon.weaponRarity == RarityEnum::RARE ? 1.2f
                                                                   : 1.0f;
        return byRarity * byLevel[static_cast<size_t>(item->level)];
    }

    using Cells = std::set<std::pair<int, int>>;

    // Puts each item into the first place where it fits. Rotates it only if it fits nowhere otherwise.
    static std::vector<Place> PackInOrder(const std::vector<InventoryItem*>& items) {
        std::vector<GridCell> locked;
        const GridMapDataCsv& map = Campaign().GetDataGrid(locked);
        Cells taken;
        for (GridCell cell : locked) taken.emplace(cell.x, cell.y);
        std::vector<Place> places;
        for (InventoryItem* item : items) {
            ItemData shape = Single<Tables>().Load<DataItemGridConfigCsv>().itemsData.GetOrFirst(item->ID());
            while (shape.Orientation != item->Orientation()) shape.Rotate();
            std::optional<GridCell> corner = FindRoom(shape, map, taken);
            for (int turns = 1; turns < 4 && !corner; ++turns) {
                shape.Rotate();
                corner = FindRoom(shape, map, taken);
            }
            if (!corner) continue;
            places.push_back({item, *corner - GridCell{map.sizeX / 2, map.sizeY / 2}, shape.Orientation});
        }
        return places;
    }

    // Returns the upper left cell of a free place and marks its cells as taken.
    static std::optional<GridCell> FindRoom(const ItemData& shape, const GridMapDataCsv& map, Cells& taken) {
        for (int index = 0; index < map.sizeX * map.sizeY; ++index) {
            GridCell corner{index % map.sizeX, index / map.sizeX};
            if (corner.x + shape.width > map.sizeX || corner.y + shape.height > map.sizeY) continue;
            Cells cells;
            for (int part = 0; part < shape.width * shape.height; ++part) {
                if (!shape.occupiedGridRotated[part]) continue;
                cells.emplace(corner.x + part % shape.width, corner.y + part / shape.width);
            }
            if (std::ranges::any_of(cells, [&](const auto& cell) { return taken.contains(cell); })) continue;
            taken.insert(cells.begin(), cells.end());
            return corner;
        }
        return {};
    }

    bool PassUntil(const std::function<bool()>& condition, double longest) {
        for (double left = longest; left > 0 && !condition(); left -= frame) _game.PassFrame(frame);
        return condition();
    }

    PlayedGame& _game;
    Random _random{1};
};
