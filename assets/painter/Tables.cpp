#include "painter/Build.h"

namespace painter {

int writeTables(const Folders &) {
    return 0;
}

} // namespace painter
