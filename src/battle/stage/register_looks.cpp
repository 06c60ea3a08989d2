#include "battle/fighters/health_fill.h"
#include "battle/stage/stage_view.h"
#include "battle/weapons/trail.h"
#include "engine/template.h"

void RegisterBattleLooks() { Single<ComponentTypes>().Register<HealthFill, StageLayer, StageView, Trail>(); }
