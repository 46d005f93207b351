/*
 * Fits the game's picture into a window of another shape. pictureIn works out the place; draw
 * copies the finished frame from the lower left corner into a texture, clears the window to black
 * and draws the copy at that place. It therefore has to run after the game has drawn and before
 * the frame is shown.
 */
#include "host/Bars.h"

#include "engine/Director.h"

#include <GLES2/gl2.h>

#include <algorithm>

namespace {

const char *const vertexShader = R"(
attribute vec2 corner;
varying vec2 at;
void main() {
    at = corner;
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
})";

const char *const fragmentShader = R"(
precision mediump float;
varying vec2 at;
uniform sampler2D picture;
void main() { gl_FragColor = vec4(texture2D(picture, at).rgb, 1.0); })";

void addShader(GLuint program, GLenum kind, const char *source) {
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    glDeleteShader(shader); // lives on in the program
}

} // namespace

Rect pictureIn(int width, int height) {
    const float scale = std::min(float(width) / ScreenSize.width, float(height) / ScreenSize.height);
    // Whole pixels keep the copy sharp. If ScreenSize is 800 by 480, a window of 1001 by 480 gives
    // scale 1 and 201 spare pixels: 100 on the left, 101 on the right.
    const float wide = std::round(ScreenSize.width * scale), high = std::round(ScreenSize.height * scale);
    return {std::floor((float(width) - wide) / 2), std::floor((float(height) - high) / 2), wide, high};
}

void Bars::build() {
    mProgram = glCreateProgram();
    addShader(mProgram, GL_VERTEX_SHADER, vertexShader);
    addShader(mProgram, GL_FRAGMENT_SHADER, fragmentShader);
    // Takes effect only at linking, so it has to come before glLinkProgram; draw relies on 0.
    glBindAttribLocation(mProgram, 0, "corner");
    glLinkProgram(mProgram);
    glGenTextures(1, &mPicture);
}

void Bars::draw(int width, int height) {
    const Rect place = pictureIn(width, height);
    const int wide = int(place.width), high = int(place.height);
    // The picture fills the window, so there is nothing to move.
    if (wide == width && high == height)
        return;
    if (!mProgram)
        build();

    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, mPicture);
    // The default filter wants mipmaps, which this texture has none of, and ES 2 samples odd sizes
    // only when clamped.
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, GL_NEAREST);
    for (const GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, side, GL_CLAMP_TO_EDGE);
    // Has to happen before glClear wipes the frame.
    glCopyTexImage2D(GL_TEXTURE_2D, 0, GL_RGB, 0, 0, wide, high, 0);

    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_BLEND);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    constexpr GLfloat corners[] = {0, 0, 1, 0, 0, 1, 1, 1};
    // With a buffer bound, corners would be read as an offset into it.
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glEnableVertexAttribArray(0);
    glVertexAttribPointer(0, 2, GL_FLOAT, false, 0, corners);
    glUseProgram(mProgram);
    // GL counts from the bottom: at height 601, top 60 and picture height 480, the lower edge is
    // at 61.
    glViewport(int(place.x), height - int(place.y) - high, wide, high);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}
