#include "painter/Build.h"

namespace painter {

int writeSounds(const Folders &) {
    return 0;
}

} // namespace painter
