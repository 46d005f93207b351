/*
 * Finds textures by name and hands them out as frames. A name is sought in the package's index
 * first, which is read at the first question, then among the files; both kinds are kept in one
 * store, so that who asks again shares the texture. A frame holds its texture itself, so
 * dropUnusedTextures and forgetFiles take nothing from a frame in use.
 */
#include "engine/Pictures.h"

#include "engine/Files.h"
#include "engine/Log.h"

#include <algorithm>
#include <charconv>
#include <set>
#include <unordered_map>

namespace {

// Lets the maps be searched with a string_view without making a string of it.
struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
};
template <class Value>
using ByName = std::unordered_map<std::string, Value, Hash, std::equal_to<>>;

// A picture that the build has painted, as the package's index tells.
struct Painted {
    Ptr<Texture> texture; // when it is in use
    Measures measures;
    std::string words;
};

struct Store {
    ByName<Painted> painted;
    ByName<Ptr<Texture>> files;
    std::vector<Ptr<Texture>> ahead;            // loaded for later
    std::set<std::string, std::less<>> missing; // said once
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
            int value = 0;
            std::from_chars(digits.data(), digits.data() + digits.size(), value);
            return value;
        };
        // Lines are name, density, width, height and words, parted by tabs, and must be taken in
        // that order. Where the density is no number it stays 0 and the line is skipped, as an
        // empty one is.
        const std::string_view name = word();
        const int density = number(), width = number(), height = number();
        if (density > 0)
            store.painted.insert_or_assign(std::string(name),
                                           Painted{{}, {width, height, density}, std::string(word())});
    }
}

Store &store() {
    // Never destroyed: it outlives every sprite, and textures can't be deleted once the context has gone.
    static Store *const one = new Store;
    return *one;
}

Painted *findPainted(std::string_view name) {
    if (!store().indexRead)
        readIndex(store());
    const auto found = store().painted.find(name);
    return found == store().painted.end() ? nullptr : &found->second;
}

const Ptr<Texture> &textureOf(std::string_view name, Painted &picture) {
    if (!picture.texture)
        picture.texture = Texture::fromFile(files::find("pictures/" + std::string(name)), picture.measures);
    return picture.texture;
}

Ptr<Texture> fileTexture(std::string_view name) {
    ByName<Ptr<Texture>> &known = store().files;
    if (const auto found = known.find(name); found != known.end())
        return found->second;
    if (const std::string path = files::find(name); !path.empty())
        return known.emplace(name, Texture::fromFile(path)).first->second;
    // The set tells whether the name is new, so a missing picture is logged once until
    // dropUnusedTextures clears it.
    if (store().missing.emplace(name).second)
        logError("No picture %.*s", int(name.size()), name.data());
    return {};
}

Frame wholeOf(const Ptr<Texture> &texture) {
    if (!texture)
        return {};
    const float width = float(texture->width()), height = float(texture->height()),
                density = float(texture->density());
    // 200 pixels at a density of 2 are 100 points.
    return {texture, {0, 0, width, height}, {width / density, height / density}};
}

} // namespace

Frame partOf(const Frame &frame, Rect part) {
    // An empty frame has no size to divide by; the size asked for is kept.
    if (!frame)
        return {nullptr, {}, {part.width, part.height}};
    const float across = frame.pixels.width / frame.size.width,
                down = frame.pixels.height / frame.size.height;
    // Stays within the pixels that exist. Of a frame 100 points and 200 pixels wide, a part at x
    // 80 with a width of 40 ends at 100: pixels 160 to 200, stretched over 40 points.
    const float left = std::clamp(part.x, 0.0f, frame.size.width);
    const float top = std::clamp(part.y, 0.0f, frame.size.height);
    const float right = std::clamp(part.x + part.width, left, frame.size.width);
    const float bottom = std::clamp(part.y + part.height, top, frame.size.height);
    return {frame.texture,
            {frame.pixels.x + left * across, frame.pixels.y + top * down, (right - left) * across,
             (bottom - top) * down},
            {part.width, part.height}};
}

Frame findFrame(std::string_view name) {
    if (name.empty())
        return {};
    Painted *const picture = findPainted(name);
    return wholeOf(picture ? textureOf(name, *picture) : fileTexture(name));
}

Frame loadPart(std::string_view name, Rect part) {
    const std::string path = files::find(name);
    if (path.empty())
        return partOf(findFrame(name), part); // says so
    // The store keeps no hold on it, so its memory doesn't wait for dropUnusedTextures.
    return wholeOf(Texture::partOfFile(path, part));
}

bool hasFrame(std::string_view name) {
    return findPainted(name) || files::exists(name);
}

std::string wordsOn(std::string_view name) {
    const Painted *picture = findPainted(name);
    return picture ? picture->words : "";
}

// The second hold on a painted picture raises its count above 1, so the next dropUnusedTextures
// spares it.
void loadAhead(const std::vector<std::string> &names) {
    for (const std::string &name : names)
        if (Painted *picture = findPainted(name))
            store().ahead.push_back(textureOf(name, *picture));
        else
            fileTexture(name);
}

void forgetFiles(const std::vector<std::string> &names) {
    for (const std::string &name : names)
        store().files.erase(name);
}

void dropUnusedTextures() {
    // A count of 1 is the store's own hold. The list of those loaded ahead is emptied only after
    // this loop: they survive this call, and the next one drops them if nothing else holds them by
    // then.
    for (auto &[name, picture] : store().painted)
        if (picture.texture && picture.texture->references() == 1)
            picture.texture = nullptr;
    store().files.clear();
    store().missing.clear();
    store().ahead.clear();
}
