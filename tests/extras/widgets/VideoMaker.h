// Writes a small video file for tests. Each frame is plain grey, and brighter than the previous one.
#pragma once
#include <filesystem>
extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

// Encodes MPEG-4 pictures of 64 x 80 into an mp4 or Matroska file. The constructor opens encoder
// and container and writes the header, Add fills and encodes one picture, and Write moves finished
// packets into the file.
class VideoMaker {
public:
    // Streamed videos do not store their length.
    static void Make(const std::filesystem::path& file, int pictures, int rate, bool isStreamed = false) {
        std::filesystem::create_directories(file.parent_path());
        VideoMaker maker(file, rate, isStreamed);
        // Multiplies before dividing, so the level climbs from 40 to just under 200. With 800
        // pictures the step is 0.2, and five neighbours share a level.
        for (int i = 0; i < pictures; ++i) maker.Add(i, 40 + i * 160 / pictures);
        // A null frame tells the encoder that no more pictures come, so it releases the packets it
        // still holds. They must be in the file before the trailer.
        maker.Write(nullptr);
        av_write_trailer(maker._out);
    }

private:
    VideoMaker(const std::filesystem::path& file, int rate, bool isStreamed) {
        const AVCodec* codec = avcodec_find_encoder(AV_CODEC_ID_MPEG4);
        avformat_alloc_output_context2(&_out, nullptr, isStreamed ? "matroska" : "mp4", file.c_str());
        _stream = avformat_new_stream(_out, codec);
        _encoder = avcodec_alloc_context3(codec);
        _encoder->width = 64;
        _encoder->height = 80;
        _encoder->pix_fmt = AV_PIX_FMT_YUV420P;
        // Times count pictures: at a rate of 20, time 10 is half a second.
        _encoder->time_base = {1, rate};
        _encoder->framerate = {rate, 1};
        // Puts the codec's setup data in the header of the container. The flag has to be set
        // before the encoder is opened.
        _encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        avcodec_open2(_encoder, codec, nullptr);
        // Copied after opening, because opening the encoder fills in its setup data.
        avcodec_parameters_from_context(_stream->codecpar, _encoder);
        _stream->time_base = _encoder->time_base;
        _stream->avg_frame_rate = _encoder->framerate;
        avio_open(&_out->pb, file.c_str(), AVIO_FLAG_WRITE);
        AVDictionary* options = nullptr;
        if (isStreamed) av_dict_set(&options, "live", "1", 0);
        const int begun = avformat_write_header(_out, &options);
        // Writing the header leaves the options it did not use in the dictionary, so it is freed
        // whether or not that succeeded.
        av_dict_free(&options);
        if (begun < 0) throw std::runtime_error("no video can be written");
    }
    ~VideoMaker() {
        // The file handle is stored in _out, so it is closed before the context is freed.
        avio_closep(&_out->pb);
        avcodec_free_context(&_encoder);
        avformat_free_context(_out);
    }
    void Add(int time, int brightness) {
        AVFrame* frame = av_frame_alloc();
        frame->format = _encoder->pix_fmt;
        frame->width = _encoder->width;
        frame->height = _encoder->height;
        frame->pts = time;
        av_frame_get_buffer(frame, 0);
        for (int plane = 0; plane < 3; ++plane) {
            // In this pixel format the two colour planes have half as many rows, 40 instead of 80.
            // Their value 128 means no colour.
            const int rows = plane ? frame->height / 2 : frame->height;
            std::fill_n(frame->data[plane], frame->linesize[plane] * rows,
                        static_cast<std::uint8_t>(plane ? 128 : brightness));
        }
        Write(frame);
        av_frame_free(&frame);
    }
    void Write(const AVFrame* frame) {
        avcodec_send_frame(_encoder, frame);
        AVPacket* packet = av_packet_alloc();
        // One picture may yield no packet yet, and the final flush may yield several.
        while (avcodec_receive_packet(_encoder, packet) == 0) {
            packet->duration = 1;
            // Writing the header may have changed the time base of the stream, so times are
            // converted from the encoder's units, including the duration of 1 set above.
            av_packet_rescale_ts(packet, _encoder->time_base, _stream->time_base);
            packet->stream_index = _stream->index;
            av_interleaved_write_frame(_out, packet);
        }
        av_packet_free(&packet);
    }

    AVFormatContext* _out = nullptr;
    // Belongs to _out and is freed with it.
    AVStream* _stream = nullptr;
    AVCodecContext* _encoder = nullptr;
};
