#include "growth/heroes/modal_stat.h"

#include "growth/power/player_stat_service.h"
#include "words/stat_constant.h"

Task<> ModalStat::Initialize(const Args&) {
    const Stats& stats = PlayerService::PlayerStatService().GetPlayerStats();
    _rows.Fill(StatConstant::StatTypeView, *statInfoUI, *rotStatInfo,
               [&](auto& row, StatType stat) { row.FillData(stat, stats.GetStat(stat)); });
    co_return;
}
