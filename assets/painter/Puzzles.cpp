#include "painter/Build.h"

namespace painter {

int paintPuzzles(const Folders &) {
    return 0;
}

} // namespace painter
