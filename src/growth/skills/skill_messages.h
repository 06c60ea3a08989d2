#pragma once

// A skill was bought.
struct ExpUpdateMessage {};
// The player has seen what his new rank or milestone gave him, or no window could tell him. Until then the
// skills stay as they were.
struct RankUpCloseMessage {};
struct MilestoneReachCloseMessage {};
