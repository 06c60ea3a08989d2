#include "engine/sound_file.h"

#include <vorbis/vorbisfile.h>

#include "engine/folders.h"

struct SoundFile::Impl {
    std::string packed;
    size_t place = 0;
    OggVorbis_File file{};

    ~Impl() { ov_clear(&file); }

    // File functions for the decoder, which read from `packed`.
    static size_t Read(void* to, size_t size, size_t count, void* data) {
        Impl& impl = *static_cast<Impl*>(data);
        size_t bytes = std::min(size * count, impl.packed.size() - impl.place);
        std::memcpy(to, impl.packed.data() + impl.place, bytes);
        impl.place += bytes;
        return size > 0 ? bytes / size : 0;
    }
    static int Seek(void* data, ogg_int64_t offset, int from) {
        Impl& impl = *static_cast<Impl*>(data);
        size_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? impl.place : impl.packed.size();
        auto place = static_cast<ogg_int64_t>(start) + offset;
        if (place < 0 || place > static_cast<ogg_int64_t>(impl.packed.size())) return -1;
        impl.place = static_cast<size_t>(place);
        return 0;
    }
    static long Tell(void* data) { return static_cast<long>(static_cast<Impl*>(data)->place); }
};

SoundFile::SoundFile(const std::string& path) : _impl(std::make_unique<Impl>()) {
    _impl->packed = ReadFile(path);
    ov_callbacks callbacks{Impl::Read, Impl::Seek, nullptr, Impl::Tell};
    bool isOpen = ov_open_callbacks(_impl.get(), &_impl->file, nullptr, 0, callbacks) == 0;
    const vorbis_info* info = isOpen ? ov_info(&_impl->file, -1) : nullptr;
    if (!info || info->channels != 2 || info->rate != FREQUENCY)
        throw std::runtime_error(path + " cannot be played");
}

SoundFile::~SoundFile() = default;

size_t SoundFile::Read(std::span<float> samples) {
    size_t done = 0;
    while (done < samples.size()) {
        float** channels = nullptr;
        int section = 0;
        long count =
            ov_read_float(&_impl->file, &channels, static_cast<int>((samples.size() - done) / 2), &section);
        if (count == OV_HOLE) continue;  // skips a damaged part
        if (count <= 0) break;
        for (long at = 0; at < count; ++at) {
            samples[done++] = channels[0][at];
            samples[done++] = channels[1][at];
        }
    }
    return done;
}

std::vector<float> SoundFile::ReadAll() {
    std::vector<float> samples(static_cast<size_t>(std::max<ogg_int64_t>(ov_pcm_total(&_impl->file, -1), 0)) *
                               2);
    Rewind();
    samples.resize(Read(samples));
    return samples;
}

void SoundFile::Rewind() { ov_pcm_seek(&_impl->file, 0); }
