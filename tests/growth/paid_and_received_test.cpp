#include "engine/tables.h"
#include "growth/collection/collection_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/power/effect_service.h"
#include "growth/relics/relic_service.h"
#include "growth/skills/skill_service.h"
#include "growth/traits/trait_service.h"
#include "player/save/save_files.h"
#include "tests/player/player_fixture.h"

namespace {

// Looks at the player's files at each moment of a purchase, as a power cut would leave them. These moments
// are the reports and messages that the game sends in between.
class PaidAndReceived : public PlayerTest {
public:
    PaidAndReceived()
        : PlayerTest({RegisterAds, RegisterHeroes, RegisterRelics, RegisterTraits, RegisterCollection,
                      RegisterSkills, RegisterCampaign}) {
        Start();
        for (MoneyType money :
             {MoneyType::death_coin, MoneyType::exp_shard, MoneyType::relic, MoneyType::trait}) {
            PlayerService::MoneyService().SetMoney(money, 100'000);
        }
        Watch<MoneyChange, MoneyUseMessage, MoneyEarnMessage, ReloadEffectService, ExpUpdateMessage,
              EarnHeroMessage, CharacterUpgradeMessage, RankUpMessage>();
        analytics.onEvent = [this] { Look(); };
    }

    template <class... Messages>
    void Watch() {
        (WorldMessenger::Sub<Messages>([this](const Messages&) { Look(); }, MessageConstant::FIRST_ORDER)
             .AddTo(subscriptions),
         ...);
    }
    void Look() {
        std::vector<std::string> found;
        for (std::string_view name : watched) {
            std::string& file = found.emplace_back();
            Single<SaveFiles>().Read(std::string(name), [&](const std::string& text, bool) { file = text; });
        }
        if (states.empty() || states.back() != found) states.push_back(found);
    }

    std::vector<std::string_view> watched;
    std::vector<std::vector<std::string>> states;  // different states, in their order
};

TEST_F(PaidAndReceived, APurchaseIsSavedTogetherWithItsPrice) {
    auto buySkill = [] {
        SkillService& skills = PlayerService::SkillService();
        for (int slot : {0, 1, 2}) {
            if (!skills.CanUpgradeSkillSlot(slot)) continue;
            const SkillConfigCsv& offer = skills.GetSkillConfigByRank(skills.GetPlayerRank());
            skills.UpgradeSkill(offer.GetStatUpgradeBySkillSlotId(slot), slot);
            return;
        }
    };
    for (int purchase = 0; purchase < 14; ++purchase) buySkill();
    PlayerService::CollectionService().UnlockWeapon(1, 0);
    HeroService& heroes = PlayerService::HeroService();
    RelicService& relics = PlayerService::RelicService();
    using Name = PlayerCollectionName;
    struct Case {
        std::string_view what, record;
        std::function<void()> buy;
    };
    for (const Case& given : std::vector<Case>{
             {"a rank, which opens a weapon", Name::PLAYER_SKILLS, buySkill},
             {"a hero", Name::PLAYER_HERO, [&] { heroes.BuyHero(102); }},
             {"a level, for two currencies", Name::PLAYER_HERO,
              [&] { heroes.Upgrade(102, heroes.GetUpgradeData(1, 102)); }},
             {"a relic", Name::PLAYER_RELIC,
              [&] {
                  int id = 0;
                  auto type = RelicType::None;
                  relics.UnlockNewRelic(id, type);
              }},
             {"its next level", Name::PLAYER_RELIC, [&] { relics.EnhanceRelic(1); }},
             {"traits", Name::PLAYER_TRAITS, [] { PlayerService::TraitService().ChangeTrait(); }},
             {"a prize of the collection", Name::PLAYER_COLLECTION,
              [] { PlayerService::CollectionService().ClaimRewardUnlockWeapon(1, 0); }}}) {
        SCOPED_TRACE(given.what);
        watched = {Name::PLAYER_MONEYS, given.record};
        if (given.what.ends_with("weapon")) watched.push_back(Name::PLAYER_CAMPAIGN);
        states.clear();
        Look();
        given.buy();
        Look();
        ASSERT_EQ(states.size(), 2u) << "all of it is written at once";
        for (size_t file = 0; file < watched.size(); ++file)
            EXPECT_NE(states[0][file], states[1][file]) << file;
    }
}

TEST_F(PaidAndReceived, AChoiceIsSavedAtOnce) {
    RelicService& relics = PlayerService::RelicService();
    int relic = 0;
    auto kind = RelicType::None;
    do relics.UnlockNewRelic(relic, kind);
    while (relics.IsRelicEquipped(kind, relic));  // the first relic of a kind is equipped at once
    PlayerService::TraitService().ChangeTrait();
    using Name = PlayerCollectionName;
    struct Case {
        std::string_view what, record;
        std::function<void()> choose;
    };
    for (const Case& given :
         std::vector<Case>{{"a relic is put on", Name::PLAYER_RELIC, [&] { relics.EquipRelic(kind, relic); }},
                           {"a trait is locked", Name::PLAYER_TRAITS,
                            [] { PlayerService::TraitService().ChangeLockTraitStatus(1); }},
                           {"nothing shakes any more", Name::PLAYER_SETTING,
                            [] { PlayerService::SettingService().ChangeVibration(false); }}}) {
        SCOPED_TRACE(given.what);
        watched = {given.record};
        states.clear();
        Look();
        given.choose();
        Look();
        EXPECT_EQ(states.size(), 2u);
    }
}

}
