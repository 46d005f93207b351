#pragma once

#include "engine/Node.h"

#include <string_view>

// The showcase: a harbour from which buoys lead to a room for each thing that the engine can do.
NodePtr harbour();
NodePtr backToHarbour(); // from a room

// Who leaves that room comes back into it, so that the robot knows it well in the end.
void stayIn(NodePtr (*room)());

// Popups and pages of a folder, each in a state that makes it show what it can: see Exhibits.h
NodePtr popupRoom(); // the kit's own
NodePtr startRoom();
NodePtr mapPopupRoom();
NodePtr mapRoom(); // the maps themselves, for a player at stage 60
NodePtr candyRoom();
NodePtr pumpkinRoom();
NodePtr raceRoom();
NodePtr bookRoom();
NodePtr chartRoom();
NodePtr stageRoom();
NodePtr resultsRoom(); // of that folder too: what follows a game
NodePtr peopleRoom();
NodePtr shopRoom();
NodePtr shipsRoom();
NodePtr galleryRoom();

NodePtr listRoom();   // 500 rows with buttons in them
NodePtr typingRoom(); // text fields
NodePtr scratchRoom();
NodePtr gaugeRoom(); // progress bars
NodePtr sceneRoom(); // every animated scene
NodePtr soundRoom(); // every sound and the music
NodePtr textRoom();  // texts in all sizes
NodePtr fingerRoom();
NodePtr phoneRoom();     // login, friends, store and web pages
NodePtr puzzleRoom();    // a game, as a stage of the map would begin it
NodePtr firstRoom();     // the very first one, with the gull's help
NodePtr offerRoom();     // and one with a present and an offer before it
NodePtr lateRoom();      // hardly any time left: continues
NodePtr weekRoom();      // a game of the weekly ranking
NodePtr scrollRoom();    // pictures that move down, with a fever
NodePtr matchRoom();     // tiles that make pairs
NodePtr rotateRoom();    // tiles to be turned upright
NodePtr seriesRoom();    // a button leads to the next picture
NodePtr speedRoom();     // a countdown for each picture
NodePtr telescopeRoom(); // where is the enlarged part?
NodePtr sameRoom();      // four copies, one the same
NodePtr fallingRoom();   // tiles to be swiped while they fall
NodePtr foilRoom();      // the same with the right picture under foil
NodePtr whaleRoom();     // and with something in the way
NodePtr crabRoom();
NodePtr candleRoom();
NodePtr spotlightRoom();

// The scene room with that one on its stage.
NodePtr sceneRoomWith(std::string_view scene);
