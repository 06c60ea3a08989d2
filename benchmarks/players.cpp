#include "benchmarks/free_players.h"
#include "benchmarks/measure.h"
#include "benchmarks/played_levels.h"
#include "benchmarks/quiet_game.h"
#include "growth/gear/gear_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/pets/pet_service.h"
#include "growth/power/effect_service.h"
#include "growth/power/player_stat_service.h"
#include "growth/relics/relic_service.h"
#include "growth/skills/skill_service.h"
#include "growth/traits/trait_service.h"
#include "words/feature_calls.h"

namespace {

template <const auto& Collection, class Record>
void Give(PlayerServiceOf<Collection>& service, Record record) {
    Single<PlayerSaveLoadService>()[Collection].SaveData(std::make_shared<Record>(std::move(record)));
    service.UpdatePlayerCollection();
}

// Buys the three skills of each rank in turn, with everything that the milestones give.
void GiveSkills(int bought) {
    SkillService& skills = PlayerService::SkillService();
    FeatureCalls& calls = Single<FeatureCalls>();
    calls.ResetUnlockItem();
    PlayerSkillCollection record;
    const int perMilestone = skills.GetUpgradePerStat(), slots = SkillConstant::SKILL_SLOT_TOTAL;
    for (int step = 0; step < bought; ++step) {
        record.PlayerRank = static_cast<PlayerRank>(step / (perMilestone * slots));
        record.OnEnhanceOneSkill(
            skills.GetSkillConfigByRank(record.PlayerRank).GetStatUpgradeBySkillSlotId(step % slots));
        if ((step + 1) % perMilestone != 0) continue;
        const SkillMilestoneCsv& milestone = skills.GetSkillMilestones()[record.MileStone++];
        if (milestone.IsWeapon()) {
            calls.UnlockItem(milestone.weaponId);
        } else {
            record.OnEnhanceOneSkill(milestone.skillId);
        }
    }
    Give<SkillCollection>(skills, record);
}

void GiveHeroes(const std::vector<int>& levels) {
    PlayerHeroCollection record;
    int id = HeroConstant::FIRST_HERO;
    for (int level : levels) {
        record.EarnHero(id);
        record.HeroUpgrades[id] = {id, level};
        ++id;
    }
    Give<HeroCollection>(PlayerService::HeroService(), record);
}

void GiveGear(const std::array<std::optional<FreePlayer::Gear>, 4>& gear) {
    constexpr int levelsToBreak = 10;
    PlayerGearCollection record;
    for (size_t slot = 0; slot < gear.size(); ++slot) {
        if (!gear[slot]) continue;
        auto [id, rarity, step, level, breaks] = *gear[slot];
        GearType type = GearConfigData::Slots[slot];
        OwnedGear piece = OwnedGear::Make({id, static_cast<GearRarity>(rarity), step, type});
        record.AddGear(piece);
        record.EquipGear(piece);
        record.SetGearLevel(type, level);
        record.SetLimitBreak(type, breaks * levelsToBreak);
    }
    Give<GearCollection>(PlayerService::GearService(), record);
}

// Equips the last relic of each kind, which is the strongest.
void GiveRelics(const std::vector<int>& levels) {
    const auto& table = Single<Tables>().Load<RelicConfigData>();
    PlayerRelicCollection record;
    auto find = table.relicUnlockCostMap.begin();
    for (int level : levels) {
        int id = (find++)->relicId;
        RelicType type = table.GetRelicTypeById(id);
        record.RelicOwned[id] = {id, level};
        record.RelicEquipped[type] = {type, id};
    }
    Give<RelicCollection>(PlayerService::RelicService(), record);
}

void GivePets(const std::vector<FreePlayer::Pet>& pets, int summoner) {
    PlayerPetCollection record;
    record.PetSummon.PetSummonerLevel = summoner;
    int slot = 0;
    for (auto [id, level] : pets) {
        record.SetLevelPet(id, level);
        record.EquippedPet(slot++, id);
    }
    Give<PetCollection>(PlayerService::PetService(), record);
}

void GiveTraits(const std::vector<std::optional<FreePlayer::Trait>>& traits) {
    PlayerTraitCollection record;
    int slot = 0;
    for (const auto& trait : traits) {
        ++slot;
        if (!trait) continue;
        auto [id, rarity, people] = *trait;
        record.TraitSlots[slot] = PlayerTrait{.Slot = slot,
                                              .ID = id,
                                              .TraitRarity = static_cast<TraitRarity>(rarity),
                                              .TraitSynergy = static_cast<TraitSynergy>(people)};
    }
    Give<TraitCollection>(PlayerService::TraitService(), record);
}

}

void Become(const FreePlayer& player) {
    GiveSkills(player.bought);
    GiveHeroes(player.heroes);
    GiveGear(player.gear);
    GiveRelics(player.relics);
    GivePets(player.pets, player.summoner);
    GiveTraits(player.traits);
    WorldMessenger::Pub(ReloadEffectService());
}

std::map<int, std::vector<FreePlayer>> ReadFreePlayers() {
    auto everybody =
        ReadRecord<std::vector<FreePlayer>>(ParseJson(ReadFile(FREE_PLAYERS)), RecordForm::Table);
    std::map<int, std::vector<FreePlayer>> byLevel;
    for (FreePlayer& player : everybody) byLevel[player.level].push_back(std::move(player));
    return byLevel;
}

void RunPlayers(std::vector<int> levels) {
    std::map<int, std::vector<FreePlayer>> byLevel = ReadFreePlayers();
    if (levels.empty()) {
        for (const auto& [level, players] : byLevel) levels.push_back(level);
    }
    fmt::print("level  attack  health  tries  won  waves  seconds a wave\n");
    QuietGame quiet;
    for (int level : levels) {
        const std::vector<FreePlayer>& players = byLevel[level];
        if (players.empty()) {
            fmt::print("{:>5}  no players of this level in free_players.json\n", level);
            continue;
        }
        Results results;
        double attack = 0, health = 0;
        for (int attempt = 0; attempt < Tries(20); ++attempt) {
            Become(players[attempt % players.size()]);
            attack += PlayerService::PlayerStatService().GetPlayerStat(StatType::attack);
            health += PlayerService::PlayerStatService().GetPlayerStat(StatType::health);
            Single<Random>().Seed(static_cast<uint64_t>(attempt + 1));
            StageRobot robot(quiet.game);
            constexpr float noMore = 1;
            results.Add(PlayLevel(robot, level, noMore));
        }
        fmt::print("{:>5}  {:>6.2f}  {:>6.0f}  {:>5}  {:>2.0f}%  {:>5.1f}  {:>14.1f}\n", level,
                   attack / results.tries, health / results.tries, results.tries, results.PercentWon(),
                   results.WavesPerTry(), results.SecondsPerWave());
        std::fflush(stdout);
    }
}
