#pragma once

#include "engine/Http.h"
#include "net/Command.h"

#include <functional>
#include <optional>

// One question on its way: put into words, sent, and its answer read. Letting go of it cancels it.
class ClsHttpRequest {
public:
    // `ended` gets the answer, or nothing when the question hasn't arrived.
    void execute(const Question &question, std::function<void(std::optional<Answer>)> ended);

    // The question with the words of the session, as they are now. Nothing when the phone can't encipher
    // them.
    static std::optional<std::string> words(const Question &question);

private:
    HttpCall mCall;
};
