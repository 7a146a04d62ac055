#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace Zorvan {

class SoundStream;

/// A whole sound in the memory of OpenAL.
struct SoundBuffer {
    explicit SoundBuffer(std::string file) : file(std::move(file)) {}
    ~SoundBuffer();
    SoundBuffer(const SoundBuffer&) = delete;

    std::string file;
    /// The id of the buffer in OpenAL. 0 until the file has been read, and always 0 if the file is broken.
    std::atomic<unsigned> number = 0;
    /// True when reading has ended, even if it has failed.
    std::atomic<bool> isRead = false;
};

/// Reads sound files on a thread of its own, so that the game never waits for them. Short sounds are read as a whole.
/// Music is read while it plays, up to two seconds ahead, so that it continues while a scene is loaded.
class SoundReader {
public:
    SoundReader();
    ~SoundReader();
    SoundReader(const SoundReader&) = delete;

    void Read(std::shared_ptr<SoundBuffer> buffer);
    /// Plays a file through a source of OpenAL. Call EndStream to stop it, and also after the file has ended. `from` is
    /// the position in the file at which playback begins, in seconds.
    void BeginStream(unsigned source, const std::string& file, double from, bool isLooping);
    void EndStream(unsigned source);

private:
    std::mutex mutex;
    std::condition_variable wake;
    std::deque<std::shared_ptr<SoundBuffer>> unread;
    std::vector<std::unique_ptr<SoundStream>> streams;
    bool isChanged = false;
    bool isEnding = false;
    std::thread thread;

    void Run();
    /// Reads the next piece for each stream that needs one. Returns false if no stream needed a piece.
    bool FeedStreams();
};

} // namespace Zorvan
