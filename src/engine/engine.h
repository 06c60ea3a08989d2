#pragma once

// Makes frame, input and drawing ready and loads the templates. Once, before anything is built.
void StartEngine();

// Only makes the engine's components known to templates.
void RegisterEngineComponents();
