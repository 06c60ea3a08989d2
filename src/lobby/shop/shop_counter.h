#pragma once

// Joins the counter with all that the shop sells for real money: when, under which name, and how it is
// granted.
void JoinShopCounter();
