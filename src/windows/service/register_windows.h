#pragma once

// Registers the window framework: its layers, shared widgets and dialogs.
void RegisterWindows();

// The parts of RegisterWindows(), each defined in its own folder.
void RegisterOverlays();
void RegisterButtons();
void RegisterWidgets();
void RegisterSheets();
void RegisterBehaviours();
void RegisterDialogs();
