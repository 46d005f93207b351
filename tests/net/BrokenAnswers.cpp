// Answers that no server should give, thrown at every reader: all words that the client knows, with anything
// in them. BROKEN_ANSWERS_SECONDS=600 lets it go on for longer, BROKEN_ANSWERS_SEED repeats a run.

#include "Alone.h"

#include "core/ClsKakaoPicture.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "net/Belongings.h"
#include "net/ClsHttpRequest.h"
#include "tests/Folders.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <random>
#include <set>
#include <sstream>

namespace {

// Every text in the client's sources that could be a member's name.
std::vector<std::string> knownWords() {
    // The sources are looked for beside the assets folder, so the test needs the source tree and
    // not just the built program.
    const std::filesystem::path sources = std::filesystem::path(assetsFolder).parent_path() / "src/net";
    // The set drops repeats and sorts the words. The order in which a directory is walked is not
    // fixed, and a seed repeats a run only if the words keep their places.
    std::set<std::string> words;
    for (const auto &file : std::filesystem::recursive_directory_iterator(sources)) {
        std::istringstream text(files::read(file.path().string()).value_or(""));
        // Cutting at each quotation mark yields the quoted texts and also the code between them.
        // The test below keeps only letters, digits and underscores: read("ruby", x) falls into
        // three pieces, of which just ruby passes. Single characters are dropped.
        for (std::string between; std::getline(text, between, '"');)
            if (between.size() > 1 &&
                std::ranges::all_of(between, [](char it) { return std::isalnum(it) || it == '_'; }))
                words.insert(between);
    }
    return {words.begin(), words.end()};
}

// Writes text that is nearly JSON. All its choices come from below, so the same seed and the same
// words give the same answers again.
class Babble {
public:
    explicit Babble(unsigned seed)
        : mRandom(seed) {}

    // Gives 0 to end - 1, so end must be above zero. The standard fixes the sequence of mt19937,
    // and the plain remainder keeps it the same with every library.
    int below(int end) { return int(mRandom() % unsigned(end)); }

    std::string object(int depth) {
        // Drawn once for each object: 1 puts in every known word, 12 about every twelfth, so there
        // are both crowded and sparse answers.
        const int oneIn = 1 + below(12);
        // A first member with an empty name lets each later one start with a comma.
        std::string text = "{\"\":0";
        for (const std::string &word : mWords)
            if (below(oneIn) == 0)
                text += ",\"" + word + "\":" + value(depth);
        return text + "}";
    }

    // A few letters are others, or the end is missing.
    void garble(std::string &text) {
        for (int times = below(4); times > 0; --times)
            text[size_t(below(int(text.size())))] = char(below(256));
        // Cutting comes last because it may leave nothing, and below can't take an end of zero.
        // Until then the text holds at least the frame that object writes.
        if (below(4) == 0)
            text.resize(size_t(below(int(text.size()))));
    }

private:
    std::string value(int depth) {
        // These are pieces of JSON, so texts bring their own quotation marks. Among them are the
        // limits of 32 and 64 bits, numbers beyond them, wrong types, and ids that the test gives
        // to the player and his friends.
        static const char *const odd[] = {
            "0",
            "1",
            "-1",
            "-999",
            "17",
            "58",
            "101",
            "505",
            "901",
            "99999",
            "100.0",
            "1e300",
            "-1e300",
            "2147483647",
            "null",
            "true",
            "\"me\"",
            "\"a\"",
            "\"12番\"",
            "\"\"",
            "\"-5\"",
            "-2147483648",
            "[]",
            "{}",
            "\"[05\"",
            "\"[0510]\"",
            "\"[abcd]\"",
            "\"\\u0000%s%n\"",
            "18446744073709551615",
            "false",
            "\"99999999999999999999\"",
            "\"u1\"",
        };
        // At depth 0 this is the only way out, which ends the recursion between value and object.
        if (depth == 0 || below(10))
            return odd[below(int(std::size(odd)))];
        if (below(4) == 0)
            return object(depth - 1);
        std::string text = "[";
        // One element is made and mostly repeated, which keeps long lists cheap; about one entry
        // in eight is an odd value instead.
        const std::string element = below(3) ? object(depth - 1) : value(0);
        // Counts down to 0 inclusive, so a list has 1 to 6 entries, or once in fifty up to 700, to
        // overrun tables of fixed size. The entry at 0 gets no comma.
        for (int count = below(below(50) ? 6 : 700); count >= 0; --count)
            text += (below(8) ? element : value(0)) + (count ? "," : "");
        return text + "]";
    }

    std::mt19937 mRandom;
    const std::vector<std::string> mWords = knownWords();
};

int fromEnvironment(const char *name, int otherwise) {
    const char *value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}

} // namespace

TEST(BrokenAnswers, HarmNobody) {
    using namespace std::chrono;
    const int seed = fromEnvironment("BROKEN_ANSWERS_SEED", int(std::random_device{}() % 1000000));
    const auto end = steady_clock::now() + seconds(fromEnvironment("BROKEN_ANSWERS_SECONDS", 3));
    SCOPED_TRACE("seed " + std::to_string(seed));
    // Printed before the first round, as a crash would end the run without showing the trace.
    std::fprintf(stderr, "seed %d\n", seed);
    std::vector<const Command *> commands;
    for (int number = 1; number < 300; ++number)
        if (const Command *command = commandWith(number))
            commands.push_back(command);

    Babble babble{unsigned(seed)};
    Game game;
    int rounds = 0, answers = 0;
    while (steady_clock::now() < end) {
        ClsPublic &state = ClsPublic::get();
        // The first round and each hundredth after it fill the tables and friends; in between, the
        // state carries on with whatever the answers have made of it.
        if (rounds++ % 100 == 0) {
            state.loadShipTable();
            state.loadQuestTable();
            ClsProfile::get().mUserId = "me";
            ClsProfile::get().mFriendList.clear();
            for (const char *name : {"a", "12", "u1"})
                ClsProfile::get().mFriendList.push_back(new ClsList(name, name, {}, false, false, name));
        }
        std::string text = babble.object(babble.below(20) ? 1 : 2);
        if (babble.below(3) == 0)
            babble.garble(text);
        const Json members = Json::parse(text);
        // Asking needs what was read before: it must be good enough to be said again.
        for (const Command *command : commands) {
            state.mState = babble.below(126);
            const Question question(*command);
            // The words are thrown away; what counts is that they can be built from a state that
            // broken answers have filled.
            ClsHttpRequest::words(question);
            // One answer in four is a refusal with a code from 200 to 211, which leads to readNo
            // instead of read.
            const Answer answer{question, members, babble.below(4) ? 100 : 200 + babble.below(12)};
            readBelongings(answer);
            if (const auto read = answer.ok() ? command->read : command->readNo)
                read(answer);
            ++answers;
        }
        // Runs the game on what all the commands have left behind, so damage that a reader only
        // stores can show here.
        game.steps();
    }
    // Without this, a run that found no commands would pass.
    EXPECT_GT(answers, 100);
    std::fprintf(stderr, "%d answers\n", answers);
}
