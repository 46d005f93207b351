#include "engine/Font.h"

#include "engine/Files.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/PictureCosts.h"
#include "engine/Workers.h"

#include <SDL_ttf.h>
#include <algorithm>
#include <cmath>
#include <fcntl.h>
#include <memory>
#include <mutex>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

// A letter that has been drawn and isn't on an atlas yet.
struct Drawn {
    Image image;
    Vec2 lowerLeft;
};

// A font file, opened once to measure and once to draw, since changing the size costs.
struct Face {
    std::unique_ptr<TTF_Font, decltype(&TTF_CloseFont)> measure{nullptr, TTF_CloseFont};
    bool emoji = false;

    std::mutex drawing; // of all that follows
    std::unique_ptr<TTF_Font, decltype(&TTF_CloseFont)> draw{nullptr, TTF_CloseFont};
    LetterSize size;
    std::map<std::pair<LetterSize, char32_t>, Drawn> ahead;
};

namespace {

constexpr int MeasureSize = 1000;
constexpr int AtlasWidth = 1024, AtlasHeight = 512, MostAtlases = 16;

// An emoji is a picture of one size. It is as wide as this share of the em, and as high.
constexpr float EmojiSize = 1.15f, EmojiAdvance = 1.25f, EmojiFoot = -0.2f;

const struct {
    const char *file;
    int face; // the one whose characters are written as in Taiwan
    bool emoji;
} systemFonts[] = {
    {"/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", 3, false},
    {"/system/fonts/NotoSansCJK-Regular.ttc", 3, false},
    {"/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf", 0, true},
    {"/system/fonts/NotoColorEmoji.ttf", 0, true},
    {"/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf", 0, false},
    {"/system/fonts/Roboto-Regular.ttf", 0, false},
};

void setSize(TTF_Font *font, float across, float up) {
    // One point at so many dots an inch: that takes fractions of a pixel, and either side its own.
    TTF_SetFontSizeDPI(font, 1, unsigned(std::lround(across * 72)), unsigned(std::lround(up * 72)));
}

// The file's bytes where the system keeps them anyway: reading it letter by letter takes longer than drawing
// them.
std::string_view mapFile(const std::string &path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat about{};
    if (file < 0 || fstat(file, &about) != 0)
        return {};
    void *const bytes = mmap(nullptr, size_t(about.st_size), PROT_READ, MAP_PRIVATE, file, 0);
    close(file);
    return bytes == MAP_FAILED ? std::string_view()
                               : std::string_view(static_cast<char *>(bytes), about.st_size);
}

Face *openFace(const std::string &path, int face, bool emoji) {
    if (!TTF_WasInit() && TTF_Init() != 0)
        return nullptr;
    const std::string_view bytes = mapFile(path); // kept to the end, as the face is: fonts are few
    const auto open = [&] {
        return TTF_OpenFontIndexRW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1, 16, face);
    };
    auto *const opened = new Face;
    opened->measure.reset(open());
    opened->draw.reset(open());
    opened->emoji = emoji;
    if (!opened->measure || !opened->draw) {
        delete opened;
        return nullptr;
    }
    TTF_SetFontHinting(opened->measure.get(), TTF_HINTING_NONE);
    TTF_SetFontHinting(opened->draw.get(), TTF_HINTING_NONE);
    setSize(opened->measure.get(), MeasureSize, MeasureSize);
    return opened;
}

const std::vector<Face *> &systemFaces() {
    static const std::vector<Face *> *const faces = [] {
        auto *const found = new std::vector<Face *>;
        for (const auto &[file, face, emoji] : systemFonts)
            if (files::exists(file))
                if (Face *opened = openFace(file, face, emoji))
                    found->push_back(opened);
        return found;
    }();
    return *faces;
}

// ---- atlases: letters stand in rows

struct Atlas {
    Ptr<Texture> texture;
    int x = 0, y = 0, rowHeight = 0;
};
unsigned generation = 1;

// Never destroyed, as the fonts: at the end of the process there is no graphics context any more.
std::vector<Atlas> &atlases = *new std::vector<Atlas>;

std::pair<Ptr<Texture>, Vec2> keep(const Image &image) {
    constexpr int gap = 1;
    const int width = image.width + gap, height = image.height + gap;
    if (!atlases.empty() && atlases.back().x + width > AtlasWidth) {
        Atlas &atlas = atlases.back();
        atlas.x = 0;
        atlas.y += atlas.rowHeight;
        atlas.rowHeight = 0;
    }
    if (atlases.empty() || atlases.back().y + height > AtlasHeight) {
        if (atlases.size() == MostAtlases)
            Font::forgetGlyphs();
        atlases.push_back({Texture::blank(AtlasWidth, AtlasHeight)});
    }
    Atlas &atlas = atlases.back();
    const Vec2 place{float(atlas.x), float(atlas.y)};
    atlas.texture->replace(atlas.x, atlas.y, image);
    atlas.x += width;
    atlas.rowHeight = std::max(atlas.rowHeight, height);
    return {atlas.texture, place};
}

// ---- letters

Image render(const Face &face, char32_t letter) {
    SDL_Surface *const surface = TTF_RenderGlyph32_Blended(face.draw.get(), letter, {255, 255, 255, 255});
    const Image image = surface ? imageOf(surface) : Image{};
    SDL_FreeSurface(surface);
    return image;
}

Glyph glyphOf(const Image &image, Vec2 lowerLeft) {
    if (!image)
        return {};
    const Size size{float(image.width), float(image.height)};
    const auto [atlas, place] = keep(image);
    return {atlas, {place.x, place.y, size.width, size.height}, lowerLeft, size};
}

Drawn drawLetter(Face &face, char32_t letter, const LetterSize &size) {
    TTF_Font *const font = face.draw.get();
    if (face.size != size) {
        face.size = size;
        setSize(font, size.across, size.up);
        TTF_SetFontOutline(font, size.outline);
    }
    int left = 0, right = 0, bottom = 0, top = 0;
    TTF_GlyphMetrics32(font, letter, &left, &right, &bottom, &top, nullptr);
    // The picture is a whole line high, with the letter's own left edge unless that lies before the pen. An
    // outline moves everything up and to the right by its width.
    return {
        cut(render(face, letter), std::max(0, left), TTF_FontAscent(font) - top, right - left, top - bottom),
        {float(left - size.outline), float(bottom - size.outline)}};
}

Drawn drawnLetter(Face &face, char32_t letter, const LetterSize &size) {
    const std::lock_guard lock(face.drawing);
    auto ahead = face.ahead.extract({size, letter});
    return ahead ? std::move(ahead.mapped()) : drawLetter(face, letter, size);
}

Glyph drawEmoji(const Face &face, char32_t letter, const LetterSize &size) {
    const Image image = render(face, letter);
    if (!image || size.outline)
        return {};
    const int width = std::max(1, int(size.across * EmojiSize)),
              height = std::max(1, int(size.up * EmojiSize));
    Glyph glyph =
        glyphOf(shrink(image, width, height),
                {std::round(size.across * (EmojiAdvance - EmojiSize) / 2), std::round(size.up * EmojiFoot)});
    glyph.colored = true;
    return glyph;
}

} // namespace

Font::Font(std::string_view file) {
    const std::string path = files::find(file);
    mFace = path.empty() ? nullptr : openFace(path, 0, false);
    if (!mFace)
        logError("No font %.*s", int(file.size()), file.data());
}

Font &Font::named(std::string_view file) {
    static auto &fonts = *new std::map<std::string, Font, std::less<>>;
    const auto found = fonts.find(file);
    return found != fonts.end() ? found->second : fonts.emplace(file, Font(file)).first->second;
}

Face *Font::faceOf(char32_t letter) const {
    const auto has = [letter](const Face *face) {
        return TTF_GlyphIsProvided32(face->measure.get(), letter);
    };
    // The font of texts that name none has all letters, those of names and servers too.
    for (Face *face : {mFace, named(TextStyle().font).mFace})
        if (face && has(face))
            return face;
    const auto found = std::ranges::find_if(systemFaces(), has);
    return found == systemFaces().end() ? nullptr : *found;
}

float Font::advance(char32_t letter) {
    if (const auto known = mAdvances.find(letter); known != mAdvances.end())
        return known->second;
    int advance = 0;
    const Face *face = faceOf(letter);
    if (face)
        TTF_GlyphMetrics32(face->measure.get(), letter, nullptr, nullptr, nullptr, nullptr, &advance);
    return mAdvances[letter] = face && face->emoji ? EmojiAdvance : float(advance) / MeasureSize;
}

const Glyph &Font::glyph(char32_t letter, const LetterSize &size) {
    if (mGeneration != ::generation) {
        mGeneration = ::generation;
        mGlyphs.clear();
    }
    auto &known = mGlyphs[size];
    if (const auto found = known.find(letter); found != known.end())
        return found->second;
    Face *face = faceOf(letter);
    if (!face || face->emoji)
        return known[letter] = face ? drawEmoji(*face, letter, size) : Glyph{};
    const Drawn drawn = drawnLetter(*face, letter, size);
    return known[letter] = glyphOf(drawn.image, drawn.lowerLeft);
}

void Font::drawAhead(std::u32string_view letters, const LetterSize &size) {
    constexpr size_t MostUnused = 1000; // drawn for texts that nobody has come to see
    std::vector<std::pair<Face *, char32_t>> missing;
    for (const char32_t letter : letters)
        if (letter > U' ' && !mGlyphs[size].contains(letter))
            if (Face *face = faceOf(letter); face && !face->emoji)
                missing.emplace_back(face, letter);
    if (missing.empty())
        return;
    runBeside([missing = std::move(missing), size, coming = std::make_shared<const Coming>()] {
        for (const auto &[face, letter] : missing) {
            const std::lock_guard lock(face->drawing);
            if (face->ahead.size() > MostUnused)
                face->ahead.clear();
            if (const auto [place, fresh] = face->ahead.try_emplace({size, letter}); fresh)
                place->second = drawLetter(*face, letter, size);
        }
    });
}

unsigned Font::generation() {
    return ::generation;
}

void Font::forgetGlyphs() {
    ++::generation;
    atlases.clear();
}
