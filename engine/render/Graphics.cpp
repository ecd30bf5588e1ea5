/*
 * Owns the OpenGL objects and turns a batch into a frame. The constructor compiles one program per
 * kind of triangles and leaves the vertex layout and both buffers bound, which Draw relies on.
 * SetPart fills texture pages; Draw uploads the batch and draws its runs in order, and ReadBack
 * fetches the result. Colours are premultiplied by alpha throughout, in the pages, the shaders and
 * the blending.
 */
#include "engine/render/Graphics.h"
#include <GLES3/gl3.h>
#include <cstddef>
#include <stdexcept>
#include "engine/device/IgnoreDriverLeaks.h"

namespace Engine {
namespace {
// Maps pixels to clip space: with a scale of 2 / 1920, x = 0 becomes -1, 960 becomes 0 and 1920
// becomes 1. Pixel y = 0 is the bottom edge. `shining` holds the weights for a dot product with
// the picture: for unlit vertices it yields plain alpha, for lit ones a measure of red and green.
constexpr const char* VERTEX = R"(#version 300 es
uniform vec2 scale;
layout(location = 0) in vec2 pixel;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec4 glow;
layout(location = 4) in vec2 extra;  // amount, isLit
out vec2 at;
out vec4 toned;
flat out vec4 added;
flat out vec4 shining;
flat out float amount;
void main() {
    at = uv;
    toned = tint;
    added = glow;
    shining = extra.y > 0.0 ? vec4(3.5, 3.5, 0, -0.55) : vec4(0, 0, 0, 1);
    amount = extra.x;
    gl_Position = vec4(pixel * scale - 1.0, 0, 1);
})";

// Use highp everywhere: with lower precision, a software rasteriser spends a quarter of its time on
// converting half floats.
constexpr const char* HEAD = R"(#version 300 es
precision highp float;
uniform sampler2D page;
in vec2 at;
in vec4 toned;
flat in vec4 added;
flat in float amount;
out vec4 color;
)";

// The added colour is weighted with the picture's alpha, so transparent parts stay transparent.
constexpr const char* PLAIN = R"(
void main() {
    vec4 picture = texture(page, at);
    color = picture * toned + picture.a * added;
})";

// Hit flash: brightens everything but the dark ink lines, and keeps some of the original colour.
constexpr const char* LIT_PARTS = R"(
flat in vec4 shining;  // how much of each part of the picture takes what is added
vec4 plain() {
    vec4 picture = texture(page, at);
    return picture * toned + clamp(dot(picture, shining), 0.0, picture.a) * added;
})";
// Compile puts LIT_PARTS, which defines plain(), in front of this. For an opaque lit pixel with
// red and green at 0.2, the dot product is 1.4 - 0.55 = 0.85, so it takes 85 % of the added
// colour; at 0.05 it is negative and the pixel takes none.
constexpr const char* LIT = R"(
void main() { color = plain(); })";

// Dissolving: the picture is divided into cells that disappear at random times; their edges glow before that.
constexpr const char* DISSOLVE = R"(
float chance(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }
float flakes(vec2 p) {
    vec2 cell = floor(p), part = smoothstep(0.0, 1.0, fract(p));
    return mix(mix(chance(cell), chance(cell + vec2(1, 0)), part.x),
               mix(chance(cell + vec2(0, 1)), chance(cell + vec2(1, 1)), part.x), part.y);
}
void main() {
    float left = smoothstep(0.15, 0.85, flakes(at * 2048.0 / 12.0)) - amount / 255.0 * 1.15 + 0.08;
    vec4 whole = plain();
    float rim = 1.0 - smoothstep(0.06, 0.12, left);
    color = mix(whole, vec4(1.0, 0.9, 0.6, 1.0) * whole.a, rim) * smoothstep(0.0, 0.03, left);
})";

// A software rasteriser executes both sides of a condition, but it can leave a loop early. So the samples are
// taken in a loop that runs only at the outline itself.
constexpr const char* OUTLINE = R"(
void main() {
    float most = textureLod(page, at, 0.0).a;
    vec2 way = vec2(amount / 16.0 / 2048.0, 0);
    int samples = most < 1.0 ? 8 : 0;
    for (int i = 0; i < samples; ++i) {
        most = max(most, textureLod(page, at + way, 0.0).a);
        way = 0.7071068 * vec2(way.x - way.y, way.x + way.y);  // turns it by 45 degrees
        if (most == 1.0) break;
    }
    color = toned * most;
})";

// Throws with the driver's message, cut to what fits into the log array.
unsigned CompileShader(unsigned kind, const std::string& source) {
    const unsigned shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    int done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (done) return shader;
    std::array<char, 1000> log{};
    glGetShaderInfoLog(shader, log.size(), nullptr, log.data());
    throw std::runtime_error(std::string("cannot compile a shader: ") + log.data());
}

// Needs the vertex array and the vertex buffer to be bound, because glVertexAttribPointer records
// the buffer bound at that moment. The field numbers match the locations in VERTEX.
void DescribeVertex() {
    const auto field = [](unsigned index, int size, unsigned type, bool unit, std::size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, size, type, unit, sizeof(Vertex), reinterpret_cast<const void*>(offset));
    };
    field(0, 2, GL_FLOAT, false, offsetof(Vertex, pixel));
    field(1, 2, GL_FLOAT, false, offsetof(Vertex, uv));
    // Normalised: a byte of 255 arrives in the shader as 1.0.
    field(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, tint));
    field(3, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, glow));
    // Reads two bytes, amount and the one after it, without normalising them. DISSOLVE divides the
    // amount by 255, OUTLINE by 16 to get page pixels: 80 means an outline of 5 pixels.
    field(4, 2, GL_UNSIGNED_BYTE, false, offsetof(Vertex, amount));
}
}  // namespace

Graphics::Program Graphics::Compile(const char* fragment) {
    Program program{glCreateProgram()};
    // Compares addresses, not text, so callers must pass the constants themselves.
    const std::string parts = fragment == LIT || fragment == DISSOLVE ? LIT_PARTS : "";
    const unsigned shaders[] = {CompileShader(GL_VERTEX_SHADER, VERTEX),
                                CompileShader(GL_FRAGMENT_SHADER, HEAD + parts + fragment)};
    for (const unsigned shader : shaders) {
        glAttachShader(program.name, shader);
        // This only marks the shader; it lives on until the program it is attached to is deleted.
        glDeleteShader(shader);
    }
    glLinkProgram(program.name);
    int done = 0;
    glGetProgramiv(program.name, GL_LINK_STATUS, &done);
    if (!done) throw std::runtime_error("cannot link the shaders");
    program.scale = glGetUniformLocation(program.name, "scale");
    return program;
}

// The programs must stand in the order of Batch::Kind, since Draw uses the kind as index. An
// OpenGL context must be current.
Graphics::Graphics() : _programs{Compile(PLAIN), Compile(LIT), Compile(DISSOLVE), Compile(OUTLINE)} {
    [[maybe_unused]] const IgnoreDriverLeaks memory;
    glGenVertexArrays(1, &_layout);
    glBindVertexArray(_layout);
    glGenBuffers(1, &_vertices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    DescribeVertex();
    glGenBuffers(1, &_indices);
    // The index buffer's binding is stored in the vertex array, so _layout has to be bound first.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    // The source factor is one because colours are already multiplied by alpha. Half-transparent
    // white is (0.5, 0.5, 0.5, 0.5) and gives 0.5 on black; multiplying again would darken it to
    // 0.25.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

Graphics::~Graphics() {
    // Each call removes one fence, so this waits for both queued frames before their resources go.
    for (std::size_t i = 0; i < _finished.size(); ++i) WaitForOldestFrame();
    for (const Program& program : _programs) glDeleteProgram(program.name);
    glDeleteTextures(static_cast<int>(_pages.size()), _pages.data());
    glDeleteVertexArrays(1, &_layout);
    glDeleteBuffers(1, &_vertices);
    glDeleteBuffers(1, &_indices);
}

void Graphics::SetPart(int page, int x, int y, int width, int height, const std::uint32_t* pixels) {
    [[maybe_unused]] const IgnoreDriverLeaks memory;
    // Throws for a page outside the array. The texture is created on first use, and from then on
    // Draw no longer skips the page.
    unsigned& texture = _pages.at(static_cast<std::size_t>(page));
    const bool isNew = !texture;
    if (isNew) glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    if (isNew) {
        // A single level without mipmaps. The content is undefined until an upload covers it.
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, PAGE_SIZE, PAGE_SIZE);
        for (const unsigned filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
            glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
        for (const unsigned axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
            glTexParameteri(GL_TEXTURE_2D, axis, GL_CLAMP_TO_EDGE);
    }
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

// Lets the driver queue at most two frames. A software rasteriser would queue any number of them, and input
// would become visible only seconds later.
void Graphics::WaitForOldestFrame() {
    // After a second the frame goes on even if the old one is not finished, so a stuck driver
    // cannot block the game for good.
    constexpr std::uint64_t LONGEST = 1'000'000'000;  // nanoseconds
    const auto oldest = static_cast<GLsync>(_finished[0]);
    // Shifts before the null check, so that the second slot is free for Draw's new fence even in
    // the first two frames, when there is nothing to wait for.
    _finished = {_finished[1], nullptr};
    if (!oldest) return;
    // Flushing makes sure that the fence reaches the driver; otherwise the wait could run to its
    // limit.
    glClientWaitSync(oldest, GL_SYNC_FLUSH_COMMANDS_BIT, LONGEST);
    glDeleteSync(oldest);
}

void Graphics::Draw(const Batch& batch, Vector2 pixels, Color background, Vector2 size) {
    [[maybe_unused]] const IgnoreDriverLeaks memory;
    WaitForOldestFrame();
    glViewport(0, 0, static_cast<int>(size.x), static_cast<int>(size.y));
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    const auto& vertices = batch.Vertices();
    const auto& indices = batch.Indices();
    // Giving the buffers new storage each frame lets the driver keep the old data for frames still
    // in its queue, instead of waiting for them.
    glBufferData(GL_ARRAY_BUFFER, static_cast<long>(vertices.size() * sizeof(Vertex)), vertices.data(),
                 GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<long>(indices.size() * sizeof(indices[0])),
                 indices.data(), GL_STREAM_DRAW);
    // The order of the runs matters: there is no depth test, so later triangles cover earlier
    // ones.
    for (const Batch::Run& run : batch.Runs()) {
        if (!_pages[run.page]) continue;
        glBindTexture(GL_TEXTURE_2D, _pages[run.page]);
        const Program& program = _programs[run.kind];
        glUseProgram(program.name);
        // A uniform belongs to the program in use, so this must come after glUseProgram.
        glUniform2f(program.scale, 2 / pixels.x, 2 / pixels.y);
        // glDrawElements expects bytes: a run that starts at index 6 begins at byte 24.
        const std::size_t offset = static_cast<std::size_t>(run.first) * sizeof(indices[0]);
        glDrawElements(GL_TRIANGLES, run.count, GL_UNSIGNED_INT, reinterpret_cast<const void*>(offset));
    }
    _finished[1] = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
}

std::vector<std::uint32_t> Graphics::ReadBack(int width, int height) {
    std::vector<std::uint32_t> rows(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
    // OpenGL delivers the lowest row first, so rows are swapped around the middle. With a height
    // of 5, row 0 changes places with 4 and 1 with 3, while row 2 stays.
    for (int y = 0; y < height / 2; ++y)
        std::swap_ranges(rows.begin() + static_cast<long>(y) * width,
                         rows.begin() + static_cast<long>(y + 1) * width,
                         rows.begin() + static_cast<long>(height - 1 - y) * width);
    return rows;
}
}  // namespace Engine
