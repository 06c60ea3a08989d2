#pragma once

// Makes the window framework known: its layers, shared widgets and dialogs.
void RegisterWindows();

// Its parts, each defined in the folder that it belongs to.
void RegisterOverlays();
void RegisterButtons();
void RegisterWidgets();
void RegisterSheets();
void RegisterBehaviours();
void RegisterDialogs();
