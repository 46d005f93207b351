#include "devserver/Simulation.h"

#include "devserver/World.h"

#include <cstdio>

namespace devserver {

int simulate() {
    const World world;
    for (const Stage &stage : world.sea.map)
        std::printf("%3d %3d type %d goal %d limit %d stars %d %d %d %d\n", stage.id, stage.name,
                    stage.mainType, stage.goal, stage.limit, stage.stars[0], stage.stars[1], stage.stars[2],
                    stage.stars[3]);
    return 0;
}

} // namespace devserver
