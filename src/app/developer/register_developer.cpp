#include "app/developer/cheat_object.h"

void RegisterDeveloper() { Single<ComponentTypes>().Register<CheatObject>(); }
