#pragma once

#include "core/ui/List.h"

struct TableShip;

// A ship's card. What its button says is done by the list's owner.
class ShipListCell : public ListRow {
public:
    void setCell(int index, const FriendRow &) override;

private:
    void describe(const TableShip &ship);
    void tagOffers(const TableShip &ship);
    void offer(const TableShip &ship);
};
