#pragma once
#include "base/ordered_map.h"

class CharacterBridge;

// Enemies of a battle by the instance ids of their objects. Who is in it stands on the field: he leaves it
// before he goes back to his pool.
using EnemyMap = OrderedMap<int, CharacterBridge*>;
