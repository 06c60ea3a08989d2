#pragma once

// Connects input and drawing to the frame loop and loads all templates. Call it before creating objects.
void StartEngine();

// Lets templates use the engine's components. StartEngine() does this, too.
void RegisterEngineComponents();
