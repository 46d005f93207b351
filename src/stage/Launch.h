#pragma once

class Node;
class SelItemLayer;

// The way from the choice of items into the game. What it costs is checked first and flies into the start
// button; then the server is asked, and only its yes is paid and leads on. Whatever fails, the choice stands
// as it was.
bool launch(SelItemLayer &choice); // false: the player lacks what it costs, and has been told
void enterGame();                  // the server has agreed

bool costsKeys(); // a hidden stage, instead of a potion
int keysToStart();
void writeKeys(Node &startButton); // if it costs any

void saveGameRecord_Ready(); // the first half of ClsGameRecord, and the items for the next time
void copyGameData();         // mStageEntry to mStageGame; themed worlds draw their pictures
