#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Texture.h"

#include <charconv>
#include <unordered_map>

namespace {

struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
};
template <class Value>
using ByName = std::unordered_map<std::string, Value, Hash, std::equal_to<>>;

// A picture that the build has painted, as the package's index tells.
struct Painted {
    Ptr<Texture> *sheet;
    Rect pixels;
    Size size;
    std::string words;
};

struct Store {
    ByName<Ptr<Texture>> sheets; // by their file in the package; those that are not in use are empty
    ByName<Painted> painted;
    ByName<Frame> files;
    bool indexRead = false;
};

void readIndex(Store &store) {
    store.indexRead = true;
    const std::string index = files::read("index.tsv").value_or("");
    std::string_view rest = index;
    while (!rest.empty()) {
        std::string_view line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(rest.size(), line.size() + 1));
        const auto word = [&line] {
            const std::string_view word = line.substr(0, line.find('\t'));
            line.remove_prefix(std::min(line.size(), word.size() + 1));
            return word;
        };
        const auto number = [&word] {
            const std::string_view digits = word();
            float value = 0;
            std::from_chars(digits.data(), digits.data() + digits.size(), value);
            return value;
        };
        const std::string_view name = word();
        const std::string_view file = word();
        const float density = number();
        const float x = number(), y = number(), width = number(), height = number();
        if (density <= 0)
            continue;
        store.painted.insert_or_assign(std::string(name), Painted{&store.sheets[std::string(file)],
                                                                  {x, y, width, height},
                                                                  {width / density, height / density},
                                                                  std::string(word())});
    }
}

Store &store() {
    // Never destroyed: it outlives every sprite, and textures can't be deleted once the context has gone.
    static Store *const one = new Store;
    if (!one->indexRead)
        readIndex(*one);
    return *one;
}

Frame fileFrame(std::string_view name) {
    ByName<Frame> &known = store().files;
    if (const auto found = known.find(name); found != known.end())
        return found->second;
    Frame frame;
    if (const std::string path = files::find(name); !path.empty()) {
        frame.texture = Texture::fromFile(path);
        frame.size = {float(frame.texture->width()), float(frame.texture->height())};
        frame.pixels = {0, 0, frame.size.width, frame.size.height};
    } else {
        logError("No picture %.*s", int(name.size()), name.data());
    }
    return known.emplace(name, frame).first->second;
}

} // namespace

Frame findFrame(std::string_view name) {
    if (name.empty())
        return {};
    const ByName<Painted> &painted = store().painted;
    const auto found = painted.find(name);
    if (found == painted.end())
        return fileFrame(name);
    const Painted &picture = found->second;
    if (!*picture.sheet) {
        const auto owner = std::find_if(store().sheets.begin(), store().sheets.end(),
                                        [&](const auto &sheet) { return &sheet.second == picture.sheet; });
        *picture.sheet = Texture::fromFile(files::find(owner->first));
    }
    return {*picture.sheet, picture.pixels, picture.size};
}

bool hasFrame(std::string_view name) {
    return store().painted.contains(name) || files::exists(name);
}

std::string wordsOn(std::string_view name) {
    const auto found = store().painted.find(name);
    return found == store().painted.end() ? "" : found->second.words;
}

void loadAhead(const std::vector<std::string> &names) {
    for (const std::string &name : names)
        findFrame(name);
}

void dropUnusedTextures() {
    for (auto &[file, sheet] : store().sheets)
        if (sheet && sheet->references() == 1)
            sheet = nullptr;
    store().files.clear();
}
