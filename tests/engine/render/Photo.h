// Creates JPEG files of one colour for tests, with one scan or progressive. Four values are inverted CMYK.
#pragma once
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <string>
#include <vector>
// jpeglib.h uses types from cstdio without including it.
#include <jpeglib.h>

inline std::string Photo(int width, int height, std::vector<std::uint8_t> color, bool isProgressive = false) {
    jpeg_compress_struct file{};
    jpeg_error_mgr errors{};
    file.err = jpeg_std_error(&errors);
    jpeg_create_compress(&file);
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    jpeg_mem_dest(&file, &bytes, &size);
    file.image_width = static_cast<unsigned>(width);
    file.image_height = static_cast<unsigned>(height);
    file.input_components = static_cast<int>(color.size());
    file.in_color_space = color.size() == 4 ? JCS_CMYK : JCS_RGB;
    jpeg_set_defaults(&file);
    if (isProgressive) jpeg_simple_progression(&file);
    jpeg_start_compress(&file, true);
    std::vector<std::uint8_t> line;
    for (int x = 0; x < width; ++x) line.insert(line.end(), color.begin(), color.end());
    for (auto* row = line.data(); file.next_scanline < file.image_height;)
        jpeg_write_scanlines(&file, &row, 1);
    jpeg_finish_compress(&file);
    const std::string result(reinterpret_cast<const char*>(bytes), size);
    jpeg_destroy_compress(&file);
    std::free(bytes);
    return result;
}
