#include "lab/Exhibits.h"
#include "lab/Showcase.h"

namespace {

const std::vector<Exhibit> exhibits = {};

} // namespace

NodePtr mapPopupRoom() {
    return create<ExhibitRoom>("地圖", exhibits);
}
