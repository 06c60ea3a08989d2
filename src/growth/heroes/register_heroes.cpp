#include "economy/ads/ads_service.h"
#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "growth/heroes/cheat_hero.h"
#include "growth/heroes/hero_service.h"
#include "growth/heroes/icon_hero_button_ui.h"
#include "growth/heroes/modal_player_upgrade.h"
#include "growth/heroes/modal_stat.h"
#include "growth/heroes/sheet_change_hero.h"
#include "growth/heroes/stat_info_ui.h"
#include "growth/power/effect_service.h"
#include "player/badges/notification_service.h"
#include "words/feature_calls.h"

void RegisterHeroes() {
    Single<Tables>().Register<HeroDetailConfigData>();
    Single<Tables>().Register<PlayerUpgradeConfigData>();
    PlayerSaveLoadService::Join(HeroCollection);
    PlayerService::Join("HeroService", PlayerServiceSteps::Of<HeroService>());
    Single<ComponentTypes>().Register<IconHeroButtonUI, StatInfoUI, ModalStat>();
    Single<ComponentTypes>().Register<SheetChangeHero, HeroItem, HeroDetail, CheatHero>();
    Single<ComponentTypes>().Register<ModalPlayerUpgrade, PlayerUpgradeItem, PlayerUpgradeInfo>();

    ResourceRoutes::Join(
        ResourceType::hero,
        {.Add = [](const ResourceItem& item) { PlayerService::HeroService().EarnHero(item.Id); },
         .Knows =
             [](const ResourceItem& item) {
                 return Single<Tables>().Load<HeroDetailConfigData>().heroConfigMap.Find(item.Id) != nullptr;
             }});
    PlayerService::EffectService().Join(EffectSource::Heroes,
                                        [] { return PlayerService::HeroService().GetEffectBuff(); });
    NotificationService::Join(NotificationType::HERO,
                              [] { return PlayerService::HeroService().GetNotification(); });

    FeatureCalls& calls = Single<FeatureCalls>();
    calls.GetHeroEquipped = [] { return PlayerService::HeroService().GetHeroEquipped(); };
    calls.GetHeroRarity = [](int heroId) {
        return PlayerService::HeroService().GetHeroConfigCsv(heroId).heroRarity;
    };
    AdsService& ads = PlayerService::AdsService();
    ads.GetIdHeroWatchAds = [] { return PlayerService::HeroService().GetIdHeroWatchAds(); };
    ads.IsOwnedHero = [](int heroId) { return PlayerService::HeroService().IsOwnedHero(heroId); };
}
