/*
 * Queues messages from any thread under a lock, and hands them to the receiver when Deliver is
 * called.
 */
#include "engine/platform/PlatformMessages.h"

#include <exception>
#include <mutex>
#include <vector>

#include "engine/core/Log.h"

namespace Zorvan {

namespace {

struct Message {
    std::string path, method, text;
};

std::mutex messagesLock;
std::vector<Message> waiting;
PlatformMessages::Receiver receiver;

} // namespace

void PlatformMessages::SetReceiver(Receiver value) { receiver = std::move(value); }

void PlatformMessages::Send(std::string path, std::string method, std::string text) {
    std::lock_guard guard(messagesLock);
    waiting.push_back({std::move(path), std::move(method), std::move(text)});
}

void PlatformMessages::Deliver() {
    // Returning before the swap leaves the messages in the queue until there is a receiver.
    if (!receiver) return;
    std::vector<Message> messages;
    {
        std::lock_guard guard(messagesLock);
        // The swap empties the queue in one step and lets the receiver run without the lock.
        // Otherwise a receiver that calls Send would block on the mutex its own thread holds.
        messages.swap(waiting);
    }
    for (const Message& message : messages) {
        try {
            receiver(message.path, message.method, message.text);
        } catch (const std::exception& error) {
            Log::Write(LogLevel::Exception,
                       Concat(message.path, ", ", message.method, " (sent by the platform): ", error.what()));
        }
    }
}

} // namespace Zorvan
