/*
 * Makes a lab room whose list of exhibits is empty.
 */
#include "lab/Exhibits.h"
#include "lab/Showcase.h"

namespace {

const std::vector<Exhibit> exhibits = {};

} // namespace

NodePtr weekrankRoom() {
    return create<ExhibitRoom>("排名賽", exhibits);
}
