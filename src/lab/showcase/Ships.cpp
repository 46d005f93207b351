#include "lab/Exhibits.h"
#include "lab/Showcase.h"

namespace {

const std::vector<Exhibit> exhibits = {};

} // namespace

NodePtr shipsRoom() {
    return create<ExhibitRoom>("船", exhibits);
}
