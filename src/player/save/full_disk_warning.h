#pragma once

// Tells players while their progress cannot be saved: the disk is full, or the folder is read-only. The save
// itself waits in SaveFiles, which writes it as soon as there is room.
class FullDiskWarning {
public:
    // Call it once a second. Tells the player when the save begins to wait, and when it is written.
    static void Update();
    // Returns true if the game can quit. Otherwise asks the player, who loses what is not saved. A second
    // attempt to quit means "yes".
    static bool CanQuit();
};
