/*
 * Hands out places for pictures in OpenGL textures and takes them back when the last holder lets
 * go. A picture gets either a texture of its own or a rectangle on a shared sheet, which is
 * divided into shelves and these into gaps. The room's deleter holds the texture or sheet, while
 * the list of sheets has only weak pointers, so a sheet without pictures goes away. Everything
 * carries the number of its graphics context, by which rooms from a lost one are told apart.
 */
#include "engine/CardRoom.h"

#include "engine/PictureCosts.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <vector>

namespace {

constexpr int SheetWidth = 1024, SheetHeight = 512, Edge = 1;
// A quarter of a sheet, 131072 pixels: 362 by 362 may still share, 363 by 363 may not.
constexpr int MostPixels = SheetWidth * SheetHeight / 4;

// Starts at 1, so that a CardRoom left at its default of 0 belongs to no context.
unsigned context = 1;
size_t bytesTaken = 0;

struct CardTexture {
    CardTexture(int width, int height, int levels) {
        glGenTextures(1, &handle);
        glBindTexture(GL_TEXTURE_2D, handle);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                        levels > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        for (int level = 0; level < levels; ++level) {
            const int wide = std::max(1, width >> level), high = std::max(1, height >> level);
            glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA, wide, high, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
            bytes += size_t(wide) * size_t(high) * 4;
        }
        bytesTaken += bytes;
    }
    CardTexture(const CardTexture &) = delete;
    CardTexture &operator=(const CardTexture &) = delete;
    ~CardTexture() {
        // In a newer context the same handle may name another texture. Nor are the bytes
        // subtracted, since forgetRooms has already set the sum to zero.
        if (of != context)
            return;
        glDeleteTextures(1, &handle);
        bytesTaken -= bytes;
    }

    GLuint handle = 0;
    size_t bytes = 0;
    unsigned of = context;
};

// ---- sheets: pictures stand on shelves, which are as high as the first one that came

// `join` makes one of two when it can.
template <class Piece, class Join>
void joinNeighbours(std::vector<Piece> &pieces, Join join) {
    // After a join the index stays, so the grown piece is tried with its next neighbour too: three
    // free gaps side by side become one.
    for (size_t i = 1; i < pieces.size();)
        if (join(pieces[i - 1], pieces[i]))
            pieces.erase(pieces.begin() + ptrdiff_t(i));
        else
            ++i;
}

struct Gap {
    int left, width;
};

struct Shelf {
    int top, height;
    std::vector<Gap> gaps{{0, SheetWidth}}; // from left to right

    bool isEmpty() const { return gaps.size() == 1 && gaps[0].width == SheetWidth; }
    auto gapFor(int wide) {
        return std::ranges::find_if(gaps, [wide](const Gap &gap) { return gap.width >= wide; });
    }
};

class Sheet {
public:
    unsigned texture() const { return mTexture.handle; }

    // An empty shelf becomes as high as it is needed. Others may not waste much, unless the only other choice
    // is a new sheet.
    bool take(int wide, int high, bool wastes, int &x, int &y) {
        // Shelves in use come before empty ones, and lower before higher, since false sorts before
        // true in the pair. For a height of 40, a used shelf may be up to 40 + 10 + 4 = 54 high
        // unless `wastes` is set.
        auto best = mShelves.end();
        for (auto shelf = mShelves.begin(); shelf != mShelves.end(); ++shelf)
            if (shelf->height >= high && shelf->gapFor(wide) != shelf->gaps.end() &&
                (wastes || shelf->isEmpty() || shelf->height <= high + high / 4 + 4) &&
                (best == mShelves.end() ||
                 std::pair(shelf->isEmpty(), shelf->height) < std::pair(best->isEmpty(), best->height)))
                best = shelf;
        if (best == mShelves.end())
            return false;
        // Cuts the unused part off as a new empty shelf: 512 for a height of 40 becomes 40 and
        // 472. The insertion may move the vector's elements, so `best` is found again from its
        // result.
        if (best->isEmpty() && best->height > high) {
            const Shelf rest{best->top + high, best->height - high};
            best->height = high;
            best = std::prev(mShelves.insert(std::next(best), rest));
        }
        const auto gap = best->gapFor(wide);
        x = gap->left;
        y = best->top;
        gap->left += wide;
        gap->width -= wide;
        if (gap->width == 0)
            best->gaps.erase(gap);
        return true;
    }

    void giveBack(int x, int y, int wide) {
        // Only empty shelves are split or joined, so one with a picture on it keeps its top and
        // can be found by it.
        std::vector<Gap> &gaps = std::ranges::find(mShelves, y, &Shelf::top)->gaps;
        gaps.insert(std::ranges::upper_bound(gaps, x, {}, &Gap::left), {x, wide});
        joinNeighbours(gaps, [](Gap &left, const Gap &right) {
            const bool touch = left.left + left.width == right.left;
            left.width += touch ? right.width : 0;
            return touch;
        });
        // Once both are empty, shelves of 40 and 472 are one of 512 again, with room for higher
        // pictures.
        joinNeighbours(mShelves, [](Shelf &upper, const Shelf &lower) {
            const bool empty = upper.isEmpty() && lower.isEmpty();
            upper.height += empty ? lower.height : 0;
            return empty;
        });
    }

private:
    CardTexture mTexture{SheetWidth, SheetHeight, 1};
    std::vector<Shelf> mShelves{{0, SheetHeight}}; // from the top
};

// Never destroyed: textures in static storage may end after everything else.
std::vector<std::weak_ptr<Sheet>> &sheets = *new std::vector<std::weak_ptr<Sheet>>;

} // namespace

// The deleter's share of the texture keeps the handle valid for as long as anybody holds the room.
CardRoomPtr ownRoom(int width, int height, int levels) {
    const auto texture = std::make_shared<CardTexture>(width, height, levels);
    return {new CardRoom{texture->handle, width, height, 0, 0, levels, context},
            [texture](const CardRoom *ending) { delete ending; }};
}

bool canShare(int width, int height) {
    return width + 2 * Edge <= SheetWidth && height + 2 * Edge <= SheetHeight && width * height <= MostPixels;
}

// Ask canShare first: the take on a new sheet is not checked. All sheets are tried without waste,
// then all with it, and only then is a new one made. A picture of 30 by 20 takes 32 by 22, and its
// room starts one pixel in from that corner.
CardRoomPtr sharedRoom(int width, int height) {
    const int wide = width + 2 * Edge, high = height + 2 * Edge;
    int x = 0, y = 0;
    std::shared_ptr<Sheet> sheet;
    std::erase_if(sheets, [](const auto &one) { return one.expired(); });
    for (const bool wastes : {false, true})
        for (const std::weak_ptr<Sheet> &one : sheets)
            if (const auto open = one.lock(); !sheet && open->take(wide, high, wastes, x, y))
                sheet = open;
    if (!sheet) {
        sheets.push_back(sheet = std::make_shared<Sheet>());
        sheet->take(wide, high, false, x, y);
    }
    return {new CardRoom{sheet->texture(), SheetWidth, SheetHeight, x + Edge, y + Edge, 1, context},
            [sheet, wide](const CardRoom *ending) {
                // Takes the edge off again to get the corner that take() gave out. The width is
                // captured because the room knows only the texture's.
                sheet->giveBack(ending->x - Edge, ending->y - Edge, wide);
                delete ending;
            }};
}

bool isThere(const CardRoomPtr &room) {
    return room && room->context == context;
}

size_t cardMemory() {
    return bytesTaken;
}

// Rooms still held stay valid objects, but isThere denies them from now on. Clearing the list
// keeps new pictures off sheets of the old context.
void forgetRooms() {
    ++context;
    bytesTaken = 0;
    sheets.clear();
}
