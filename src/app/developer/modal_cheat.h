#pragma once
#include "ui/navigation/window_view.h"

// The developers' panel. Each of its blocks is a component of its own, and changes the player's state through
// the service that keeps it.
class ModalCheat : public ModalView {};
