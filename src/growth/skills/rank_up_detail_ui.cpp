#include "growth/skills/rank_up_detail_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/stat_utils.h"
#include "growth/skills/skill_service.h"

void RankUpDetailUI::Created() {
    blocker->onClick.Listen(*this, [this] { board->SetActive(false); });
    WorldMessenger::Listen<RankUpDetailMessage>(*this, &RankUpDetailUI::Show);
}

void RankUpDetailUI::Show(const RankUpDetailMessage& asked) {
    constexpr float above = 120, margin = 24;
    const MilestoneInfo& milestone = asked.milestone;
    const SkillService& skills = PlayerService::SkillService();
    PlayerRank now = skills.GetPlayerRank();
    energy->FillData(now == milestone.rank ? EnumUtils::GetPreviousEnum(now) : now, milestone.rank);
    bool isWeapon = milestone.weaponId > 0;
    weapon->GetObject().SetActive(isWeapon);
    skill->SetActive(!isWeapon);
    if (isWeapon) {
        weapon->FillData(milestone.weaponId);
    } else {
        skillIcon->sprite = LoadSpriteService::LoadSkillDetailIcon(milestone.skillId);
        skillTxt->SetText(
            StatUtils::GetBonusText(milestone.skillId, skills.GetStatUpPerLevel(milestone.skillId)));
    }
    board->SetActive(true);
    Single<UiLayout>().Update();  // the width of the bubble depends on its texts
    float half = margin + bubble->Width() / 2;
    float middle = std::clamp(asked.position.x, half, Screen::WIDTH - half);
    bubble->position = {middle, asked.position.y + above};
    tail->position.x = asked.position.x - middle;
}
