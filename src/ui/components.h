#pragma once

// Lets templates use the widgets, and starts layout and touch.
void RegisterUiComponents();
