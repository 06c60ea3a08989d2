#include "growth/skills/milestone_holder_ui.h"

#include "core/assets/load_sprite_service.h"
#include "growth/power/player_stat_service.h"
#include "growth/power/stat_preview.h"
#include "growth/skills/skill_service.h"

namespace {

int MilestoneCount() { return static_cast<int>(Skills().GetSkillMilestones().size()); }

constexpr float SECONDS = 0.25f;

}

// ---- a milestone ----

MilestoneInfo::MilestoneInfo(int milestone) : milestoneId(milestone) {
    const SkillMilestoneCsv& gives = Skills().GetSkillMilestones().at(static_cast<size_t>(milestone));
    constexpr int perRank = SkillConstant::SKILL_SLOT_TOTAL;
    isRank = milestone % perRank == perRank - 1 && milestone < MilestoneCount() - 1;
    if (isRank) rank = EnumUtils::GetPlayerRankByMilestone(milestone);
    weaponId = gives.weaponId;
    skillId = gives.skillId;
}

void MilestoneUI::FillData(int milestone) {
    MilestoneInfo info(milestone);
    rank->GetObject().SetActive(info.isRank);
    disc->SetActive(!info.isRank);
    skillTxt->GetObject().SetActive(!info.isRank);
    if (info.isRank) {
        rank->FillData(info.rank);
    } else {
        skillIcon->sprite = LoadSpriteService::LoadSkillDetailIcon(info.skillId);
        skillTxt->SetText(EnumUtils::GetSkillDetailText(info.skillId));
    }
    expTxt->SetText(std::to_string(Skills().ConvertRawSkillMilestone(milestone)));
    infoBtn->onClick.Listen(*this, [this, info] { ShowInfo(info); });
}

void MilestoneUI::ShowInfo(const MilestoneInfo& info) const {
    const UiRect& place = *infoBtn->GetObject().Find<UiRect>();
    if (info.isRank) {
        WorldMessenger::Pub(RankUpDetailMessage{place.WorldBox().Center(), info});
    } else {
        ShowStatPreview(info.skillId, PlayerService::PlayerStatService().GetPlayerStat(info.skillId), place);
    }
}

// ---- two milestones ----

void ProgressBarUI::FillData(int firstMilestone) {
    for (int milestone = firstMilestone; auto& shown : milestones) {
        shown->GetObject().SetScale(0);
        if (milestone < MilestoneCount()) shown->FillData(milestone);
        ++milestone;
    }
}

Tween ProgressBarUI::Grow(size_t milestone) {
    return TweenScale(milestones[milestone]->GetObject(), {1, 1}, SECONDS);
}

void ProgressBarUI::SetPlace(float widths) {
    auto* rect = GetObject().Find<UiRect>();
    rect->anchorMin.x = widths;
    rect->anchorMax.x = widths + 1;
}

// ---- the strip ----

void MilestoneHolderUI::Created() {
    WorldMessenger::Listen<ExpUpdateMessage>(*this, [this] { ShowExp(SECONDS); });
    WorldMessenger::Listen<MilestoneReachCloseMessage>(*this, &MilestoneHolderUI::OnSeen);
    WorldMessenger::Listen<RankUpCloseMessage>(*this, &MilestoneHolderUI::OnSeen);
}

void MilestoneHolderUI::Init() {
    _moving.Kill();
    blocker->SetActive(false);
    int next = std::min(Skills().GetRawSkillMilestone(), MilestoneCount() - 1);
    _firstMilestone = next - next % 2;
    Current().GetObject().SetActive(true);
    Current().SetPlace(0);
    Current().FillData(_firstMilestone);
    for (size_t milestone : {0, 1}) Current().Grow(milestone).SetClock(TimeKind::Real);
    PrepareNext();
    ShowExp(0);
    if (Skills().GetRawSkillMilestone() == MilestoneCount()) Current().bar->SetValue(1);
}

void MilestoneHolderUI::PrepareNext() {
    Next().SetPlace(1);
    Next().GetObject().SetActive(false);
    Next().bar->SetValue(0);
    Next().FillData(_firstMilestone + 2);
}

// Positions on a bar of width 1: its start and its two milestones. Only the first bar starts at the very
// edge.
const MilestoneHolderUI::Stops& MilestoneHolderUI::GetStops() const {
    constexpr float first = 0.369f, second = 0.7432f;
    static constexpr Stops usual{{0.1f, 0.375f, 0.75f}, {0.094f, first, second}};
    static constexpr Stops atFirst{{0, 0.375f, 0.75f}, {0, first, second}};
    return _firstMilestone == 0 ? atFirst : usual;
}

float MilestoneHolderUI::Along(const float (&stops)[3]) const {
    int perMilestone = Skills().GetUpgradePerStat();
    int steps = Skills().GetSkillExp() - _firstMilestone * perMilestone;
    float share = std::clamp(static_cast<float>(steps) / static_cast<float>(perMilestone), 0.0f, 2.0f);
    return share < 1 ? Lerp(stops[0], stops[1], share) : Lerp(stops[1], stops[2], share - 1);
}

void MilestoneHolderUI::ShowExp(float seconds) {
    expTxt->SetText(std::to_string(Skills().GetSkillExp()));
    indicator->GetObject().SetActive(Skills().GetSkillExp() > 0);
    float fill = Along(GetStops().fill), place = Along(GetStops().indicator);
    _indicatorMoving.Kill();
    if (seconds == 0) {
        Current().bar->SetValue(fill);
        PlaceIndicator(place);
        return;
    }
    Current().bar->TweenTo(fill, seconds).SetClock(TimeKind::Real);
    _indicatorMoving = TweenValue(Life(), indicator->anchorMin.x, place, seconds,
                                  [this](float share) { PlaceIndicator(share); });
    _indicatorMoving.SetClock(TimeKind::Real);
}

void MilestoneHolderUI::PlaceIndicator(float share) {
    indicator->anchorMin.x = indicator->anchorMax.x = share;
}

void MilestoneHolderUI::OnSeen() {
    int reached = Skills().GetRawSkillMilestone();
    if (reached == MilestoneCount()) {
        Current().bar->TweenTo(1, SECONDS).SetClock(TimeKind::Real);
    } else if (reached >= _firstMilestone + 2) {
        MoveBars();
    }
}

void MilestoneHolderUI::MoveBars() {
    constexpr float beyond = 0.1f;  // outside of the bar, where the indicator is invisible
    constexpr float fill = 0.5f, slide = 0.75f;
    _moving.Kill();
    _indicatorMoving.Kill();
    blocker->SetActive(true);
    _firstMilestone += 2;
    Next().GetObject().SetActive(true);
    auto moveIndicator = [this](float from, float to) {
        return TweenValue(Life(), from, to, fill, [this](float share) { PlaceIndicator(share); });
    };
    auto moveBars = [this](float left) {
        Current().SetPlace(-left);
        Next().SetPlace(1 - left);
    };
    Sequence moving(Life());
    moving.Insert(0, Current().bar->TweenTo(1, fill));
    moving.Insert(0, moveIndicator(indicator->anchorMin.x, 1 + beyond));
    moving.Insert(fill, TweenValue(Life(), 0.0f, 1.0f, slide, moveBars));
    moving.Insert(fill + SECONDS, Next().bar->TweenTo(Along(GetStops().fill), fill));
    moving.Insert(fill + SECONDS, moveIndicator(-beyond, Along(GetStops().indicator)));
    for (size_t milestone : {0, 1}) moving.Insert(fill + slide, Next().Grow(milestone));
    _moving = moving.Whole();
    _moving.SetClock(TimeKind::Real).OnComplete([this] { TakeTurns(); });
}

void MilestoneHolderUI::TakeTurns() {
    _current = 1 - _current;
    PrepareNext();
    blocker->SetActive(false);
}
