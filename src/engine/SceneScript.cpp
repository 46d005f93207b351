/*
 * Turns the text of a scene into sequences of parts with timed keys, and works out what a track is
 * worth at a moment. Each line is cut into words; the first one opens a sequence or adds a sound
 * or a part to the sequence opened last, and a part passes its line on to the tracks named in it.
 * What can't be read is thrown as a fault and caught per line, so the reading goes on with the
 * next one. Tracks come out with at least one key and in order of time, on which the lookup
 * relies.
 */
#include "engine/SceneScript.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <numbers>
#include <optional>
#include <utility>

// ---- a value on its way

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

float bounced(float share) {
    // Four falls, each lower: when it ends, when it is at its top, and how high that lies above the start.
    constexpr float Strength = 7.5625f;
    // Strength is 2.75 squared, so with t = share * 2.75 each fall is (t - top)² + height and
    // reaches 1 at its end. Share 0.5 gives t = 1.375, which is in the second fall: 0.125² + 0.75
    // = 0.766.
    constexpr struct {
        float end, top, height;
    } falls[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    const auto *fall = falls;
    // Stops at the last fall, so a share that rounding lifts above 1 doesn't run off the table.
    while (fall != std::end(falls) - 1 && share * 2.75f > fall->end)
        ++fall;
    const float away = share - fall->top / 2.75f;
    return Strength * away * away + fall->height;
}

// Every curve leads from 0 at share 0 to 1 at share 1, but Back and Spring go above 1 on the way
// and Wind below 0, so a value may lie outside its two keys.
float eased(Ease ease, float share) {
    constexpr float Overshoot = 1.9f;
    const float left = 1 - share;
    switch (ease) {
    case Ease::Even:
        return share;
    case Ease::Soft:
        return (1 - std::cos(share * Pi)) / 2;
    case Ease::In:
        return share * share * share;
    case Ease::Out:
        return 1 - left * left * left;
    case Ease::Back:
        // The bracket turns negative once left is under 1.9 / 2.9 = 0.655, so from share 0.345 on
        // the value is past the aim. Wind is the same curve run backwards.
        return 1 - left * left * ((Overshoot + 1) * left - Overshoot);
    case Ease::Wind:
        return share * share * ((Overshoot + 1) * share - Overshoot);
    case Ease::Bounce:
        return bounced(share);
    case Ease::Spring:
        // The last factor is 0 at share 1, which makes the swing end exactly on the aim.
        return 1 - std::exp(-6 * share) * std::cos(share * 4.5f * Pi) * (1 - share * share * share);
    case Ease::Jump:
        return share < 1 ? 0.0f : 1.0f;
    }
    return share;
}

} // namespace

// Needs at least one key. For "0:1 .06:.9 out .14:1.04" at 0.1 the next key is the one at .14: the
// share is .04 / .08 = 0.5, Out makes 0.875 of it, and the value is .9 + .14 * .875 = 1.0225.
void SceneTrack::at(float time, float (&value)[3]) const {
    // The first key later than the moment. Of several keys at one moment the last one counts, and
    // the two keys used below never share a time, so the division has no 0 under it.
    const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                       [](float moment, const SceneKey &key) { return moment < key.time; });
    const SceneKey &before = next == keys.begin() ? *next : next[-1];
    std::copy_n(before.value, 3, value);
    // Before the first key its value holds, after the last key that one's. On the way to a jump
    // the old value stays until the moment of the key.
    if (next == keys.begin() || next == keys.end() || next->ease == Ease::Jump)
        return;
    const float share = eased(next->ease, (time - before.time) / (next->time - before.time));
    for (int i = 0; i < 3; ++i)
        value[i] += (next->value[i] - before.value[i]) * share;
}

// ---- reading

namespace {

template <class Value>
using Names = std::initializer_list<std::pair<std::string_view, Value>>;

// An unknown word gives an empty result, not a fault, so that a caller can try it as something
// else.
template <class Value>
std::optional<Value> named(Names<Value> names, std::string_view word) {
    for (const auto &[name, value] : names)
        if (name == word)
            return value;
    return {};
}

const auto easeNamed = [](std::string_view word) {
    return named<Ease>({{"even", Ease::Even},
                        {"soft", Ease::Soft},
                        {"in", Ease::In},
                        {"out", Ease::Out},
                        {"back", Ease::Back},
                        {"wind", Ease::Wind},
                        {"bounce", Ease::Bounce},
                        {"spring", Ease::Spring},
                        {"jump", Ease::Jump}},
                       word);
};

const auto trackNamed = [](std::string_view word) {
    return named<SceneTrack::Kind>({{"at", SceneTrack::Place},
                                    {"scale", SceneTrack::Scale},
                                    {"turn", SceneTrack::Turn},
                                    {"fade", SceneTrack::Fade},
                                    {"tint", SceneTrack::Tint},
                                    {"portion", SceneTrack::Portion},
                                    {"shows", SceneTrack::Shows}},
                                   word);
};

const auto partNamed = [](std::string_view word) {
    return named<ScenePart::Kind>({{"group", ScenePart::Group},
                                   {"picture", ScenePart::Picture},
                                   {"words", ScenePart::Words},
                                   {"arc", ScenePart::Arc},
                                   {"bar", ScenePart::Bar},
                                   {"window", ScenePart::Window}},
                                  word);
};

const auto endNamed = [](std::string_view word) {
    return named<SceneSequence::End>(
        {{"ends", SceneSequence::Ends}, {"loops", SceneSequence::Loops}, {"stays", SceneSequence::Stays}},
        word);
};

// The words of a line. Text with blanks stands in 「」.
class Line {
public:
    explicit Line(std::string_view text)
        : mRest(text) {
        skip();
    }

    std::string_view peek() const { return mRest.substr(0, mRest.find(' ')); }
    // Returns a view into the text, without the marks 「」. Where the closing mark is missing, the
    // rest of the line is the word. At the end of the line it returns an empty word, which the
    // number readers turn into a fault.
    std::string_view next() {
        constexpr std::string_view Open = "「", Close = "」";
        std::string_view word = peek();
        if (word.starts_with(Open)) {
            const size_t end = std::min(mRest.find(Close), mRest.size());
            word = mRest.substr(Open.size(), end - Open.size());
            mRest.remove_prefix(std::min(mRest.size(), end + Close.size()));
        } else {
            mRest.remove_prefix(word.size());
        }
        skip();
        return word;
    }
    bool done() const { return mRest.empty(); }

private:
    void skip() { mRest.remove_prefix(std::min(mRest.size(), mRest.find_first_not_of(' '))); }
    std::string_view mRest;
};

// Numbers with commas between them; how many there were, or 0 when it is anything else.
int readNumbers(std::string_view text, float (&values)[3]) {
    // The whole text must be used up: "1,2" gives 2, while "1,", "1,2x" and four numbers give 0.
    // After a 0 some values may already be overwritten.
    const char *next = text.data(), *const end = next + text.size();
    for (int count = 1; count <= 3; ++count) {
        const auto [stop, error] = std::from_chars(next, end, values[count - 1]);
        if (error != std::errc())
            return 0;
        if (stop == end)
            return count;
        if (*stop != ',')
            return 0;
        next = stop + 1;
    }
    return 0;
}

// Thrown by the readers below and caught in readSceneScript, so it costs one line and not the
// file.
struct Fault {
    std::string what;
};

float readNumber(Line &line) {
    float values[3]{};
    const std::string_view word = line.next();
    if (readNumbers(word, values) != 1)
        throw Fault{"a number is missing at \"" + std::string(word) + '"'};
    return values[0];
}

Vec2 readPair(Line &line) {
    float values[3]{};
    const std::string_view word = line.next();
    if (readNumbers(word, values) != 2)
        throw Fault{"two numbers are missing at \"" + std::string(word) + '"'};
    return {values[0], values[1]};
}

void readColor(std::string_view word, float (&values)[3]) {
    uint32_t color = 0;
    const char *const end = word.data() + word.size();
    // The end must be reached, so all six places have to be hex digits. #FFB020 becomes 255, 176,
    // 32.
    if (word.size() != 7 || word[0] != '#' || std::from_chars(word.data() + 1, end, color, 16).ptr != end)
        throw Fault{"a colour is written #FFB020, not \"" + std::string(word) + '"'};
    for (int i = 0; i < 3; ++i)
        values[i] = float(color >> (16 - 8 * i) & 255);
}

// "0.2:1.5", or the value alone.
SceneKey readKey(SceneTrack::Kind kind, std::string_view word, ScenePart &part) {
    SceneKey key;
    if (const size_t colon = word.find(':'); colon != word.npos) {
        float time[3]{};
        if (readNumbers(word.substr(0, colon), time) != 1)
            throw Fault{"a moment is missing at \"" + std::string(word) + '"'};
        key.time = time[0];
        word.remove_prefix(colon + 1);
    }
    if (kind == SceneTrack::Shows) {
        // The number is taken before the name is added, so it is the index that the name gets. A
        // picture named twice gets two entries.
        key.value[0] = float(part.pictures.size());
        part.pictures.emplace_back(word);
        return key;
    }
    if (kind == SceneTrack::Tint) {
        readColor(word, key.value);
        return key;
    }
    const int count = readNumbers(word, key.value);
    // One number scales both ways: ".9" is read as ".9,.9". A place needs both its numbers.
    if (kind == SceneTrack::Scale && count == 1)
        key.value[1] = key.value[0];
    else if (count != (kind == SceneTrack::Place || kind == SceneTrack::Scale ? 2 : 1))
        throw Fault{"\"" + std::string(word) + "\" is no value here"};
    return key;
}

SceneTrack readTrack(SceneTrack::Kind kind, Line &line, ScenePart &part) {
    SceneTrack track{kind, 0, {}};
    // Pictures change at once by default, because their values are indexes and a blend of two
    // would name neither.
    const Ease usual = kind == SceneTrack::Shows ? Ease::Jump : Ease::Soft;
    Ease ease = usual;
    while (!line.done()) {
        // Only peeked at: a word that belongs to the part must still be there for readPart when
        // the track ends.
        const std::string_view word = line.peek();
        if (const auto found = easeNamed(word)) {
            ease = *found;
            line.next();
            continue;
        }
        // Values begin with a digit, a sign or a colour; a picture is told by its moment.
        if (word.find_first_of("0123456789.-#") != 0)
            break;
        SceneKey key = readKey(kind, line.next(), part);
        // An ease holds for the one key after it, then the usual one returns. In "out .14:1.04
        // .2:1" the second key is Soft.
        key.ease = std::exchange(ease, usual);
        // Equal moments are allowed and make a step: "0:1 .5:2 .5:3" runs to 2 and is 3 from .5
        // on.
        if (!track.keys.empty() && key.time < track.keys.back().time)
            throw Fault{"moments go backwards"};
        track.keys.push_back(key);
    }
    if (track.keys.empty())
        throw Fault{"a track is empty"};
    return track;
}

ScenePart readPart(ScenePart::Kind kind, Line &line) {
    ScenePart part;
    part.kind = kind;
    if (kind != ScenePart::Group && kind != ScenePart::Window)
        part.what = line.next();
    float every = 0;
    while (!line.done()) {
        const std::string_view word = line.next();
        if (const auto track = trackNamed(word)) {
            part.tracks.push_back(readTrack(*track, line, part));
            // "every" stands before its track and holds for that one alone.
            part.tracks.back().every = std::exchange(every, 0.0f);
        } else if (word == "every")
            every = readNumber(line);
        else if (word == "from")
            part.from = readNumber(line);
        else if (word == "until")
            part.until = readNumber(line);
        else if (word == "anchor")
            part.anchor = readPair(line);
        else if (word == "size") {
            const Vec2 size = readPair(line);
            part.size = {size.x, size.y};
        } else if (word == "light")
            part.light = true;
        else if (word == "flip")
            part.flip = true;
        else if (word == "both")
            part.both = true;
        else if (word == "under")
            part.under = true;
        else
            throw Fault{"what is \"" + std::string(word) + "\"?"};
    }
    return part;
}

} // namespace

std::vector<SceneSequence> readSceneScript(std::string_view text, std::vector<std::string> &faults) {
    std::vector<SceneSequence> sequences;
    std::vector<int> branch; // the part last read at each depth
    // Blank lines are counted too, so that the numbers in the faults match the file.
    for (int number = 1; !text.empty(); ++number) {
        const std::string_view whole = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(text.size(), whole.size() + 1));
        Line line(whole);
        if (line.done())
            continue;
        try {
            const std::string_view word = line.next();
            if (word == "sequence") {
                SceneSequence sequence;
                sequence.name = line.next();
                sequence.length = readNumber(line);
                const auto end = endNamed(line.next());
                if (!end || !line.done())
                    throw Fault{"a sequence ends, loops or stays"};
                sequence.end = *end;
                sequences.push_back(std::move(sequence));
                // The branch holds indexes into the parts of one sequence, which mean nothing in
                // the next.
                branch.clear();
                continue;
            }
            if (sequences.empty())
                throw Fault{"no sequence yet"};
            SceneSequence &sequence = sequences.back();
            if (word == "sound") {
                const float time = readNumber(line);
                sequence.sounds.push_back({time, std::string(line.next())});
                continue;
            }
            const auto kind = partNamed(word);
            if (!kind)
                throw Fault{"what is \"" + std::string(word) + "\"?"};
            // Counted on the whole line, since Line has already dropped the blanks in front.
            const size_t depth = whole.find_first_not_of(' ');
            if (depth > branch.size())
                throw Fault{"it stands too deep"};
            // Read before the branch or the sequence is touched, so a fault in here leaves both as
            // they were.
            ScenePart part = readPart(*kind, line);
            // The parent is the part last read one level up. Lines at depths 0, 1, 1, 0 get the
            // parents -1, 0, 0, -1. Cutting the branch to the depth drops the earlier sibling and
            // all below it.
            part.parent = depth ? branch[depth - 1] : -1;
            branch.resize(depth);
            branch.push_back(int(sequence.parts.size()));
            sequence.parts.push_back(std::move(part));
        } catch (const Fault &fault) {
            faults.push_back("line " + std::to_string(number) + ": " + fault.what);
        }
    }
    return sequences;
}
