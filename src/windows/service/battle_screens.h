#pragma once

// Lets battles open and close their screens, although they do not know the windows.
void JoinBattleScreens();
