#pragma once
#include "app/start/register_features.h"
#include "base/game.h"
#include "engine/tables.h"

// A table that ships, with all that it may refer to.
template <class T>
const T& Table() {
    RegisterBattleTables();
    return Single<Tables>().Load<T>();
}
