/*
 * Decodes PNG and JPEG data to 32-bit RGBA pixels and resizes such bitmaps. The first bytes choose
 * the decoder, which checks the size in the header against a limit before it allocates pixels.
 * Resizing computes weights for each column and row of the result, then blends along the rows and
 * along the columns. Failures are reported by an empty bitmap, so callers have to check for one.
 */
#include "engine/render/PictureTools.h"
#include <png.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <csetjmp>
#include <cstdio>
// after cstdio, which they need
#include <jerror.h>
#include <jpeglib.h>

namespace Engine {
namespace {
// All pixels start as 0, which is transparent black. The product is formed in size_t, so that it
// cannot overflow an int.
Bitmap Empty(unsigned width, unsigned height) {
    Bitmap bitmap{static_cast<int>(width), static_cast<int>(height), {}};
    bitmap.pixels.resize(static_cast<std::size_t>(width) * height);
    return bitmap;
}

bool IsTooLarge(unsigned width, unsigned height, std::size_t mostPixels) {
    return static_cast<std::size_t>(width) * height > mostPixels;
}

Bitmap DecodePng(std::string_view bytes, std::size_t mostPixels) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) return {};
    if (IsTooLarge(png.width, png.height, mostPixels)) {
        // After a successful begin, libpng holds memory until the image is finished or freed.
        // Leaving early therefore needs this call, while png_image_finish_read releases the memory
        // itself.
        png_image_free(&png);
        return {};
    }
    png.format = PNG_FORMAT_RGBA;
    Bitmap bitmap = Empty(png.width, png.height);
    // A row stride of 0 means rows without gaps, as the bitmap stores them.
    if (!png_image_finish_read(&png, nullptr, bitmap.pixels.data(), 0, nullptr)) return {};
    return bitmap;
}

// libjpeg reports errors by longjmp, so no object with a destructor may be created after setjmp.
struct JpegReader {
    // Zeroed at first, so that the destructor can destroy it even if jpeg_create_decompress was
    // not reached or failed.
    jpeg_decompress_struct file{};
    jpeg_error_mgr errors{};
    std::jmp_buf leave{};

    JpegReader() {
        // The error handler has to be in place before any other libjpeg call, since creating the
        // decompressor can already fail. Creation keeps both `err` and `client_data`.
        file.err = jpeg_std_error(&errors);
        file.client_data = this;
        errors.error_exit = Leave;
        // Treat these warnings as errors: libjpeg would fill missing weights with grey.
        errors.emit_message = [](j_common_ptr any, int) {
            const int code = any->err->msg_code;
            if (code == JWRN_HIT_MARKER || code == JWRN_HUFF_BAD_CODE) Leave(any);
        };
    }
    ~JpegReader() { jpeg_destroy_decompress(&file); }

    static void Leave(j_common_ptr any) {
        std::longjmp(static_cast<JpegReader*>(any->client_data)->leave, 1);
    }

    bool Begin(std::string_view bytes, std::size_t mostPixels) {
        // A jump may only go to a function that is still running, so both Begin and ReadInto set
        // their own target before calling libjpeg.
        if (setjmp(leave)) return false;
        jpeg_create_decompress(&file);
        jpeg_mem_src(&file, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
        jpeg_read_header(&file, true);
        // libjpeg does not convert CMYK to RGB, so the inks are read as they are and converted
        // later. Either way a pixel has four bytes and fits into one element of the bitmap.
        file.out_color_space = IsCmyk() ? JCS_CMYK : JCS_EXT_RGBA;
        return !IsTooLarge(file.image_width, file.image_height, mostPixels);
    }
    bool IsCmyk() const { return file.jpeg_color_space == JCS_CMYK || file.jpeg_color_space == JCS_YCCK; }
    // The bitmap must already have the size from the header. It belongs to the caller, so a jump
    // out of libjpeg does not skip its destructor.
    bool ReadInto(Bitmap& bitmap) {
        if (setjmp(leave)) return false;
        jpeg_start_decompress(&file);
        while (file.output_scanline < file.output_height) {
            auto* row = reinterpret_cast<JSAMPROW>(
                bitmap.pixels.data() + static_cast<std::size_t>(file.output_scanline) * file.output_width);
            jpeg_read_scanlines(&file, &row, 1);
        }
        return jpeg_finish_decompress(&file);
    }
};

// Converts CMYK, one byte for each ink, to RGB. Most programs store inverted values and set an Adobe marker.
std::uint32_t RgbOfCmyk(std::uint32_t inks, bool isInverted) {
    // Turns inks into amounts of light, where 255 means no ink. A channel of 200 with black at 128
    // gives 200 * 128 / 255 = 100.
    const std::uint32_t light = isInverted ? inks : ~inks, black = light >> 24;
    std::uint32_t pixel = 0xFF000000;
    for (int shift = 0; shift < 24; shift += 8) pixel |= (light >> shift & 255) * black / 255 << shift;
    return pixel;
}

Bitmap DecodeJpeg(std::string_view bytes, std::size_t mostPixels) {
    JpegReader reader;
    if (!reader.Begin(bytes, mostPixels)) return {};
    Bitmap bitmap = Empty(reader.file.image_width, reader.file.image_height);
    if (!reader.ReadInto(bitmap)) return {};
    if (reader.IsCmyk())
        for (std::uint32_t& pixel : bitmap.pixels) pixel = RgbOfCmyk(pixel, reader.file.saw_Adobe_marker);
    return bitmap;
}

// The source pixels of a line that contribute to one pixel of the result, with their weights.
struct Blend {
    int first = 0;
    std::vector<float> weights;

    // Weights decrease with the distance from the centre.
    Blend(float center, float reach, int pixels) {
        // Halving 8 pixels to 4, the second result has centre 2.5 and reach 2. It uses pixels 1 to
        // 4 with weights 0.25, 0.75, 0.75 and 0.25, which become 0.125, 0.375, 0.375 and 0.125.
        first = std::max(0, static_cast<int>(std::ceil(center - reach)));
        const int last = std::min(pixels - 1, static_cast<int>(std::floor(center + reach)));
        float sum = 0;
        for (int i = first; i <= last; ++i)
            sum += weights.emplace_back(1 - std::abs(static_cast<float>(i) - center) / reach);
        // At the borders some pixels are missing. Dividing by the actual sum keeps the picture
        // from getting darker or more transparent there.
        for (float& weight : weights) weight /= sum;
    }
};
using Line = std::vector<Blend>;  // one for each pixel of the result

// A colour with premultiplied alpha, so that invisible pixels do not affect the colour of an edge.
using Light = std::array<float, 4>;
// Colours are scaled by an alpha of 0 to 255, so they reach 65025 until PixelOf divides by alpha
// again.
Light LightOf(std::uint32_t pixel) {
    const auto alpha = static_cast<float>(pixel >> 24);
    return {static_cast<float>(pixel & 255) * alpha, static_cast<float>(pixel >> 8 & 255) * alpha,
            static_cast<float>(pixel >> 16 & 255) * alpha, alpha};
}
std::uint32_t PixelOf(const Light& light) {
    // Without any alpha there is no colour to recover, and the division below would fail. An
    // opaque red pixel blended equally with an invisible one stays at red 255, with alpha 128.
    if (light[3] <= 0) return 0;
    const auto byte = [](float channel) {
        return static_cast<std::uint32_t>(std::clamp(channel + 0.5f, 0.0f, 255.0f));
    };
    return byte(light[0] / light[3]) | byte(light[1] / light[3]) << 8 | byte(light[2] / light[3]) << 16 |
           byte(light[3]) << 24;
}
void Add(Light& sum, const Light& light, float weight) {
    for (std::size_t i = 0; i < sum.size(); ++i) sum[i] += light[i] * weight;
}

// Separable filter: first along the rows, then along the columns.
Bitmap Blended(const Bitmap& bitmap, const Line& columns, const Line& rows) {
    const std::size_t width = columns.size(), before = static_cast<std::size_t>(bitmap.width);
    // Holds the new width but still the old height. Values stay floats, so rounding happens only
    // once, at the end.
    std::vector<Light> narrowed(width * static_cast<std::size_t>(bitmap.height));
    for (std::size_t y = 0; y < static_cast<std::size_t>(bitmap.height); ++y)
        for (std::size_t x = 0; x < width; ++x) {
            const std::uint32_t* from =
                &bitmap.pixels[y * before + static_cast<std::size_t>(columns[x].first)];
            for (const float weight : columns[x].weights)
                Add(narrowed[y * width + x], LightOf(*from++), weight);
        }
    Bitmap result = Empty(static_cast<unsigned>(width), static_cast<unsigned>(rows.size()));
    for (std::size_t y = 0; y < rows.size(); ++y)
        for (std::size_t x = 0; x < width; ++x) {
            Light sum{};
            // Starts at the first contributing row and moves down one row with each weight.
            std::size_t from = static_cast<std::size_t>(rows[y].first) * width + x;
            for (const float weight : rows[y].weights) Add(sum, narrowed[from], weight), from += width;
            result.pixels[y * width + x] = PixelOf(sum);
        }
    return result;
}

// Compares the centres of pixels, hence the halves. From 2 to 4 pixels, the second result lies at
// 1.5 * 0.5 - 0.5 = 0.25 and takes 0.75 of pixel 0 and 0.25 of pixel 1. The reach grows with the
// reduction so that no source pixel is skipped, and is at least 1 so that enlarging interpolates
// between neighbours.
Line Stretch(int from, int to) {
    const float step = static_cast<float>(from) / static_cast<float>(to);
    Line line;
    for (int i = 0; i < to; ++i)
        line.emplace_back((static_cast<float>(i) + 0.5f) * step - 0.5f, std::max(step, 1.0f), from);
    return line;
}
}  // namespace

Bitmap DecodePicture(std::string_view bytes, std::size_t mostPixels) {
    // JPEG data begins with these two bytes. Anything else goes to libpng, which rejects what is
    // not a PNG.
    return bytes.starts_with("\xFF\xD8") ? DecodeJpeg(bytes, mostPixels) : DecodePng(bytes, mostPixels);
}

Bitmap Scaled(const Bitmap& bitmap, int width, int height) {
    // Sizes of 0 or less would lead to a division by zero in Stretch. An empty bitmap from a
    // failed decoding passes through as empty.
    if (bitmap.pixels.empty() || width <= 0 || height <= 0) return {};
    return Blended(bitmap, Stretch(bitmap.width, width), Stretch(bitmap.height, height));
}
}  // namespace Engine
