#include "map/MenuScene.h"

void MenuScene::explain(int) {}
