#pragma once

// The tables that every battle reads.
void RegisterBattleTables();
