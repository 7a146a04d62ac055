#pragma once

#include <functional>
#include <string>

namespace Zorvan {

/// Passes messages from the platform to the game. Each message consists of the path of a node, the name of one of its
/// methods, and a text as the argument. The platform can send messages on any thread. They are delivered on the main
/// thread, in the same order.
class PlatformMessages {
public:
    using Receiver = std::function<void(const std::string& path, const std::string& method, const std::string& text)>;

    /// Sets the function that receives the messages. For each message, it must find the node with the given path and
    /// call the given method on it. Messages wait until the function is set.
    static void SetReceiver(Receiver receiver);

    static void Send(std::string path, std::string method, std::string text);
    /// Delivers all waiting messages. Is called once per frame. Messages that are sent meanwhile wait for the next
    /// frame. Exceptions are logged, and the next message is delivered.
    static void Deliver();
};

} // namespace Zorvan
