#pragma once
#include "base/ordered_map.h"

class CharacterBridge;

// Enemies of a battle by the instance ids of their objects. An enemy is removed before it returns to its
// pool, so the pointers are valid.
using EnemyMap = OrderedMap<int, CharacterBridge*>;
