#pragma once
#include "ui/navigation/window_view.h"

// The developer panel. Each of its blocks is a component, and changes the player's state through the service
// that owns it.
class ModalCheat : public ModalView {};
