#pragma once

// Lets battles, which know no windows, open and leave their screens.
void JoinBattleScreens();
