#pragma once

// Makes the window framework known: its layers, shared widgets and dialogs.
void RegisterWindows();
