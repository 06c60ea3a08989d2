#include "app/developer/cheat_object.h"
#include "app/developer/log_viewer.h"
#include "words/feature_calls.h"

void RegisterDeveloper() {
    Single<ComponentTypes>().Register<CheatObject, LogViewer>();
    Single<FeatureCalls>().OpenLogViewer = LogViewer::Open;
}
