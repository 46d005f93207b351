#pragma once

#include "devserver/Visit.h"

namespace devserver {

// Nothing for a number that nobody asks.
Command commandWith(int number);

// ---- commands/, one file a subject

void login(Visit &);
void settings(Visit &);
void resetAccount(Visit &);
void syncShells(Visit &);
void tutorialStep(Visit &);
void noted(Visit &); // only says yes

void worldData(Visit &);
void blockState(Visit &);
void escapeTrap(Visit &);
void buyEscape(Visit &);

void stageEntry(Visit &);
void startGame(Visit &);
void gameResult(Visit &);
void enterTarisa(Visit &);
void restartTheme(Visit &);
void leaveGame(Visit &);
void buyContinue(Visit &);
void buyRecommended(Visit &);
void drawCard(Visit &);

void friendList(Visit &);
void sendPotion(Visit &);
void inviteList(Visit &);
void invite(Visit &);
void inviteForBlock(Visit &);
void askFriend(Visit &);
void askList(Visit &);
void sendPresent(Visit &);
void friendInfo(Visit &);
void comment(Visit &);
void messageSwitch(Visit &);

void mailbox(Visit &);
void takeLetter(Visit &);
void takeAllLetters(Visit &);

void buyRubies(Visit &);
void buyWithRubies(Visit &);
void buyPackage(Visit &);

void shipList(Visit &);
void chooseShip(Visit &);
void buyShip(Visit &);
void levelUpShip(Visit &);

void questList(Visit &);
void questReward(Visit &);

void galleryList(Visit &);
void galleryPiece(Visit &);
void galleryReward(Visit &);
void gallerySpin(Visit &);

void reviewReward(Visit &);
void messageCoins(Visit &);
void coinBox(Visit &);
void rubyBox(Visit &);
void keyReward(Visit &);
void coupon(Visit &);
void rainbowMission(Visit &);
void tutorialCoins(Visit &);
void turnWheel(Visit &);

void specialWorld(Visit &);
void openChest(Visit &);
void openChestAgain(Visit &);
void collection(Visit &);
void collectionReward(Visit &);

void weekMain(Visit &);
void weekRankPage(Visit &);
void startWeekGame(Visit &);
void weekResult(Visit &);
void fame(Visit &);
void medals(Visit &);
void weekReward(Visit &);
void weekRanks(Visit &);

} // namespace devserver
