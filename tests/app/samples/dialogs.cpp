#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/ads/rewarded_video.h"
#include "economy/rewards/preview_service.h"
#include "platform/store.h"
#include "tests/app/played_game.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

const UiRect& Widget(std::string_view path) { return *PlayedGame::Find(path)->Find<UiRect>(); }

const AddSamples dialogs({
    {"modal_pop_up_confirm",
     [] {
         UIService::OpenModalPopupConfirm([] {}, Localized(LocalizeConstant::CONFIRM_CHANGE_LANGUAGE))
             .Forget();
     }},
    {"modal_pop_up_warning",
     [] {
         UIService::OpenModalPopupWarning([] {}, Localized(LocalizeConstant::CONFIRM_DELETE_ACCOUNT))
             .Forget();
     }},
    {"activity_confirm_noti",
     [] {
         UIService::OpenActivityNotiConfirm(Localized("confirm_quit_gameplay"), [](bool) {}, true).Forget();
     }},
    {"modal_pop_up_confirm_purchase", [] { Single<Store>().ask({.id = "gem_2"}).Forget(); }},
    {"rewarded_video", [] { RewardedVideo::Watch(RewardedAds::VIDEO_SECONDS).Forget(); }},
    {"activity_toast_notification", [] { UIService::ShowToastNotification(Localized("not_enough_gem")); }},
    {"activity_toast_notification_long",
     [] { UIService::ShowToastNotification(Localized(LocalizeConstant::CONFIRM_DELETE_ACCOUNT)); }},
    {"activity_preview_item",
     [] {
         ResourceItem energy(ResourceType::money, ToNumber(MoneyType::energy), 30);
         PreviewService::ShowPreview(energy, Widget("screen_main_menu/bar/campaign"));
     }},
    {"activity_preview_item_below",
     [] {
         PreviewService::ShowPreview(Localized("critical_chance"),
                                     Localized("preview_stat_critical_chance", 12),
                                     LoadSpriteService::LoadStatIcon(StatType::critical_chance, false),
                                     Widget("top_bar/gem"), ResourceRarity::mythic);
     }},
    {"modal_not_enough_resource",
     [] { UIService::ShowNotEnoughResource(MoneyType::blueprint_spell_book, 3, {}); }},
    {.key = "activity_not_enough_resource",
     .open = [] { UIService::OpenActivityNotEnoughResource(MoneyType::death_coin); },
     .intended = {"backdrop"}},  // closes the window with a tap beside its panel
    {.key = "activity_not_enough_resource_pack",
     .open =
         [] { UIService::OpenActivityNotEnoughResource({MoneyType::spirit_stone, MoneyType::ever_stone}); },
     .intended = {"backdrop"}},
});

}
