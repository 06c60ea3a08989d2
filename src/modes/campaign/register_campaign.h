#pragma once

// Lets the campaign take part in the game.
void RegisterCampaign();
