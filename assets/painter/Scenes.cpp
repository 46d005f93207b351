#include "painter/Build.h"

namespace painter {

int writeScenes(const Folders &) {
    return 0;
}

} // namespace painter
