#include "boot/Screens.h"

#include "boot/Voyage.h"
#include "core/Screens.h"
#include "engine/Director.h"

void joinScreens() {
    toMap = [] { director().replaceScene(create<Voyage>(Voyage::Lost)); };
    toResult = [] { director().replaceScene(create<Voyage>(Voyage::Won)); };
}

void showFirstScreen() {
    director().replaceScene(create<Voyage>(Voyage::Harbour));
}
