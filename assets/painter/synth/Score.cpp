/*
 * Reads recipes, for effects and for music, into pieces. In both, the first line that says
 * something is the head, and indented lines say who plays what. An effect plays its words one
 * after another with steps in seconds; music first collects band, sections and order, and then
 * plays the sections through, counting in bars and turning these into seconds last. Both hand each
 * word to a Player, which appends the notes to the piece. Faults are thrown with the line they
 * were found in.
 */
#include "painter/synth/Score.h"

#include "painter/synth/Player.h"

#include <algorithm>
#include <functional>
#include <map>
#include <sstream>
#include <stdexcept>

namespace synth {

namespace {

using Words = std::vector<std::string>;

[[noreturn]] void fail(const std::string &why) {
    throw std::runtime_error(why);
}

Words wordsOf(const std::string &text) {
    std::istringstream in(text);
    Words words;
    for (std::string word; in >> word;)
        words.push_back(word);
    return words;
}

// Takes what is written as name=value off the words and tells the part.
void takeOptions(Words &words, Part &part) {
    // The test does the work as well: each word with an equals sign is given to the part while it
    // is sorted out, and an unknown option throws.
    std::erase_if(words, [&](const std::string &word) {
        const bool option = word.find('=') != word.npos;
        if (option)
            part.set(word);
        return option;
    });
}

// The first line of a recipe: name, seconds, and what holds for all of it.
void readHead(const Words &words, Piece &piece) {
    if (words.size() < 2)
        fail("name and seconds are missing");
    piece.name = words[0];
    piece.seconds = numberOf(words[1]);
    const std::map<std::string, double Piece::*> options = {
        {"loud", &Piece::loud}, {"room", &Piece::room}, {"beats", &Piece::beats}, {"swing", &Piece::swing}};
    for (size_t i = 2; i < words.size(); ++i) {
        const size_t equals = words[i].find('=');
        const auto option = options.find(words[i].substr(0, equals));
        // "loops" stands alone, while the other options need their equals sign.
        if (words[i] == "loops")
            piece.loops = true;
        else if (option != options.end() && equals != words[i].npos)
            piece.*option->second = numberOf(words[i].substr(equals + 1));
        else
            fail("\"" + words[i] + "\" is unknown");
    }
}

// Calls f for each line that says something, and adds the line to what goes wrong in it.
void eachLine(const std::string &recipe,
              const std::function<void(const std::string &line, const Words &words)> &f) {
    for (const std::string &line : split(recipe, '\n')) {
        const Words words = wordsOf(line);
        // Words exist only if the line is not empty, so line[0] is there to be read. Only a "#" in
        // the very first column makes a comment.
        if (words.empty() || line[0] == '#')
            continue;
        try {
            f(line, words);
        } catch (const std::runtime_error &fault) {
            fail(std::string(fault.what()) + " in: " + line);
        }
    }
}

// --- Music

// What a part plays, bar by bar: the words in a bar share it equally.
using Bars = std::vector<Words>;

Bars barsOf(const std::string &text) {
    Bars bars;
    for (const std::string &bar : split(text, '|')) {
        const Words words = wordsOf(bar);
        constexpr size_t known[] = {1, 2, 3, 4, 6, 8, 12, 16, 24};
        // Blank bars are dropped, so a bar line may stand at the start or end. A silent bar must
        // be written as ".".
        if (words.empty())
            continue;
        if (std::ranges::find(known, words.size()) == std::end(known))
            fail(std::to_string(words.size()) + " notes can't share a bar");
        bars.push_back(words);
    }
    return bars;
}

// Calls play(word, start, length) for all that sounds in so many bars; times are bars. Parts that are shorter
// begin anew.
void eachNote(const Bars &bars, size_t count,
              const std::function<void(const std::string &word, double start, double length)> &play) {
    // A sound is reported only when the next one begins, since its length isn't known before. "-"
    // changes nothing and so prolongs it, even over a bar line; "." ends it.
    std::string sounding = ".";
    double since = 0;
    const auto change = [&](const std::string &word, double at) {
        if (sounding != ".")
            play(sounding, since, at - since);
        sounding = word;
        since = at;
    };
    for (size_t bar = 0; bar < count; ++bar) {
        // There must be at least one bar to repeat. Callers check that before.
        const Words &words = bars[bar % bars.size()];
        for (size_t i = 0; i < words.size(); ++i) {
            // Commas divide one place further: in "C4 - E4,G4 ." C4 lasts from 0 to 0.5, E4 to
            // 0.625 and G4 to 0.75.
            const Words sharing = split(words[i], ',');
            for (size_t j = 0; j < sharing.size(); ++j)
                if (sharing[j] != "-")
                    change(sharing[j], double(bar) + (double(i) + double(j) / double(sharing.size())) /
                                                         double(words.size()));
        }
    }
    // The closing rest lets the last sound out and cuts it at the end.
    change(".", double(count));
}

struct Line {
    std::string part;
    Part how;
    Bars bars;
};

struct Section {
    std::vector<Line> lines;

    Bars chords() const {
        // Chords are kept as a line like the others, so a section that is like another takes them
        // over too. No such line gives no bars.
        const auto line = std::ranges::find(lines, "chords", &Line::part);
        return line == lines.end() ? Bars() : line->bars;
    }
};

struct Song {
    Piece piece;
    Words order;
    std::map<std::string, Part> band;
    std::map<std::string, Section> sections;
};

void readSectionLine(Song &song, Section &section, const std::string &line, Words words) {
    const std::string name = words[0];
    if (name == "|") { // goes on with the line before
        if (section.lines.empty())
            fail("there is nothing to go on with");
        Bars &bars = section.lines.back().bars;
        // The line is read with its leading bar mark, as the blank before it is dropped by barsOf.
        // Options are not taken here.
        std::ranges::copy(barsOf(line), std::back_inserter(bars));
        return;
    }
    words.erase(words.begin());
    const auto part = song.band.find(name);
    if (part == song.band.end() && name != "chords")
        fail("nobody in the band is called \"" + name + "\"");
    // This is a copy, so options in a section do not reach the band or other sections.
    Part how = name == "chords" ? Part() : part->second;
    takeOptions(words, how);
    std::string text;
    for (const std::string &word : words)
        text += word + " ";
    // What a section says itself takes the place of what it has from the one that it is like.
    std::erase_if(section.lines, [&](const Line &known) { return known.part == name; });
    section.lines.push_back({name, how, barsOf(text)});
}

Song readSong(const std::string &recipe) {
    Song song;
    std::string place; // which section the lines belong to
    eachLine(recipe, [&](const std::string &line, const Words &words) {
        // An empty name means that the head is still to come.
        if (song.piece.name.empty()) {
            readHead(words, song.piece);
            song.piece.music = true;
        } else if (line[0] == ' ' && place == "band") {
            Part part = Part::by(words.size() > 1 ? words[1] : "");
            Words options(words.begin() + 2, words.end());
            takeOptions(options, part);
            // Section lines look their players up at once, so the band must be written above the
            // sections.
            song.band[words[0]] = part;
        } else if (line[0] == ' ') {
            readSectionLine(song, song.sections[place], line, words);
        } else if (words[0] == "order") {
            song.order.assign(words.begin() + 1, words.end());
        } else {
            place = words[0];
            if (words.size() == 3 && words[1] == "like")
                song.sections[place] = song.sections[words[2]];
        }
    });
    return song;
}

} // namespace

std::vector<std::string> splitEffects(std::string_view file) {
    std::vector<std::string> recipes;
    for (const std::string &line : split(std::string(file), '\n')) {
        if (line.empty() || line[0] == '#')
            continue;
        // A line that isn't indented opens a new recipe. Indented lines before the first one
        // belong to nobody and are dropped.
        if (line[0] != ' ')
            recipes.emplace_back();
        if (!recipes.empty())
            recipes.back() += line + "\n";
    }
    return recipes;
}

Piece readEffect(const std::string &recipe) {
    // The loudness of 7 holds unless the head gives another.
    Piece piece{.loud = 7};
    eachLine(recipe, [&](const std::string &line, Words words) {
        if (line[0] != ' ')
            return readHead(words, piece);
        Part part = Part::by(words[0]);
        words.erase(words.begin());
        takeOptions(words, part);
        if (words.empty())
            words.push_back("X");

        // Name and line make the seed, so changing one line leaves the random draws of the others
        // alone.
        Player player(piece, part, piece.name + line);
        double at = part.at, step = part.step;
        for (int time = 0; time < int(part.times); ++time)
            for (size_t i = 0; i < words.size(); ++i, step *= part.grow) {
                // The word is kept before the loop below moves i past the "-" that prolong it.
                const std::string &word = words[i];
                double length = step;
                for (; i + 1 < words.size() && words[i + 1] == "-"; ++i)
                    length += step *= part.grow;
                if (word != ".")
                    player.play(word, at, part.hold > 0 ? part.hold : length);
                at += length;
            }
    });
    return piece;
}

Piece readMusic(const std::string &recipe) {
    Song song = readSong(recipe);
    Piece piece = song.piece;
    size_t bars = 0;
    for (const std::string &name : song.order) {
        // A name in the order that no section has gets an empty section here and fails as well.
        if (song.sections[name].chords().empty())
            fail("section " + name + " has no chords");
        bars += song.sections[name].chords().size();
    }

    // The length is fixed and the tempo follows: 32 seconds for 16 bars of 4 beats make 0.5
    // seconds a beat.
    const double beat = piece.seconds / double(bars) / piece.beats;
    const auto seconds = [&](double at) { // swings
        const double beats = at * piece.beats, whole = std::floor(beats + 1e-6), part = beats - whole;
        // Swing moves the middle of each beat and stretches both halves to fit: with 0.1, the half
        // beat falls at 0.6 and three quarters at 0.8, while whole beats stay.
        const double middle = 0.5 + piece.swing;
        return beat * (whole + (part < 0.5 ? part * 2 * middle : 1 - (1 - part) * 2 * (1 - middle)));
    };
    size_t start = 0;
    for (const std::string &name : song.order) {
        const Section &section = song.sections[name];
        const size_t count = section.chords().size();
        std::vector<std::pair<double, Chord>> chords;
        // Chords arrive in order of time, which the search below relies on. A rest adds none, so
        // the chord before it stays in force.
        eachNote(section.chords(), count, [&](const std::string &chord, double at, double) {
            chords.emplace_back(at, chordOf(chord));
        });
        for (const Line &line : section.lines) {
            if (line.part == "chords" || line.bars.empty())
                continue;
            // The starting bar is part of the seed, so a section that comes again is played with
            // other small differences.
            Player player(piece, line.how, line.part + std::to_string(start));
            player.late = 0.004;
            eachNote(line.bars, count, [&](const std::string &word, double at, double length) {
                const auto after =
                    std::ranges::upper_bound(chords, at + 1e-6, {}, &std::pair<double, Chord>::first);
                const Chord *chord = after == chords.begin() ? nullptr : &std::prev(after)->second;
                const double from = seconds(double(start) + at);
                // Start and end are swung separately and subtracted, so a note ends just where the
                // next begins.
                player.play(word, from, seconds(double(start) + at + length) - from, chord);
            });
        }
        start += count;
    }
    return piece;
}

} // namespace synth
