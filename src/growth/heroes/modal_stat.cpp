#include "growth/heroes/modal_stat.h"

#include "growth/power/player_stat_service.h"
#include "words/stat_constant.h"

Task<> ModalStat::Initialize(const Args&) {
    const Stats& stats = PlayerService::PlayerStatService().GetPlayerStats();
    _rows.Show(StatConstant::StatTypeView.size(), *statInfoUI, *rotStatInfo);
    for (size_t index = 0; StatType stat : StatConstant::StatTypeView) {
        _rows[index++].FillData(stat, stats.GetStat(stat));
    }
    co_return;
}
