/*
 * Turns sound files into OpenAL buffers on one background thread. Read queues a whole file, and
 * BeginStream adds a stream that is fed in pieces. Run takes whole files first and otherwise
 * offers each stream one piece. The mutex guards both lists, the flags and the streams themselves,
 * and Run releases it only while it reads a whole file or sleeps. A SoundBuffer reports its result
 * through its two atomics instead.
 */
#include "engine/audio/SoundReader.h"

#include <algorithm>
#include <array>

#include <AL/al.h>

#include "engine/audio/SoundFile.h"
#include "engine/core/Log.h"

namespace Zorvan {

namespace {

void Fill(ALuint buffer, const SoundFile& sound, const std::vector<std::int16_t>& samples) {
    alBufferData(buffer, sound.GetChannels() == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                 static_cast<ALsizei>(samples.size() * sizeof samples[0]), sound.GetRate());
}

void ReadWhole(SoundBuffer& buffer) {
    try {
        SoundFile sound(buffer.file);
        ALuint number = 0;
        alGenBuffers(1, &number);
        Fill(number, sound, sound.Read(sound.GetLength()));
        buffer.number = number;
    } catch (const std::exception& error) {
        Log::Error(error.what());
    }
    // Set last, and also after a failure: whoever sees it true finds the final number, and no
    // voice waits forever for a broken file.
    buffer.isRead = true;
}

} // namespace

SoundBuffer::~SoundBuffer() {
    const ALuint used = number;
    if (used) alDeleteBuffers(1, &used);
}

/// Plays a file through a source of OpenAL. Feed keeps the queue of the source filled with the next pieces of the file.
class SoundStream {
public:
    SoundStream(ALuint source, std::string file, double from, bool isLooping)
        : source(source), file(std::move(file)), from(from), isLooping(isLooping) {
        alGenBuffers(static_cast<ALsizei>(buffers.size()), buffers.data());
        free.assign(buffers.begin(), buffers.end());
    }
    ~SoundStream() {
        // A buffer cannot be deleted while it is in a queue, so the source is stopped and emptied
        // first.
        alSourceStop(source);
        alSourcei(source, AL_BUFFER, 0); // removes all pieces from the queue
        alDeleteBuffers(static_cast<ALsizei>(buffers.size()), buffers.data());
    }
    SoundStream(const SoundStream&) = delete;

    ALuint GetSource() const { return source; }

    /// Adds the next piece to the queue. Returns false if the queue is full or the file has ended.
    bool Feed() {
        if (hasEnded) return false;
        ALint played = 0;
        alGetSourcei(source, AL_BUFFERS_PROCESSED, &played);
        for (; played > 0; --played) alSourceUnqueueBuffers(source, 1, &free.emplace_back());
        if (free.empty()) return false;
        const std::vector<std::int16_t> samples = ReadPiece();
        hasEnded = samples.empty();
        if (hasEnded) return false;
        Fill(free.back(), *sound, samples);
        alSourceQueueBuffers(source, 1, &free.back());
        free.pop_back();
        ALint state = 0;
        alGetSourcei(source, AL_SOURCE_STATE, &state);
        // Starts the source with the first piece, and again if the queue ran dry, because OpenAL
        // then stops the source.
        if (state != AL_PLAYING) alSourcePlay(source);
        return true;
    }

private:
    static constexpr double PieceLength = 0.25; ///< In seconds.

    ALuint source;
    std::string file;
    double from;
    bool isLooping;
    bool hasEnded = false;
    std::unique_ptr<SoundFile> sound;
    std::array<ALuint, 8> buffers{};
    std::vector<ALuint> free;

    std::vector<std::int16_t> ReadPiece() {
        try {
            if (!sound) {
                sound = std::make_unique<SoundFile>(file);
                sound->Seek(from);
            }
            std::vector<std::int16_t> samples = sound->Read(PieceLength);
            // A looping file goes on from its beginning, not from `from`. A file of 0.6 seconds
            // gives pieces of 0.25, 0.25 and 0.1, then an empty one that leads back to 0.
            if (!samples.empty() || !isLooping) return samples;
            sound->Seek(0);
            return sound->Read(PieceLength);
        } catch (const std::exception& error) {
            Log::Error(error.what());
            return {};
        }
    }
};

SoundReader::SoundReader() : thread([this] { Run(); }) {}

SoundReader::~SoundReader() {
    {
        const std::lock_guard lock(mutex);
        // Changed under the lock, so that Run cannot miss it between its test and its sleep.
        isEnding = isChanged = true;
    }
    wake.notify_one();
    thread.join();
}

void SoundReader::Read(std::shared_ptr<SoundBuffer> buffer) {
    const std::lock_guard lock(mutex);
    unread.push_back(std::move(buffer));
    isChanged = true;
    wake.notify_one();
}

void SoundReader::BeginStream(unsigned source, const std::string& file, double from, bool isLooping) {
    const std::lock_guard lock(mutex);
    streams.push_back(std::make_unique<SoundStream>(source, file, from, isLooping));
    isChanged = true;
    wake.notify_one();
}

void SoundReader::EndStream(unsigned source) {
    const std::lock_guard lock(mutex);
    std::erase_if(streams, [&](const auto& stream) { return stream->GetSource() == source; });
}

void SoundReader::Run() {
    std::unique_lock lock(mutex);
    while (!isEnding) {
        isChanged = false;
        if (!unread.empty()) {
            // This reference keeps the buffer alive while the lock is released, even if its other
            // owners let go.
            const std::shared_ptr<SoundBuffer> buffer = std::move(unread.front());
            unread.pop_front();
            lock.unlock();
            ReadWhole(*buffer);
            lock.lock();
        } else if (!FeedStreams()) {
            // No signal comes when OpenAL has played a piece, so the thread looks again after 100
            // milliseconds, which is less than the length of one piece.
            wake.wait_for(lock, std::chrono::milliseconds(100), [this] { return isChanged; });
        }
    }
}

bool SoundReader::FeedStreams() {
    bool isFed = false;
    for (const auto& stream : streams) isFed |= stream->Feed();
    return isFed;
}

} // namespace Zorvan
