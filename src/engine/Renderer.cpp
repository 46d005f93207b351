#include "engine/Renderer.h"

#include "engine/Director.h"
#include "engine/Font.h"
#include "engine/Log.h"
#include "engine/Pictures.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <array>
#include <string>
#include <vector>

namespace {

constexpr int Slots = 8;        // textures that one draw call can mix: as many as every card has
constexpr int MostQuads = 4096; // in one draw call

// Mixed with others, a picture has its pixels looked up in all their textures by some cards, and by drivers
// without one. From this area on, in square points, that costs more than a draw call of its own.
constexpr float LargeArea = 7000;
constexpr float Unseen = 0.01f; // less than that nobody sees

// So many pixels of a picture on one of the screen's: without smaller versions of it some would be left out.
constexpr float StrongShrink = 6;

struct Vertex {
    float x, y, u, v;
    uint8_t color[4]; // premultiplied; without alpha the picture is added
    uint8_t slot, grey, unused[2];
};

enum Attribute { Place, Texel, Tint, Kind };

const char *const vertexShader = R"(
attribute vec2 place, texel, kind;
attribute vec4 tint;
uniform vec4 space;
varying vec2 at;
varying vec4 ink;
varying vec2 how;
void main() {
    gl_Position = vec4(place * space.xy + space.zw, 0.0, 1.0);
    at = texel;
    ink = tint;
    how = kind;
})";

// Where there are smaller versions of a picture, the next larger one is taken, never the next smaller (-0.6):
// it is sharp, and no line is left out. At half its size, as on most screens, that is the picture itself.
const char *const fragmentShader = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
varying vec2 at;
varying vec4 ink;
varying vec2 how;
uniform sampler2D t0;
#ifdef MIXED
uniform sampler2D t1, t2, t3, t4, t5, t6, t7;
vec4 picture() {
    if (how.x < 0.5) return texture2D(t0, at, -0.6);
    if (how.x < 1.5) return texture2D(t1, at, -0.6);
    if (how.x < 2.5) return texture2D(t2, at, -0.6);
    if (how.x < 3.5) return texture2D(t3, at, -0.6);
    if (how.x < 4.5) return texture2D(t4, at, -0.6);
    if (how.x < 5.5) return texture2D(t5, at, -0.6);
    if (how.x < 6.5) return texture2D(t6, at, -0.6);
    return texture2D(t7, at, -0.6);
}
#else
vec4 picture() { return texture2D(t0, at, -0.6); }
#endif
void main() {
    vec4 color = picture();
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), how.y);
    gl_FragColor = color * ink;
})";

GLuint compile(GLenum kind, const char *definitions, const char *source) {
    const GLuint shader = glCreateShader(kind);
    const char *const texts[] = {definitions, source};
    glShaderSource(shader, 2, texts, nullptr);
    glCompileShader(shader);
    GLint fine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
    if (!fine) {
        char why[1000] = "";
        glGetShaderInfoLog(shader, sizeof why, nullptr, why);
        logError("The shader doesn't compile: %s", why);
    }
    return shader;
}

struct Program {
    GLuint handle = 0;
    GLint space = 0;
};

Program link(const char *definitions) {
    const GLuint program = glCreateProgram();
    for (const GLuint shader : {compile(GL_VERTEX_SHADER, definitions, vertexShader),
                                compile(GL_FRAGMENT_SHADER, definitions, fragmentShader)}) {
        glAttachShader(program, shader);
        glDeleteShader(shader); // lives on in the program
    }
    glBindAttribLocation(program, Place, "place");
    glBindAttribLocation(program, Texel, "texel");
    glBindAttribLocation(program, Tint, "tint");
    glBindAttribLocation(program, Kind, "kind");
    glLinkProgram(program);
    glUseProgram(program);
    for (int slot = 0; slot < Slots; ++slot)
        glUniform1i(glGetUniformLocation(program, ("t" + std::to_string(slot)).c_str()), slot);
    return {program, glGetUniformLocation(program, "space")};
}

Rect commonPart(const Rect &one, const Rect &other) {
    const float left = std::max(one.x, other.x), bottom = std::max(one.y, other.y);
    return {left, bottom, std::max(0.0f, std::min(one.x + one.width, other.x + other.width) - left),
            std::max(0.0f, std::min(one.y + one.height, other.y + other.height) - bottom)};
}

float areaOf(const Corner (&corners)[4], Vec2 Corner::*where) {
    const Vec2 across = corners[1].*where - corners[0].*where, up = corners[2].*where - corners[0].*where;
    return std::abs(across.x * up.y - across.y * up.x);
}

uint8_t byte(float share) {
    return uint8_t(std::lround(std::clamp(share, 0.0f, 1.0f) * 255));
}

} // namespace

// What is drawn on. A texture's first row is its top one, that of the screen its lowest.
struct Surface {
    GLuint framebuffer = 0;
    int width = 0, height = 0;
    Size points = ScreenSize;
    bool topDown = false;
    int left = 0, bottom = 0; // where it begins
};

// Pictures that are drawn at once. All calls of a screen go to the card together, at its end: a picture or a
// letter that came to the card between two of them would keep it waiting, or have it copy a whole texture.
struct Call {
    size_t first, count; // vertices
    std::array<GLuint, Slots> textures;
    int usedTextures;
    bool erases;
    std::array<GLint, 4> scissors;
};

struct Renderer::Parts {
    Program one, mixed; // for a single texture, and for as many as there are slots
    GLuint vertexBuffer = 0, indexBuffer = 0, framebuffer = 0;
    Surface screen, surface;

    std::vector<Vertex> vertices;
    std::vector<Call> calls;
    size_t begun = 0; // the first vertex of the next call
    std::array<GLint, 4> scissors{};
    std::array<GLuint, Slots> textures{};
    int usedTextures = 0, sort = 0;
    bool holdsLarge = false;
    bool erasing = false, erasesAll = false;
    int lastCalls = 0;
    unsigned screens = 0;
    std::vector<Rect> outerViews; // of the clips around the innermost
    Ptr<Texture> white;

    void build();
    float pixelsPerSquarePoint() const {
        return float(surface.width) * float(surface.height) / (surface.points.width * surface.points.height);
    }
    Rect begin(const Surface &next);
    void flush();
    void submit();
    int slotOf(const CardRoom &room, bool large);
    void setScissors(const Rect &view);
};

Renderer::Renderer()
    : mParts(std::make_unique<Parts>()) {
    mParts->vertices.reserve(size_t(MostQuads) * 4);
}

Renderer::~Renderer() = default;

Renderer &renderer() {
    // Never destroyed: textures in static storage may end after everything else.
    static Renderer *const one = new Renderer;
    return *one;
}

// ---- the surface

void Renderer::Parts::build() {
    one = link("");
    mixed = link("#define MIXED\n");

    std::vector<uint16_t> indices;
    for (int corner = 0; corner < MostQuads * 4; corner += 4)
        for (const int step : {0, 1, 2, 2, 1, 3})
            indices.push_back(uint16_t(corner + step));
    glGenBuffers(1, &indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof indices[0]), indices.data(),
                 GL_STATIC_DRAW);
    glGenBuffers(1, &vertexBuffer);
    glGenFramebuffers(1, &framebuffer);
    if (!white)
        white = Texture::fromImage({1, 1, {255, 255, 255, 255}});
}

void Renderer::setSurface(int width, int height, bool lost) {
    mParts->screen.width = width;
    mParts->screen.height = height;
    if (lost) {
        Texture::allLost();
        Font::forgetGlyphs();
    }
    if (lost || !mParts->vertexBuffer)
        mParts->build();
}

void Renderer::setCorner(int left, int bottom) {
    mParts->screen.left = left;
    mParts->screen.bottom = bottom;
}

Vec2 Renderer::pixelsPerPoint() const {
    const Surface &surface = mParts->surface;
    return {float(surface.width) / surface.points.width, float(surface.height) / surface.points.height};
}

int Renderer::drawCalls() const {
    return mParts->lastCalls;
}

// ---- joining pictures into draw calls

Rect Renderer::Parts::begin(const Surface &next) {
    surface = next;
    scissors = {surface.left, surface.bottom, surface.width, surface.height};
    erasing = false;
    return {0, 0, surface.points.width, surface.points.height}; // all of it is in view
}

void Renderer::Parts::flush() {
    if (vertices.size() > begun)
        calls.push_back({begun, vertices.size() - begun, textures, usedTextures, erasing, scissors});
    begun = vertices.size();
    usedTextures = 0;
    holdsLarge = false;
}

// Whoever else draws into this context, such as the phone's own layer, may have left anything behind.
void Renderer::Parts::submit() {
    glBindFramebuffer(GL_FRAMEBUFFER, surface.framebuffer);
    glViewport(surface.left, surface.bottom, surface.width, surface.height);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDisable(GL_SCISSOR_TEST);
    if (!surface.framebuffer) { // the screen
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    const auto attribute = [](Attribute which, int count, GLenum kind, bool share, size_t offset) {
        glEnableVertexAttribArray(which);
        // NOLINTNEXTLINE(performance-no-int-to-ptr): OpenGL takes an offset as a pointer
        glVertexAttribPointer(which, count, kind, share, sizeof(Vertex), reinterpret_cast<void *>(offset));
    };
    attribute(Place, 2, GL_FLOAT, false, offsetof(Vertex, x));
    attribute(Texel, 2, GL_FLOAT, false, offsetof(Vertex, u));
    attribute(Tint, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
    attribute(Kind, 2, GL_UNSIGNED_BYTE, false, offsetof(Vertex, slot));
    const float up = surface.topDown ? -1 : 1;
    for (const Call &call : calls) {
        const auto [left, bottom, width, height] = call.scissors;
        glScissor(left, bottom, width, height);
        glBlendFunc(call.erases ? GL_ZERO : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        for (int slot = 0; slot < (call.usedTextures == 1 ? 1 : Slots); ++slot) {
            glActiveTexture(GL_TEXTURE0 + slot);
            glBindTexture(GL_TEXTURE_2D, call.textures[slot < call.usedTextures ? slot : 0]);
        }
        const Program &program = call.usedTextures == 1 ? one : mixed;
        glUseProgram(program.handle);
        glUniform4f(program.space, 2 / surface.points.width, up * 2 / surface.points.height, -1, -up);
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(call.count * sizeof(Vertex)), &vertices[call.first],
                     GL_STREAM_DRAW);
        glDrawElements(GL_TRIANGLES, GLsizei(call.count / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
    }
    calls.clear();
    vertices.clear();
    begun = 0;
}

// Where the texture stands among those of this draw call; begins another one if it can't join.
// Only textures of one sort are mixed (with sides that are powers of two or not, and smaller versions or
// not), and no slot is left to an older one: drivers without a card compile the shader anew for each mix of
// sorts, which takes as long as four frames.
int Renderer::Parts::slotOf(const CardRoom &room, bool large) {
    const auto isPower = [](int side) { return (side & (side - 1)) == 0; };
    const int itsSort = isPower(room.width) + 2 * isPower(room.height) + 4 * (room.levels > 1);
    int slot =
        int(std::find(textures.begin(), textures.begin() + usedTextures, room.texture) - textures.begin());
    const int needed = std::max(usedTextures, slot + 1);
    if (needed > (large || holdsLarge ? 1 : Slots) || (usedTextures > 0 && sort != itsSort)) {
        flush();
        slot = 0;
    }
    sort = itsSort;
    textures[slot] = room.texture;
    usedTextures = std::max(usedTextures, slot + 1);
    holdsLarge |= large;
    return slot;
}

void Renderer::drawScreen(Node &root) {
    ++mParts->screens;
    mView = mParts->begin(mParts->screen);
    root.drawTree(*this, {}, 1);
    mParts->flush();
    mParts->lastCalls = int(mParts->calls.size());
    mParts->submit();
    Texture::uploadSome();
}

void Renderer::drawOnto(Texture &texture, bool erasing, const std::function<void()> &draw) {
    const int width = texture.width(), height = texture.height();
    mView = mParts->begin({mParts->framebuffer, width, height, {float(width), float(height)}, true});
    mParts->erasesAll = erasing;
    draw();
    mParts->flush();
    mParts->erasesAll = false;
    const GLuint target = texture.room().texture;
    glBindFramebuffer(GL_FRAMEBUFFER, mParts->framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target, 0);
    mParts->submit();
    mParts->surface = mParts->screen;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

Image Renderer::pixelsOf(Texture &texture) {
    const CardRoom &room = texture.room();
    Image image{texture.width(), texture.height(), {}};
    image.pixels.resize(size_t(image.width) * image.height * 4);
    glBindFramebuffer(GL_FRAMEBUFFER, mParts->framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, room.texture, 0);
    glReadPixels(room.x, room.y, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, mParts->surface.framebuffer);
    unpremultiply(image);
    return image;
}

Image Renderer::screenPixels() {
    Image image{mParts->screen.width, mParts->screen.height, {}};
    const size_t row = size_t(image.width) * 4;
    image.pixels.resize(row * image.height);
    glReadPixels(mParts->screen.left, mParts->screen.bottom, image.width, image.height, GL_RGBA,
                 GL_UNSIGNED_BYTE, image.pixels.data());
    for (int top = 0, bottom = image.height - 1; top < bottom; ++top, --bottom)
        std::swap_ranges(&image.pixels[top * row], &image.pixels[top * row] + row,
                         &image.pixels[bottom * row]);
    if (const GLenum error = glGetError())
        logError("Drawing failed with OpenGL error %#x", error);
    for (size_t alpha = 3; alpha < image.pixels.size(); alpha += 4)
        image.pixels[alpha] = 255;
    return image;
}

// ---- pictures

void Renderer::draw(const Frame &frame, const Affine &place, const Ink &ink) {
    if (!frame.texture || !sees(frame.size, place))
        return;
    const Rect &from = frame.pixels;
    const float width = frame.size.width, height = frame.size.height;
    draw(*frame.texture,
         {{place.apply({0, 0}), {from.x, from.y + from.height}},
          {place.apply({width, 0}), {from.x + from.width, from.y + from.height}},
          {place.apply({0, height}), {from.x, from.y}},
          {place.apply({width, height}), {from.x + from.width, from.y}}},
         ink);
}

void Renderer::draw(Texture &texture, const Corner (&corners)[4], const Ink &ink) {
    Parts &parts = *mParts;
    const float area = areaOf(corners, &Corner::place);
    if (area < Unseen)
        return;
    const bool erases = ink.blend == Blend::Erase || parts.erasesAll;
    if (erases != parts.erasing) {
        parts.flush();
        parts.erasing = erases;
    }
    if (parts.vertices.size() - parts.begun == size_t(MostQuads) * 4)
        parts.flush();

    Vertex vertex{};
    if (areaOf(corners, &Corner::pixel) > StrongShrink * area * parts.pixelsPerSquarePoint())
        texture.drawnSmall(parts.screens, area);
    const CardRoom &room = texture.room();
    vertex.slot = uint8_t(parts.slotOf(room, area > LargeArea));
    vertex.grey = ink.grey;
    const Color color = ink.grey ? Color{} : ink.color;
    vertex.color[0] = byte(float(color.red) / 255 * ink.opacity);
    vertex.color[1] = byte(float(color.green) / 255 * ink.opacity);
    vertex.color[2] = byte(float(color.blue) / 255 * ink.opacity);
    vertex.color[3] = ink.blend == Blend::Add ? 0 : byte(ink.opacity);
    const float byWidth = 1 / float(room.width), byHeight = 1 / float(room.height);
    for (const Corner &corner : corners) {
        vertex.x = corner.place.x;
        vertex.y = corner.place.y;
        vertex.u = (float(room.x) + corner.pixel.x) * byWidth;
        vertex.v = (float(room.y) + corner.pixel.y) * byHeight;
        parts.vertices.push_back(vertex);
    }
}

void Renderer::fill(Size size, const Affine &place, const Ink &ink) {
    draw(Frame{mParts->white, {0, 0, 1, 1}, size}, place, ink);
}

// ---- clipping

void Renderer::Parts::setScissors(const Rect &view) {
    const float across = float(surface.width) / surface.points.width;
    const float up = float(surface.height) / surface.points.height;
    const auto left = int(std::lround(view.x * across)),
               right = int(std::lround((view.x + view.width) * across));
    const auto bottom = int(std::lround(view.y * up)), top = int(std::lround((view.y + view.height) * up));
    scissors = {surface.left + left, surface.bottom + (surface.topDown ? surface.height - top : bottom),
                right - left, top - bottom};
}

void Renderer::clip(Size size, const Affine &place) {
    mParts->flush();
    mParts->outerViews.push_back(mView);
    mView = commonPart(boundsOf(size, place), mView);
    mParts->setScissors(mView);
}

void Renderer::unclip() {
    mParts->flush();
    mView = mParts->outerViews.back();
    mParts->outerViews.pop_back();
    mParts->setScissors(mView);
}
