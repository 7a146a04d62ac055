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

/// A whole sound in the memory of the speakers.
struct SoundBuffer {
    explicit SoundBuffer(std::string file) : file(std::move(file)) {}
    ~SoundBuffer();
    SoundBuffer(const SoundBuffer&) = delete;

    std::string file;
    /// The number that OpenAL gave it; 0 until it has been read, and for good when the file is broken.
    std::atomic<unsigned> number = 0;
    std::atomic<bool> isRead = false;
};

/// The thread that reads sound files, so that the game never waits for them. Short sounds are read once and as a whole.
/// Music goes to its voice piece by piece; two seconds lie ready, so it goes on while a scene is loaded.
class SoundReader {
public:
    SoundReader();
    ~SoundReader();
    SoundReader(const SoundReader&) = delete;

    void Read(std::shared_ptr<SoundBuffer> buffer);
    /// Plays a file through a source of OpenAL until it is ended here.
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
    /// Gives one piece to each stream that has room. Returns false if none had.
    bool FeedStreams();
};

} // namespace Zorvan
