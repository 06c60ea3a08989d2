#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "growth/skills/modal_skill_info_ui.h"
#include "growth/skills/rank_up_detail_ui.h"
#include "growth/skills/sheet_skill_ui.h"
#include "growth/skills/skill_service.h"
#include "growth/skills/skill_windows.h"
#include "player/badges/notification_service.h"
#include "words/feature_calls.h"

void RegisterSkills() {
    Single<Tables>().Register<SkillConfigData>();
    PlayerSaveLoadService::Join(SkillCollection);
    PlayerService::Join("SkillService", PlayerServiceSteps::Of<SkillService>());
    Single<ComponentTypes>()
        .Register<SheetSkillUI, ButtonSkillUI, MilestoneHolderUI, ProgressBarUI, MilestoneUI, RankUpDetailUI,
                  ModalSkillInfoUI, SkillInfoItem, RankTitleUI, ModalMilestoneReachUI, ModalRankUpUI, RankUI,
                  RankEnergyUI, SkillGainUI, WeaponGainUI>();

    PlayerService::EffectService().Join(EffectSource::Skills,
                                        [] { return PlayerService::SkillService().GetTotalOwnedEffect(); });
    NotificationService::Join(NotificationType::SKILL,
                              [] { return PlayerService::SkillService().GetNotification(); });
    Single<FeatureCalls>().GetPlayerRank = [] { return PlayerService::SkillService().GetPlayerRank(); };
}
