#pragma once

// Tells the statistics in which world the player looks at shop or ships.
void trackWorld();
