#pragma once

#include <functional>
#include <string>

namespace Zorvan {

/// Brings messages of the platform to the game: the path of a scene object, the name of one of its methods and a text.
/// The platform sends from any thread; they arrive on the main thread, in order, when the frame loop delivers them.
class PlatformMessages {
public:
    using Receiver = std::function<void(const std::string& path, const std::string& method, const std::string& text)>;

    /// Whoever knows the scene finds the object and calls the method. Until then messages wait.
    static void SetReceiver(Receiver receiver);

    static void Send(std::string path, std::string method, std::string text);
    /// Called once a frame. What is sent meanwhile comes with the next frame. An error of a receiver is logged and the
    /// next message follows.
    static void Deliver();
};

} // namespace Zorvan
