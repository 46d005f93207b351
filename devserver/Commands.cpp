#include "devserver/Commands.h"

#include <algorithm>

namespace devserver {

namespace {

constexpr struct {
    int number;
    Command command;
} table[] = {
    {1, login},           {2, worldData},        {3, blockState},      {4, escapeTrap},
    {6, stageEntry},      {7, startGame},        {8, gameResult},      {9, stageEntry},
    {11, questList},      {12, questReward},     {13, shipList},       {14, chooseShip},
    {15, stageEntry},     {16, stageEntry},      {17, gameResult},     {18, enterTarisa},
    {20, friendList},     {21, sendPotion},      {22, inviteList},     {23, invite},
    {24, inviteForBlock}, {25, askFriend},       {26, askFriend},      {27, mailbox},
    {28, takeLetter},     {29, takeAllLetters},  {30, askList},        {31, sendPresent},
    {40, buyRubies},      {41, buyWithRubies},   {42, leaveGame},      {43, buyEscape},
    {44, buyContinue},    {45, buyPackage},      {46, buyRecommended}, {47, buyShip},
    {48, levelUpShip},    {49, drawCard},        {50, galleryList},    {51, galleryPiece},
    {52, galleryReward},  {53, gallerySpin},     {60, settings},       {61, resetAccount},
    {62, reviewReward},   {63, syncShells},      {64, comment},        {65, messageSwitch},
    {66, messageCoins},   {67, coinBox},         {68, rubyBox},        {69, keyReward},
    {70, friendInfo},     {71, coupon},          {72, rainbowMission}, {73, tutorialStep},
    {74, tutorialCoins},  {75, noted},           {76, noted},          {77, noted},
    {78, noted},          {82, turnWheel},       {90, weekMain},       {91, weekRankPage},
    {92, startWeekGame},  {93, weekResult},      {94, fame},           {95, medals},
    {96, weekReward},     {97, weekRanks},       {110, specialWorld},  {111, openChest},
    {112, noted},         {113, openChestAgain}, {114, collection},    {115, collectionReward},
    {200, buyPackage},    {201, restartTheme},
};

} // namespace

Command commandWith(int number) {
    const auto row = std::find_if(std::begin(table), std::end(table),
                                  [number](const auto &it) { return it.number == number; });
    return row == std::end(table) ? nullptr : row->command;
}

} // namespace devserver
