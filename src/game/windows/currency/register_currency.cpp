#include "game/windows/register_windows.h"

void RegisterCurrencyWidgets() {}
