#pragma once

// Joins the names in core/Screens.h to the classes: the map of the game's ways.
void joinScreens();

void showFirstScreen();
