#pragma once

// Registers everything that the shop sells for real money: who can buy it, its name, and how it is granted.
void JoinShopCounter();
