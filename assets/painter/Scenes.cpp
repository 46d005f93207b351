/*
 * Turns scene texts with templates and repeats into the plain sequences that the game reads, and
 * writes them into the package. SceneBook::add cuts a text into trees of SceneLine and sorts them
 * into templates and scenes; written then runs a Writer over each scene. The Writer works out
 * names, fills in templates, turns palette colours into numbers and tries parts with the game's
 * own reader. All texts must be added, and the pictures set, before written is called. Faults are
 * thrown with their line and gathered in the book, so one bad scene does not stop the others.
 */
#include "painter/Scenes.h"

#include "engine/SceneScript.h"
#include "painter/Build.h"
#include "painter/Files.h"
#include "painter/Paint.h"
#include "painter/Patterns.h"
#include "painter/ScenesMath.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <functional>
#include <set>
#include <stdexcept>

namespace painter {

namespace {

constexpr int deepest = 20; // templates within templates

// Text in 「」 is one word and keeps its marks, so a line put together again by joined is cut into
// the same words.
std::vector<std::string> wordsOf(std::string_view line) {
    constexpr std::string_view open = "「", close = "」";
    std::vector<std::string> words;
    while (true) {
        line.remove_prefix(std::min(line.size(), line.find_first_not_of(' ')));
        if (line.empty())
            return words;
        size_t end = std::min(line.find(' '), line.size());
        // Where the closing mark is absent, find gives npos, and the smaller bound makes the word
        // run to the end of the line.
        if (line.starts_with(open))
            end = std::min(line.find(close), line.size() - close.size()) + close.size();
        words.emplace_back(line.substr(0, end));
        line.remove_prefix(end);
    }
}

std::string told(std::string where, std::string_view what) {
    return where.append(": ").append(what);
}

std::string joined(const std::vector<std::string> &words, size_t from = 0) {
    std::string line;
    for (size_t i = from; i < words.size(); ++i)
        line += (line.empty() ? "" : " ") + words[i];
    return line;
}

// What can follow a part's name, and so also the name of a template that is put somewhere.
bool tellsOfAPart(std::string_view word) {
    constexpr std::array all{"at",   "scale", "turn",   "fade",  "tint", "portion", "shows", "every",
                             "from", "until", "anchor", "under", "size", "light",   "flip",  "both"};
    return std::find(all.begin(), all.end(), word) != all.end();
}

// A name without a dot, or with a tone not listed here, gives the body colour.
std::string colour(std::string_view name) {
    const size_t dot = std::min(name.find('.'), name.size());
    const Tones &all = tones(name.substr(0, dot));
    const std::string_view tone = name.substr(std::min(dot + 1, name.size()));
    const Color one = tone == "light"   ? all.light
                      : tone == "shade" ? all.shade
                      : tone == "line"  ? all.line
                                        : all.body;
    // Room for seven characters and the closing zero, enough as long as the shares lie between 0
    // and 1. A share of 0.5 becomes lround(127.5) = 128, written as 80.
    char text[8];
    const auto byte = [](double share) { return unsigned(std::lround(share * 255)); };
    std::snprintf(text, sizeof text, "#%02X%02X%02X", byte(one.r), byte(one.g), byte(one.b));
    return text;
}

// The game knows numbers only: colours of the palette become those after "tint".
void fillInColours(std::vector<std::string> &words) {
    // True from the word "tint" up to the next word that tellsOfAPart knows.
    bool tinting = false;
    for (std::string &word : words) {
        if (tellsOfAPart(word)) {
            tinting = word == "tint";
            continue;
        }
        // npos + 1 is 0, so a word without a colon is looked at from its start. In 0:sun the value
        // begins at 2, and "0:" is kept in front of the colour.
        const size_t value = word.find(':') + 1;
        const bool isEase = value == 0 && (word == "even" || word == "soft" || word == "in" ||
                                           word == "out" || word == "jump");
        // Values that begin with # are left alone, so a second pass changes nothing. Tracks under
        // a template's line do get two, one in write and one in fillIn.
        if (tinting && !isEase && word[value] != '#')
            word = word.substr(0, value) + colour(std::string_view(word).substr(value));
    }
}

// Lines under the line that they are indented under.
std::vector<SceneLine> blocksOf(std::string_view text, const std::string &file) {
    struct Open {
        // `lines` points into the tree while it grows. This holds because lines are added to the
        // innermost open list only: a list further out can grow, and so move its lines, only after
        // the lists below it are popped.
        size_t indent;
        std::vector<SceneLine> *lines;
    };
    std::vector<SceneLine> blocks;
    std::vector<Open> open{{0, &blocks}};
    for (int number = 1; !text.empty(); ++number) {
        std::string_view line = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(text.size(), line.size() + 1));
        const size_t indent = line.find_first_not_of(' ');
        if (indent == line.npos || line[indent] == '#')
            continue;
        line = line.substr(indent, line.find_last_not_of(" \t\r") + 1 - indent);
        // Under a line at 0, a line at 4 opens a list. One at 2 then closes it and opens the same
        // inner lines anew, so the two end up side by side.
        while (open.size() > 1 && indent < open.back().indent)
            open.pop_back();
        if (indent > open.back().indent && !open.back().lines->empty())
            open.push_back({indent, &open.back().lines->back().inner});
        open.back().lines->push_back({std::string(line), file + ':' + std::to_string(number), {}});
    }
    return blocks;
}

// Copies the whole tree for one of the files that a block names. `where` stays as it is, so a
// fault in a copy points to the line that was written.
SceneLine oneOf(const SceneLine &line, size_t index, size_t count, const std::string &own) {
    SceneLine one{inStep(line.text, index, count, own), line.where, {}};
    for (const SceneLine &inner : line.inner)
        one.inner.push_back(oneOf(inner, index, count, own));
    return one;
}

// What its line is told with already.
struct Fault : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Whatever goes wrong in `work` is told with the line, or with the one under it that it comes from.
template <class Work>
void at(const SceneLine &line, const Work &work) {
    try {
        work();
    } catch (const Fault &) {
        // Fault is a std::exception too, so it has to be caught first. Passed on unchanged it
        // keeps the innermost line; otherwise each line around it would put its own place in
        // front.
        throw;
    } catch (const std::exception &error) {
        throw Fault(told(line.where, error.what()));
    }
}

// Searches at any depth, so an "inside" under a repeat or under another template's line counts as
// well.
bool hasRoomInside(const SceneLine &line) {
    return line.text == "inside" || std::any_of(line.inner.begin(), line.inner.end(), hasRoomInside);
}

// Writes one scene's parts, filling in templates.
class Writer {
public:
    Writer(const std::map<std::string, SceneLine, std::less<>> &templates,
           const std::set<std::string, std::less<>> &pictures, std::string_view scene,
           const std::string &sequence)
        : text("sequence " + sequence + '\n')
        , templates(templates)
        , pictures(pictures)
        , worked(std::hash<std::string_view>()(scene))
        , head(text) {
        // Tries the sequence line alone, so that a fault in it is not blamed on the first part.
        check("");
    }

    // Begins with the sequence line and grows by one line for each part or group, indented by one
    // blank for each level.
    std::string text;

    // What stands under a template's name where it is used, and belongs into its place "inside".
    struct Guests {
        // These refer to what the write() that uses the template holds, so they are valid only
        // until that call returns.
        const std::vector<SceneLine> &lines;
        const Worked::Names &names;
        const Guests *own; // of the template in which it is used
    };

    void write(const std::vector<SceneLine> &lines, const Worked::Names &names, size_t depth,
               const Guests *guests = nullptr) {
        for (const SceneLine &line : lines)
            write(line, names, depth, guests);
    }

    void write(const SceneLine &line, const Worked::Names &names, size_t depth,
               const Guests *guests = nullptr) {
        at(line, [&] {
            std::vector<std::string> words = wordsOf(worked.outAll(line.text, names));
            if (words[0] == "repeat")
                return repeat(line, words, names, depth, guests);
            // Guests come from where the template is used. They therefore get the names of that
            // place, and an "inside" among them means the guests of the template around it. In the
            // scene itself there are no guests, and the line gives nothing.
            if (words[0] == "inside")
                return guests ? write(guests->lines, guests->names, depth, guests->own) : void();
            const auto form = templates.find(words[0]);
            if (form == templates.end()) {
                fillInColours(words);
                check(joined(words) + (line.inner.empty() ? "" : "\n group")); // not all have room for more
            }

            // Tracks may stand on lines of their own.
            auto part = line.inner.begin();
            // Takes lines from the top up to the first that does not begin like a track; the rest
            // are parts. Each track line is checked on a group under its own `at`, so a fault is
            // told with that line, and is then joined to the part's words.
            for (; part != line.inner.end() && tellsOfAPart(part->text.substr(0, part->text.find(' ')));
                 ++part)
                at(*part, [&] {
                    std::vector<std::string> tracks = wordsOf(worked.outAll(part->text, names));
                    fillInColours(tracks);
                    check("group " + joined(tracks));
                    words.insert(words.end(), tracks.begin(), tracks.end());
                });
            const std::vector<SceneLine> inner(part, line.inner.end());

            if (form != templates.end())
                return fillIn(form->second, words, depth, {inner, names, guests});
            text += std::string(depth, ' ') + joined(words) + '\n';
            write(inner, names, depth + 1, guests);
        });
    }

private:
    // Reads a part as the game will.
    void check(const std::string &part) const {
        std::vector<std::string> faults;
        for (const SceneSequence &sequence : readSceneScript(head + part, faults))
            for (const ScenePart &one : sequence.parts) {
                std::vector<std::string> shown = one.pictures;
                if (one.kind == ScenePart::Picture || one.kind == ScenePart::Arc ||
                    one.kind == ScenePart::Bar)
                    shown.push_back(one.what);
                // An empty list of pictures switches this test off, since otherwise each picture
                // would be refused.
                for (const std::string &picture : shown)
                    if (!pictures.empty() && !pictures.contains(picture))
                        throw std::runtime_error("there is no picture " + picture);
            }
        if (!faults.empty())
            throw std::runtime_error(faults[0].substr(faults[0].find(": ") + 2)); // without its line
    }

    // repeat i 12: what stands under it, with i from 0 to 11
    void repeat(const SceneLine &line, const std::vector<std::string> &words, const Worked::Names &names,
                size_t depth, const Guests *guests) {
        if (words.size() != 3)
            throw std::runtime_error("repeat takes a name and how often");
        // A copy, so the counter ends with the repeat and may hide an outer name until then. The
        // repeat writes no line of its own: what is under it stays at the same depth, and a count
        // of 0 gives nothing.
        Worked::Names inner = names;
        for (int i = 0; i < std::stoi(words[2]); ++i) {
            inner[words[1]] = std::to_string(i);
            write(line.inner, inner, depth, guests);
        }
    }

    // NAME value … name=value …, then what could follow any part: where all of it stands and how it moves.
    void fillIn(const SceneLine &form, const std::vector<std::string> &words, size_t depth,
                const Guests &guests) {
        // The words before `end` are values for the template; those from it on apply to the
        // template as a whole.
        const size_t end = size_t(std::find_if(words.begin() + 1, words.end(), tellsOfAPart) - words.begin());
        std::map<std::string, std::string> given;
        std::vector<std::string> inOrder;
        for (size_t i = 1; i < end; ++i) {
            const size_t equals = words[i].find('=');
            if (equals == std::string::npos)
                inOrder.push_back(words[i]);
            else
                given[words[i].substr(0, equals)] = words[i].substr(equals + 1);
        }
        // The form: "template burst colour=sun reach=40 wide=(reach/2)". A later default may use earlier
        // ones.
        Worked::Names own;
        // Of the names around it, a template sees only the length. It can be read without a test
        // because SceneBook::write sets it, and repeat and fillIn hand it on.
        own["length"] = guests.names.find("length")->second;
        const std::vector<std::string> wanted = wordsOf(form.text);
        size_t next = 0;
        // Starts behind "template" and the name. With the form above, "burst sea reach=60" gives
        // colour=sea by order, reach=60 by name, and wide from its default, worked out with reach
        // at 60.
        for (size_t i = 2; i < wanted.size(); ++i) {
            const size_t equals = std::min(wanted[i].find('='), wanted[i].size());
            const std::string name = wanted[i].substr(0, equals);
            // A value given by name uses up none of the unnamed ones: in "burst reach=60 sea 12",
            // colour is sea and wide is 12.
            if (const auto value = given.find(name); value != given.end()) {
                own[name] = value->second;
                given.erase(value);
            } else if (next < inOrder.size())
                own[name] = inOrder[next++];
            else if (equals < wanted[i].size())
                own[name] = worked.outAll(std::string_view(wanted[i]).substr(equals + 1), own);
            else
                throw std::runtime_error(words[0] + " needs its " + name);
        }
        // Named values were erased as they were taken, so one that is left belongs to no name in
        // the form.
        if (next < inOrder.size() || !given.empty())
            throw std::runtime_error(words[0] + " has no place for \"" +
                                     (given.empty() ? inOrder[next] : given.begin()->first) + '"');
        // depth++ writes the group at the old depth and puts all that follows one deeper, so the
        // group holds the template's parts and its guests together.
        if (end < words.size()) {
            std::vector<std::string> group(words.begin() + std::ptrdiff_t(end), words.end());
            fillInColours(group);
            check("group " + joined(group));
            text += std::string(depth++, ' ') + "group " + joined(group) + '\n';
        }
        // Twenty templates may be open within one another. A throw leaves the count raised, which
        // does not matter because the whole Writer is given up with it.
        if (++open > deepest)
            throw std::runtime_error("templates call one another without end");
        write(form.inner, own, depth, &guests);
        // A template that has no "inside" gets its guests after its own parts.
        if (!hasRoomInside(form))
            write(guests.lines, guests.names, depth, guests.own);
        --open;
    }

    const std::map<std::string, SceneLine, std::less<>> &templates;
    const std::set<std::string, std::less<>> &pictures;
    Worked worked;
    const std::string head; // the scene's first line
    int open = 0;           // templates
};

} // namespace

void SceneBook::add(std::string_view text, const std::string &file) {
    for (const SceneLine &block : blocksOf(text, file))
        try {
            addBlock(block);
        } catch (const std::exception &error) {
            faults.push_back(told(block.where, error.what()));
        }
}

void SceneBook::addBlock(const SceneLine &block) {
    const std::vector<std::string> words = wordsOf(block.text);
    if (words[0] == "template") {
        // Kept with its first line, from which fillIn reads the wanted values. Templates are
        // looked up only when scenes are written, so one may stand after its use or in another
        // file.
        if (words.size() < 2 || !templates.emplace(words[1], block).second)
            throw std::runtime_error("there is a template of this name already");
        return;
    }
    // One block may name several files. Each gets its own copy of the scene, whose text now begins
    // with the sequence, as the file name is cut off.
    const std::vector<Filled> files = filled(words[0]);
    SceneLine scene = block;
    scene.text = joined(words, 1);
    for (size_t i = 0; i < files.size(); ++i)
        if (!scenes.emplace(files[i].text, oneOf(scene, i, files.size(), files[i].value)).second)
            throw std::runtime_error(files[i].text + " stands there twice");
}

// FILE SEQUENCE LENGTH ends|loops|stays [first part]
std::string SceneBook::write(const SceneLine &scene) {
    std::string text;
    at(scene, [&] {
        const std::vector<std::string> words = wordsOf(scene.text);
        if (words.size() < 3)
            throw std::runtime_error("after the file come sequence, length and end");
        Writer writer(templates, pictures, scene.text, words[0] + ' ' + words[1] + ' ' + words[2]);
        const Worked::Names names{{"length", words[1]}};
        // A part on the scene's first line is written as a line of its own. It has none under it:
        // the indented lines follow beside it, at the same depth.
        if (words.size() > 3)
            writer.write(SceneLine{joined(words, 3), scene.where, {}}, names, 0);
        writer.write(scene.inner, names, 0);
        // Reached only when nothing was thrown, so a scene is never handed on half written.
        text = std::move(writer.text);
    });
    return text;
}

std::map<std::string, std::string> SceneBook::written() {
    std::map<std::string, std::string> files;
    for (const auto &[file, scene] : scenes)
        try {
            files.emplace(file, write(scene));
        } catch (const std::exception &error) {
            faults.push_back(error.what() + (" (" + file + ')')); // the line may be a template's
        }
    return files;
}

namespace {

// Takes what stands before the first tab. If the index cannot be opened the set is empty, and
// Writer::check lets picture names pass.
std::set<std::string, std::less<>> picturesOf(const Folders &folders) {
    std::set<std::string, std::less<>> names;
    std::ifstream index(folders.package / "index.tsv");
    for (std::string line; std::getline(index, line);)
        names.insert(line.substr(0, line.find('\t')));
    return names;
}

} // namespace

int writeScenes(const Folders &folders) {
    SceneBook book;
    // A set, so texts are added in the order of their paths and not as the directory gives them.
    // This settles which of two scenes or templates with one name is kept.
    std::set<std::filesystem::path> texts;
    for (const auto &entry : std::filesystem::directory_iterator(folders.recipes / "scenes"))
        if (entry.path().extension() == ".txt")
            texts.insert(entry.path());
    for (const std::filesystem::path &text : texts)
        book.add(readFile(text), text.string());

    std::filesystem::remove_all(folders.package / "ccbi"); // may hold scenes that are gone
    // Has to be set before written, whose Writers check against it, and so index.tsv must already
    // list the pictures.
    book.pictures = picturesOf(folders);
    int failed = 0;
    for (const auto &[file, text] : book.written())
        failed += !writeFile(folders.package / file, text);
    for (const std::string &fault : book.faults)
        std::fprintf(stderr, "%s\n", fault.c_str());
    // Read after written, which adds faults of its own. The result is 0 only when no fault was
    // found and each file could be written.
    return failed + int(book.faults.size());
}

} // namespace painter
