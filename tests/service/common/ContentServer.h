#pragma once

#include <condition_variable>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace Zorvan {

/// A small web server on a loopback port of its own that publishes the files it was given, with the capital MD5 of each
/// as its entity tag. Single files can be served badly.
class ContentServer {
public:
    enum class Manner {
        Honest,
        /// Sends other bytes than the file has.
        Lies,
        /// Closes the connection in the middle of the file.
        Vanishes,
        /// Sends half of the file and then nothing more, until Release.
        Stalls
    };
    struct Request {
        std::string path, headers;
    };

    ContentServer();
    ~ContentServer();

    std::string GetAddress() const { return "http://127.0.0.1:" + std::to_string(port); }
    void Publish(const std::string& path, std::string content, Manner manner = Manner::Honest);
    /// Lists files of a folder with their hashes in its manifest.
    void PublishManifest(const std::string& folder, const std::vector<std::string>& paths);
    void Release();

    std::vector<Request> TakeRequests();

private:
    struct File {
        std::string content;
        Manner manner;
    };

    int listener = -1, port = 0;
    std::mutex lock;
    std::condition_variable released;
    bool isReleased = false;
    std::map<std::string, File> files;
    std::vector<Request> requests;
    std::vector<std::thread> connections;
    std::thread acceptor;

    void Serve(int connection);
    void Answer(int connection, const std::string& path, const std::string& headers);
};

} // namespace Zorvan
