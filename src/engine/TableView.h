#pragma once

#include "engine/ScrollView.h"

// Rows of one size, made when they come into view. `make` builds the row for an index or refills the one it
// is given, whose own index has gone out of view.
class TableView : public ScrollView {
public:
    using Make = std::function<NodePtr(int index, const NodePtr &used)>;

    TableView(Size window, Size row, Make make);

    void setCount(int count);     // keeps the offset where it can
    void reload();                // makes all rows in view again
    void redraw(int index);       // that one, if it is in view
    Node *rowAt(int index) const; // or none when it is out of view
    int count() const { return mCount; }

    std::function<void(int index)> tapped;

    bool covers(Vec2 world) const override;

protected:
    void moved() override;
    void touchEnded(const Touch &touch) override;

private:
    struct Shown {
        int index;
        NodePtr row;
    };
    void fill();
    Vec2 placeOf(int index) const;

    Size mRow;
    Make mMake;
    int mCount = 0;
    std::vector<Shown> mShown;
    std::vector<NodePtr> mSpare;
};
