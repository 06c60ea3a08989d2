#pragma once

// Makes the engine's components known to templates and joins input and drawing to the frame. Call it once,
// before the first object is built; objects are visible through a Camera.
void StartEngine();
