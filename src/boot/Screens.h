#pragma once

// Joins the ways that core/words names to the classes: the map of the game.
void joinScreens();

void showFirstScreen();
