#pragma once

#include "engine/ScrollView.h"

// Rows of one size, made when they come into view. Where several fit side by side they make a grid. `make`
// builds the row for an index or refills the one it is given, whose own index has gone out of view.
class TableView : public ScrollView {
public:
    using Make = std::function<NodePtr(int index, const NodePtr &used)>;

    TableView(Size window, Size row, Make make);

    void setCount(int count);           // makes all rows in view again; keeps the offset where it can
    void reloadData();                  // makes all rows in view again
    void updateCellAtIndex(int index);  // that one, if it is in view
    Node *cellAtIndex(int index) const; // or none when it is out of view
    int indexAt(Vec2 world) const;      // or -1
    int count() const { return mCount; }

    // A row was tapped, and nothing on it that acts by itself.
    std::function<void(int index)> tapped;

protected:
    void moved() override;
    void touchEnded(const Touch &touch) override;

private:
    struct Shown {
        int index;
        NodePtr row;
    };
    struct Range {
        int first, end;
    };

    int rowsALine() const;
    Range inView() const;
    Vec2 placeOf(int index) const;
    void fill(bool anew);
    void show(int index, const NodePtr &used);

    Size mRow;
    Make mMake;
    int mCount = 0;
    std::vector<Shown> mShown;
    std::vector<NodePtr> mSpare; // hidden in the content: what goes on in them must not end
};
