#include "extras/widgets/video/VideoFile.h"
#include <cmath>
extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

namespace VelmorGames::Widgets {
namespace {
constexpr int MAX_SIZE = 1920;       // largest width and height, in pixels, that can be decoded in real time
constexpr std::size_t PADDING = 16;  // padding in pixels: the scaler may write beyond the end
constexpr long SEEK_DISTANCE = 30;   // frames up to which decoding is faster than seeking
}  // namespace

struct VideoFile::Decoder {
    AVFormatContext* file = nullptr;
    AVCodecContext* codec = nullptr;
    SwsContext* scaler = nullptr;
    AVPacket* packet = av_packet_alloc();
    AVFrame *frame = av_frame_alloc(), *next = av_frame_alloc();
    AVStream* stream = nullptr;
    int width = 0, height = 0;

    ~Decoder() {
        av_frame_free(&frame);
        av_frame_free(&next);
        av_packet_free(&packet);
        sws_freeContext(scaler);
        avcodec_free_context(&codec);
        avformat_close_input(&file);
    }
    bool Open(const std::string& path) {
        AVDictionary* options = nullptr;
        av_dict_set(&options, "protocol_whitelist", "file", 0);
        av_dict_set(&options, "format_whitelist", "mov,mp4,m4a,3gp,3g2,mj2,matroska,webm", 0);
        const int opened = avformat_open_input(&file, ("file:" + path).c_str(), nullptr, &options);
        av_dict_free(&options);
        if (opened < 0 || avformat_find_stream_info(file, nullptr) < 0) return false;
        const AVCodec* kind = nullptr;
        const int best = av_find_best_stream(file, AVMEDIA_TYPE_VIDEO, -1, -1, &kind, 0);
        if (best < 0 || !kind) return false;
        stream = file->streams[best];
        const AVCodecParameters& described = *stream->codecpar;
        if (described.width <= 0 || described.width > MAX_SIZE || described.height <= 0 ||
            described.height > MAX_SIZE)
            return false;
        codec = avcodec_alloc_context3(kind);
        codec->max_pixels = MAX_SIZE * MAX_SIZE;  // the size may change within the file
        return avcodec_parameters_to_context(codec, &described) >= 0 &&
               avcodec_open2(codec, kind, nullptr) >= 0;
    }
    // Decodes the next frame into `frame`. At the end of the file, the last one stays there.
    bool Next() {
        for (;;) {
            const int got = avcodec_receive_frame(codec, next);
            if (got == 0) {
                std::swap(frame, next);
                return true;
            }
            if (got != AVERROR(EAGAIN)) return false;
            const int read = av_read_frame(file, packet);
            if (read >= 0 && packet->stream_index != stream->index) {
                av_packet_unref(packet);
                continue;
            }
            // At the end of the file, a null packet flushes the decoder. Packets that it rejects are skipped.
            const int sent = avcodec_send_packet(codec, read >= 0 ? packet : nullptr);
            av_packet_unref(packet);
            if (read < 0 && sent < 0) return false;
        }
    }
    // Seeks to the last key frame at or before that time.
    void Seek(double seconds) const {
        const auto time = static_cast<std::int64_t>(seconds / av_q2d(stream->time_base));
        if (av_seek_frame(file, stream->index, time, AVSEEK_FLAG_BACKWARD) < 0)
            av_seek_frame(file, stream->index, 0, AVSEEK_FLAG_BACKWARD);
        avcodec_flush_buffers(codec);
    }
    // In seconds. Recorded live streams do not store their length, so the packets are read once to find it.
    double Length() {
        const double unit = av_q2d(stream->time_base);
        if (stream->duration > 0) return static_cast<double>(stream->duration) * unit;
        if (file->duration > 0) return static_cast<double>(file->duration) / AV_TIME_BASE;
        std::int64_t end = 0;
        for (; av_read_frame(file, packet) >= 0; av_packet_unref(packet))
            if (packet->stream_index == stream->index) end = std::max(end, packet->pts + packet->duration);
        Seek(0);
        return static_cast<double>(end) * unit;
    }
    // The frame size may change within the file, so the scaler is checked each time.
    bool Scale(Engine::Bitmap& into) {
        scaler = sws_getCachedContext(scaler, frame->width, frame->height,
                                      static_cast<AVPixelFormat>(frame->format), width, height,
                                      AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
        if (!scaler) return false;
        into.width = width;
        into.height = height;
        const std::size_t size = static_cast<std::size_t>(width) * static_cast<std::size_t>(height);
        into.pixels.reserve(size + PADDING);
        into.pixels.resize(size);
        std::uint8_t* const rows[] = {reinterpret_cast<std::uint8_t*>(into.pixels.data())};
        const int lengths[] = {width * 4};
        return sws_scale(scaler, frame->data, frame->linesize, 0, frame->height, rows, lengths) > 0;
    }
};

std::unique_ptr<VideoFile> VideoFile::Open(const std::string& file, int width, int height) {
    av_log_set_level(AV_LOG_QUIET);  // the caller reports errors
    auto decoder = std::make_unique<Decoder>();
    decoder->width = width;
    decoder->height = height;
    if (!decoder->Open(file)) return nullptr;
    std::unique_ptr<VideoFile> video(new VideoFile(std::move(decoder)));
    return video->_frameCount > 0 && video->Read(0) ? std::move(video) : nullptr;
}

VideoFile::~VideoFile() = default;

VideoFile::VideoFile(std::unique_ptr<Decoder> decoder) : _decoder(std::move(decoder)) {
    _frameRate = av_q2d(av_guess_frame_rate(_decoder->file, _decoder->stream, nullptr));
    if (_frameRate > 0) _frameCount = std::lround(_decoder->Length() * _frameRate);
}

const Engine::Bitmap* VideoFile::Read(long frame) {
    if (frame < _pictureFrame || (frame > _pictureFrame + SEEK_DISTANCE && !_isAtEnd)) {
        _decoder->Seek(static_cast<double>(std::min(frame, _frameCount - 1)) / _frameRate);
        _pictureFrame = -1;
    }
    _isAtEnd = false;
    while (_pictureFrame < frame && !_isAtEnd) _isAtEnd = !ReadNext();
    // Some files contain fewer frames than they state; then the last one stays.
    return _pictureFrame >= 0 && _decoder->Scale(_picture) ? &_picture : nullptr;
}

bool VideoFile::ReadNext() {
    if (!_decoder->Next()) return false;
    ++_decodedCount;
    const std::int64_t time = _decoder->frame->best_effort_timestamp;
    const double seconds = static_cast<double>(time) * av_q2d(_decoder->stream->time_base);
    _pictureFrame = time == AV_NOPTS_VALUE ? _pictureFrame + 1
                                           : std::max(_pictureFrame + 1, std::lround(seconds * _frameRate));
    return true;
}
}  // namespace VelmorGames::Widgets
