#pragma once

// Lets every feature take part in the game; a new one adds its line.
void RegisterFeatures();
