#pragma once

// Which picture shows a reward: 1 coins, 2 keys, 3 rubies, 4 potions, 5 HINT, 6 STOP, 7 SLOW, 8 PASS, 9 AUTO.
// So are numbered the pictures ranking_result_rw%d and _h%d of weekreward, and item_send%d. It is goods, or
// an item when there are none; 0: nothing that is known.
int goodsArt(int goods, int item);
