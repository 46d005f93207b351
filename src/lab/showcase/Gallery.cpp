#include "lab/Exhibits.h"
#include "lab/Showcase.h"

namespace {

const std::vector<Exhibit> exhibits = {};

} // namespace

NodePtr galleryRoom() {
    return create<ExhibitRoom>("畫廊", exhibits);
}
