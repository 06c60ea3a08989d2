#pragma once

// A skill was bought.
struct ExpUpdateMessage {};
// The player has seen the reward of a new rank or milestone, or no window could show it. Until then the
// skills on the screen do not change.
struct RankUpCloseMessage {};
struct MilestoneReachCloseMessage {};
