#pragma once

// Makes known what only shows in a battle: bars, trails, the land.
void RegisterBattleLooks();
