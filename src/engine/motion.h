#pragma once
#include "engine/template.h"

// Lets templates use "Skeleton" and "Particles".
void RegisterMotionComponents(ComponentTypes& types);
