/*
 * Turns recipe texts into pictures and works out what each picture depends on. readRecipes cuts a
 * text into blocks, one for each line that is not indented, and makes Recipe entries of them, with
 * layerOf reading the looks. paint lays a recipe's layers one over another on a fresh canvas, by
 * way of paintLayer, and gathers the words written on it. stampOf follows the same looks and
 * called recipes without painting, by way of collect, and strings their texts and source stamps
 * together. The parsers throw on a fault, or give nothing where the text may have another form;
 * readRecipes catches what is thrown.
 */
#include "painter/Recipe.h"

#include "painter/Cache.h"
#include "painter/Look.h"
#include "painter/Patterns.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <optional>
#include <set>
#include <stdexcept>
#include <utility>

namespace fs = std::filesystem;

namespace painter {

namespace {

// Cuts at spaces and tabs except within quotes, whose marks are dropped. A closing mark does not
// end the word: tail="a b"c is the one word tail=a bc.
std::vector<Word> wordsOf(std::string_view line) {
    std::vector<Word> words;
    Word word;
    // Kept apart from the text being empty, so that "" still counts as a word.
    bool begun = false;
    const auto finish = [&] {
        if (begun)
            words.push_back(std::exchange(word, {}));
        begun = false;
    };
    for (size_t i = 0; i < line.size(); ++i) {
        std::string_view close;
        size_t skip = 0;
        if (line.substr(i).starts_with("「")) {
            close = "」";
            skip = std::string_view("「").size();
        } else if (line[i] == '"') {
            close = "\"";
            skip = 1;
        }
        if (skip) {
            const size_t end = line.find(close, i + skip);
            if (end == line.npos)
                throw std::runtime_error("a text is not closed");
            // Only a word that opens with a quote counts as text. In turn="45" the word has begun
            // already, so it stays a setting.
            word.quoted = word.quoted || !begun;
            word.text += line.substr(i + skip, end - i - skip);
            begun = true;
            // The loop's own ++i steps over the last byte of the closing mark, which has several
            // bytes when it is 」.
            i = end + close.size() - 1;
        } else if (line[i] == ' ' || line[i] == '\t') {
            finish();
        } else {
            word.text += line[i];
            begun = true;
        }
    }
    finish();
    return words;
}

// Reads numbers with single letters between them; nothing when the text is not of that form.
std::optional<std::vector<double>> numbers(std::string_view text, std::string_view between) {
    // Fewer numbers than `between` allows are fine here, so the callers count them; more than it
    // allows gives nothing.
    std::vector<double> all;
    const char *next = text.data(), *end = next + text.size();
    for (size_t i = 0;; ++i) {
        double value = 0;
        // Fixed: else "0x12" would be one number.
        const auto [stop, failed] = std::from_chars(next, end, value, std::chars_format::fixed);
        // from_chars takes neither a blank nor a plus in front, so an empty text, "160x" and "x66"
        // all end here.
        if (failed != std::errc())
            return {};
        all.push_back(value);
        next = stop;
        if (next == end)
            return all;
        // "160x160-6+20": a minus belongs to its number.
        if (i < between.size() && between[i] == '+' && *next == '-')
            continue;
        if (i >= between.size() || *next++ != between[i])
            return {};
    }
}

// "@90,137", "@90,137x26", "@90,137x40x26": a centre and a size
std::optional<Box> centred(std::string_view text) {
    const auto parts = text.starts_with('@') ? numbers(text.substr(1), ",xx") : std::nullopt;
    if (!parts || parts->size() < 2)
        return {};
    // A single length makes a square: "@90,137x26" gives a box of 26 by 26 with its corner at
    // 77,124.
    const double w = parts->size() > 2 ? (*parts)[2] : 0, h = parts->size() > 3 ? (*parts)[3] : w;
    return Box{(*parts)[0] - w / 2, (*parts)[1] - h / 2, w, h};
}

// "345x169+18+114": a size and the upper left corner
std::optional<Box> cornered(std::string_view text) {
    const auto parts = numbers(text, "x++");
    if (!parts || parts->size() != 4)
        return {};
    return Box{(*parts)[2], (*parts)[3], (*parts)[0], (*parts)[1]};
}

// Needs a line with at least one word, as recipeOf hands it on, since words[0] is read without
// asking.
Layer layerOf(std::string_view line) {
    std::vector<Word> words = wordsOf(line);
    Layer layer;
    // A first word like crab@90,137 is no look but a thing with its spot. The look is then
    // "things", and the word itself stays among the layer's words.
    if (words[0].text.find('@') != 0 && words[0].text.find('@') != std::string::npos && !words[0].quoted) {
        layer.look = "things";
    } else {
        // "crab:hat" is the crab with the word hat, as it is where a thing is named.
        const std::string &first = words[0].text;
        const size_t colon = std::min(first.find(':'), first.size());
        layer.look = first.substr(0, colon);
        std::vector<Word> own;
        for (size_t from = colon + 1; from < first.size();) {
            const size_t end = std::min(first.find(':', from), first.size());
            own.push_back({first.substr(from, end - from)});
            from = end + 1;
        }
        // `first` refers into `words`, so all that is needed of it is copied before the erase. The
        // copies go in front and are sorted with the rest below: crab:flip mirrors just as "crab
        // flip" does.
        words.erase(words.begin());
        words.insert(words.begin(), own.begin(), own.end());
    }
    for (Word &word : words) {
        const auto number = [&] { return std::stod(word.text.substr(word.text.find('=') + 1)); };
        // Quoted words are let through first, so that "flip" or "@90,137" in quotes stays text.
        // What fits no form is kept as a word for the look.
        if (word.quoted)
            layer.words.push_back(word);
        else if (const auto place = centred(word.text))
            layer.places.push_back(*place);
        else if (const auto place = cornered(word.text))
            layer.places.push_back(*place);
        else if (word.text.starts_with("turn="))
            layer.turn = number();
        else if (word.text.starts_with("alpha="))
            layer.alpha = number();
        else if (word.text == "flip")
            layer.flip = true;
        else
            layer.words.push_back(word);
    }
    return layer;
}

std::string_view trimmed(std::string_view text) {
    const size_t from = text.find_first_not_of(" \t\r"), to = text.find_last_not_of(" \t\r");
    return from == text.npos ? std::string_view() : text.substr(from, to - from + 1);
}

// The first line holds name, size and first look; the others one look each.
Recipe recipeOf(const std::string &name, std::string_view text) {
    Recipe recipe;
    recipe.name = name;
    recipe.text = text;
    const size_t line = std::min(text.find('\n'), text.size());
    std::string_view first = text.substr(0, line);
    const size_t sizeEnd = std::min(first.find(' '), first.size());
    std::string_view size = first.substr(0, sizeEnd);
    if (const size_t at = size.find('@'); at != size.npos) {
        if (size.substr(at) != "@1x")
            throw std::runtime_error("a density is written @1x");
        recipe.density = 1;
        size = size.substr(0, at);
    }
    const auto sides = numbers(size, "x");
    if (!sides || sides->size() != 2)
        throw std::runtime_error("after the name comes the size, 160x66");
    recipe.width = (*sides)[0];
    recipe.height = (*sides)[1];

    // Begins right behind the size, so what follows it on the first line becomes a layer like the
    // lines below. With nothing there, the first layer comes from the next line.
    for (std::string_view rest = text.substr(sizeEnd); !rest.empty();) {
        const size_t end = std::min(rest.find('\n'), rest.size());
        if (const std::string_view words = trimmed(rest.substr(0, end)); !words.empty())
            recipe.layers.push_back(layerOf(words));
        rest = rest.substr(std::min(end + 1, rest.size()));
    }
    return recipe;
}

} // namespace

// Indented lines are added to the body of the recipe above them; blank lines and those with # are
// passed over without ending it. A recipe is therefore complete only when the next one begins or
// the text ends, and finish runs at both.
int readRecipes(std::string_view text, const std::string &file, Recipes &into) {
    int failed = 0, number = 0, begins = 0;
    std::string name, body;
    const auto finish = [&] {
        if (name.empty())
            return;
        const std::string where = file + ':' + std::to_string(begins);
        try {
            const std::vector<Filled> names = filled(name);
            // One name may stand for several recipes, each read from the body that inStep gives
            // for it. A failure counts once for the whole block, and recipes added before it stay
            // in `into`.
            for (size_t i = 0; i < names.size(); ++i) {
                Recipe recipe = recipeOf(names[i].text, inStep(body, i, names.size(), names[i].value));
                recipe.where = where;
                // try_emplace leaves an earlier recipe of this name as it is, so the first one
                // read wins.
                if (!into.try_emplace(names[i].text, std::move(recipe)).second)
                    throw std::runtime_error(names[i].text + " stands in " + into[names[i].text].where +
                                             " too");
            }
        } catch (const std::exception &error) {
            std::fprintf(stderr, "%s: %s: %s\n", where.c_str(), name.c_str(), error.what());
            ++failed;
        }
        name.clear();
        body.clear();
    };
    while (!text.empty()) {
        const size_t end = std::min(text.find('\n'), text.size());
        const std::string_view line = text.substr(0, end), words = trimmed(line);
        text = text.substr(std::min(end + 1, text.size()));
        ++number;
        if (words.empty() || words[0] == '#')
            continue;
        if (line[0] == ' ' || line[0] == '\t') {
            body += '\n';
            body += words;
            continue;
        }
        // Must come before `begins`, `name` and `body` are set anew, as finish still needs those
        // of the recipe above.
        finish();
        begins = number;
        const size_t space = std::min(words.find_first_of(" \t"), words.size());
        name = words.substr(0, space);
        body = trimmed(words.substr(space));
    }
    finish();
    return failed;
}

int readRecipes(const fs::path &folder, Recipes &into) {
    std::vector<fs::path> files;
    for (const auto &entry : fs::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".txt")
            files.push_back(entry.path());
    // The order of a directory is not fixed. Sorted, the same one of two recipes with one name is
    // kept in each run.
    std::sort(files.begin(), files.end());
    int failed = 0;
    for (const fs::path &file : files) {
        std::ifstream in(file, std::ios::binary);
        const std::string text(std::istreambuf_iterator<char>(in), {});
        failed += readRecipes(text, file.string(), into);
    }
    return failed;
}

// --- Painting

namespace {

void paintLayer(Canvas &on, const Layer &layer, const Box &box, std::string &written, const Recipes &all) {
    Words words(layer.words, &written, &all);
    cairo_save(on);
    if (layer.turn != 0 || layer.flip) {
        // Cairo applies the last of these calls to a point first: it goes to the origin, is
        // mirrored, turned and brought back. With the middle at x 80 and no turn, a flip takes 90
        // to 10, to -10 and then to 70.
        const Point middle = box.centre();
        cairo_translate(on, middle.x, middle.y);
        cairo_rotate(on, layer.turn * 3.14159265358979 / 180);
        cairo_scale(on, layer.flip ? -1 : 1, 1);
        cairo_translate(on, -middle.x, -middle.y);
    }
    if (isEmoji(layer.look)) {
        sticker(on, layer.look, box);
    } else {
        const Look *look = findLook(layer.look);
        if (!look)
            throw std::runtime_error("there is no look \"" + layer.look + '"');
        look->paint(on, box, words);
    }
    cairo_restore(on);
    // cairo_restore does not bring back the path, so one that a look leaves behind would join that
    // of the next layer.
    cairo_new_path(on);
    words.checkAllUsed(layer.look);
}

} // namespace

Painted paint(const Recipe &recipe, const Recipes &all) {
    static thread_local int depth = 0;
    // Counts paintings within paintings on this thread. The outermost sees 0, eight more may nest
    // in it, and the next one throws, which ends a circle of recipes.
    if (depth > 8)
        throw std::runtime_error(recipe.name + " calls for itself");
    // The destructor lowers the count also when painting throws; otherwise later pictures would
    // start too deep.
    struct Deeper {
        Deeper() { ++depth; }
        ~Deeper() { --depth; }
    } deeper;

    Painted made{Canvas(recipe.width, recipe.height, recipe.density), ""};
    for (const Layer &layer : recipe.layers) {
        // Without places the layer is painted once, over the whole canvas.
        const std::vector<Box> whole{made.canvas.box()};
        std::string written;
        for (const Box &box : layer.places.empty() ? whole : layer.places) {
            written.clear(); // the same words at each place
            if (layer.alpha == 1) {
                paintLayer(made.canvas, layer, box, written, all);
                continue;
            }
            // Painted at full strength on a layer of its own and then faded as one. Were each
            // shape faded by itself, those beneath would show through where they overlap.
            Canvas over = made.canvas.layer();
            paintLayer(over, layer, box, written, all);
            put(made.canvas, over, {.anchor = {0, 0}, .alpha = layer.alpha});
        }
        if (!written.empty())
            made.words += (made.words.empty() ? "" : " ") + written;
    }
    return made;
}

namespace {

// A look's source with all that it draws with: what it includes from the painter, and the looks it names.
void collectSources(const std::string &file, std::set<std::string> &into) {
    // Entered before the file is read, so a header and a source that lead to each other do not go
    // round for ever.
    if (!into.insert(file).second)
        return;
    std::ifstream in(fs::path(PAINTER_SOURCES) / file, std::ios::binary);
    const std::string text(std::istreambuf_iterator<char>(in), {});
    // Takes pairs of quotes wherever they stand, in includes and in literals: a literal "crab:hat"
    // leads to the source of the look crab.
    for (size_t from = text.find('"'); from != text.npos; from = text.find('"', from)) {
        const size_t end = text.find('"', from + 1);
        if (end == text.npos)
            break;
        const std::string word = text.substr(from + 1, end - from - 1);
        if (word.starts_with("painter/looks/") && word.ends_with(".h")) {
            // "painter/" has 8 characters, and ".h" has 2 more: painter/looks/Crab.h gives
            // looks/Crab.h and looks/Crab.cpp.
            collectSources(word.substr(8), into);
            collectSources(word.substr(8, word.size() - 10) + ".cpp", into);
        } else if (word.starts_with("painter/Puzzles")) {
            into.insert(word.substr(8, word.size() - 10) + ".cpp");
        } else if (word.starts_with("painter/themes/")) {
            // What a theme's things are made of is spread over its folder.
            for (const auto &entry : fs::directory_iterator(fs::path(PAINTER_SOURCES) / "themes"))
                into.insert("themes/" + entry.path().filename().string());
        } else if (const Look *look = findLook(word.substr(0, word.find(':')))) {
            collectSources(look->file, into);
        }
        from = end + 1;
    }
}

void collect(const Recipe &recipe, const Recipes &all, std::set<std::string> &names,
             std::set<std::string> &sources) {
    // Each recipe is gone through once, so recipes that call for one another come to an end here.
    if (!names.insert(recipe.name).second)
        return;
    const auto add = [&](std::string_view word) {
        // The word crab:hat@90,137 is tried as crab, hat and 90,137, since a piece may name a
        // look. A called recipe has to match the whole word.
        for (size_t from = 0; from <= word.size();) {
            const size_t end = std::min(word.find_first_of(":=@", from), word.size());
            if (const Look *look = findLook(word.substr(from, end - from)))
                collectSources(look->file, sources);
            from = end + 1;
        }
        if (const auto called = all.find(word); called != all.end())
            collect(called->second, all, names, sources);
    };
    for (const Layer &layer : recipe.layers) {
        add(layer.look);
        for (const Word &word : layer.words)
            add(word.text);
    }
}

} // namespace

std::string stampOf(const Recipe &recipe, const Recipes &all) {
    // These two are entered outright, without collectSources, so what they include is not
    // followed.
    std::set<std::string> names, sources{"Recipe.cpp", "Look.cpp"};
    collect(recipe, all, names, sources);
    std::string stamp = drawingStamp();
    // Sets run in sorted order, so the stamp does not hang on the order in which things were
    // found.
    for (const std::string &source : sources)
        stamp += sourceStamp({source});
    for (const std::string &name : names)
        stamp += all.contains(name) ? name + ' ' + all.find(name)->second.text + '\n' : "";
    return stamp + recipe.text;
}

} // namespace painter
