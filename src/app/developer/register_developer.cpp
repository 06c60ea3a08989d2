#include "app/developer/cheat_goods.h"
#include "app/developer/cheat_modes.h"
#include "app/developer/cheat_object.h"
#include "app/developer/cheat_pet.h"
#include "app/developer/cheat_progress.h"
#include "app/developer/cheat_saves.h"
#include "app/developer/log_viewer.h"
#include "app/developer/modal_cheat.h"
#include "words/feature_calls.h"

void RegisterDeveloper() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<CheatObject, LogViewer, ModalCheat>();
    types.Register<CheatMoney, CheatSkill, CheatGear, CheatBillet>();
    types.Register<CheatCampaign, CheatTutorial, CheatQuest, CheatTimeUI, CheatReloadData,
                   CheatToolSaveLoad>();
    types.Register<CheatPet, CheatDungeon, CheatTower, CheatExplore, CheatAfkReward>();
    Single<FeatureCalls>().OpenLogViewer = LogViewer::Open;
}
