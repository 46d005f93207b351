#include "map/Greetings.h"

#include "map/MenuScene.h"

namespace {

bool shipSailsOn(MenuScene &map) {
    if (!map.chart().isBehind())
        return false;
    map.chart().sailOn(map.moving());
    return true;
}

constexpr Greeting all[] = {shipSailsOn};

} // namespace

std::span<const Greeting> greetings() {
    return all;
}
