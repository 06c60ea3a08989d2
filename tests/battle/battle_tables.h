#pragma once
#include "app/start/register_features.h"
#include "base/game.h"
#include "engine/tables.h"

// Returns a table that ships. Registers all battle tables first, because it may refer to them.
template <class T>
const T& Table() {
    RegisterBattleTables();
    return Single<Tables>().Load<T>();
}
