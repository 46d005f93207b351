/*
 * Builds a plate with the ruby count on it and reads the count again every tenth of a second, so
 * that the number follows a purchase.
 */
#include "puzzle/popups/Purse.h"

#include "core/ClsPublic.h"
#include "core/ui/DigitRow.h"
#include "engine/Sprite.h"

NodePtr purse() {
    const NodePtr purse = create();
    purse->position = {209, 396};
    const Ptr<Sprite> plate = create<Sprite>("popup/pop_chance_purse.webp");
    plate->anchor = {0, 1};
    purse->add(plate);
    const Ptr<DigitRow> rubies = writeNumber(*purse, ClsPublic::get().mRubyCount, {36, -4});
    purse->schedule("look", 0.1f, [row = rubies.get()] { row->setNumber(int(ClsPublic::get().mRubyCount)); });
    return purse;
}
