/*
 * Puts a fixed set of textured squares into one vertex buffer and draws them all with a single
 * call per frame, without any game logic. The constructor creates the window and its OpenGL
 * context, then uploads the corners and the picture and selects the program. Draw relies on that
 * state staying bound, so other OpenGL calls in between must restore it.
 */
#include "BareLoop.h"
#include <GLES3/gl3.h>
#include <random>
#include <vector>
#include "Fight.h"

namespace Crowd {
namespace {
constexpr int WIDTH = 720, HEIGHT = 1280, DISC = 64;  // pixels

// The first two numbers of a corner are its final screen position, from -1 to 1, and the last two
// its place in the picture. No matrix is needed.
const char* const VERTEX = R"(#version 300 es
layout(location = 0) in vec4 corner;
out vec2 at;
void main() { at = corner.zw; gl_Position = vec4(corner.xy, 0, 1); })";
const char* const FRAGMENT = R"(#version 300 es
precision highp float;
uniform lowp sampler2D picture;
in vec2 at;
out lowp vec4 color;
void main() { color = texture(picture, at); })";

void UseProgram() {
    const unsigned program = glCreateProgram();
    for (const auto& [kind, text] :
         {std::pair(GL_VERTEX_SHADER, VERTEX), std::pair(GL_FRAGMENT_SHADER, FRAGMENT)}) {
        const unsigned shader = glCreateShader(static_cast<unsigned>(kind));
        glShaderSource(shader, 1, &text, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
    }
    glLinkProgram(program);
    glUseProgram(program);
}

void MakePicture() {
    std::vector<unsigned> pixels;
    for (int i = 0; i < DISC * DISC; ++i)
        pixels.push_back(std::hypot(i % DISC - 31.5f, static_cast<float>(i / DISC) - 31.5f) < 32 ? ~0u : 0u);
    unsigned picture = 0;
    glGenTextures(1, &picture);
    glBindTexture(GL_TEXTURE_2D, picture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, DISC, DISC);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, DISC, DISC, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // The default filter would use mipmaps, but the texture has a single level.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
}
}  // namespace

BareLoop::BareLoop() : _window(Engine::GlWindow::OffScreen({WIDTH, HEIGHT})) {
    // The fixed seed gives the same layout in each run.
    std::mt19937 chance(1);
    std::uniform_real_distribution<float> anywhere(0, 1);
    std::vector<float> corners;
    // 300 + 80 + 14 = 394 discs, each of two triangles, make 2364 corners.
    for (int i = 0; i < DROPS + MONSTERS + 2 * WEAPONS; ++i) {
        const float x = anywhere(chance) * (WIDTH - DISC), y = anywhere(chance) * (HEIGHT - DISC);
        for (const auto& [u, v] : {std::pair(0, 0), {1, 0}, {1, 1}, {0, 0}, {1, 1}, {0, 1}}) {
            const auto right = static_cast<float>(u), up = static_cast<float>(v);
            // Converts pixels to the range from -1 to 1: x = 0 gives -1, and the right edge of a
            // disc at x = 656 gives 720 * 2 / 720 - 1 = 1.
            const float corner[] = {(x + right * DISC) * 2 / WIDTH - 1, (y + up * DISC) * 2 / HEIGHT - 1,
                                    right, up};
            corners.insert(corners.end(), std::begin(corner), std::end(corner));
            ++_corners;
        }
    }
    unsigned buffer = 0;
    glGenBuffers(1, &buffer);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<long>(corners.size() * sizeof(float)), corners.data(),
                 GL_STATIC_DRAW);
    glEnableVertexAttribArray(0);
    glVertexAttribPointer(0, 4, GL_FLOAT, false, 0, nullptr);
    MakePicture();
    UseProgram();
    glEnable(GL_BLEND);
    // Expects colours already multiplied by alpha, which holds for the picture's white and clear
    // pixels.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void BareLoop::Draw() {
    glClear(GL_COLOR_BUFFER_BIT);
    glDrawArrays(GL_TRIANGLES, 0, _corners);
    _window->Present();
}
}  // namespace Crowd
