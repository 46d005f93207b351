#pragma once

#include "net/Command.h"

#include <vector>

// Questions whose answer never came: the server may have done what they ask. Asked again they keep their
// number, so that it is done only once.
class Unclear {
public:
    void add(const Question &question);
    void settle(const Question &question); // the server has said yes to it

    const Question *find(const Question &question) const;

    // Whether another one has told of the same items in use: they would be used up twice.
    bool hasToldItems(const Question &question) const;

private:
    std::vector<Question> mQuestions;
};
