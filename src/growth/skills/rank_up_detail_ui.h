#pragma once
#include "growth/skills/milestone_holder_ui.h"

// A bubble above a rank on the strip. It shows what the rank gives. The next tap closes it.
class RankUpDetailUI : public Component {
public:
    Part<Object> board;  // everything that can be seen
    Part<BaseButtonUI> blocker;
    Part<UiRect> bubble;
    Part<UiRect> tail;
    Part<RankEnergyUI> energy;
    Part<WeaponGainUI> weapon;
    Part<Object> skill;
    Part<SpriteView> skillIcon;
    Part<Label> skillTxt;

    void Created() override;
    void Enabled() override { board->SetActive(false); }

    FIELDS(board, blocker, bubble, tail, energy, weapon, skill, skillIcon, skillTxt)

private:
    void Show(const RankUpDetailMessage& asked);
};
