#include "painter/Build.h"

namespace painter {

int paintPictures(const Folders &) {
    return 0;
}

} // namespace painter
