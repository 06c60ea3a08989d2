#pragma once
#include "engine/template.h"

// Lets templates use skeletons and particles.
void RegisterMotionComponents(ComponentTypes& types);
