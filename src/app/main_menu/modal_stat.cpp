#include "app/main_menu/modal_stat.h"

#include "game/combat/stat_constant.h"
#include "game/player/feature_calls.h"

Task<> ModalStat::Initialize(const Args&) {
    Stats stats = Single<FeatureCalls>().GetPlayerStats();
    _rows.Show(StatConstant::StatTypeView.size(), *statInfoUI, *rotStatInfo);
    for (size_t index = 0; StatType stat : StatConstant::StatTypeView) {
        _rows[index++].FillData(stat, stats.GetStat(stat));
    }
    co_return;
}
