#pragma once

// Tells the statistics in which world the player is.
void trackWorld();
