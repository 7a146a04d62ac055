#pragma once

#include <condition_variable>
#include <istream>
#include <mutex>

#include "engine/crypto/Bytes.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

namespace Zorvan {

/// Carries the body of an answer from the thread that receives it to whoever reads it. When the reader falls far
/// behind, the receiver waits.
class HttpPipe {
public:
    /// False when nobody wants the rest.
    bool Write(ByteView data);
    /// The error, if any, is thrown to the reader after all that came before it.
    void End(std::exception_ptr error);
    /// Wakes a waiting receiver, which then gives up.
    void Abort();

    /// Returns what has arrived since the last call. It waits until there is something, and returns nothing only at the
    /// end.
    Bytes ReadPiece();
    /// Lets the receiver go on to the end without waiting for a reader.
    void Collect();
    const Task<>& GetEnd() const { return end; }

private:
    std::mutex lock;
    std::condition_variable changed;
    Bytes arrived;
    bool isCollected = false, isAborted = false, isEnded = false;
    std::exception_ptr error;
    Completion<> completion;
    Task<> end = completion.GetTask();
};

/// The reader's end of the pipe, which the response holds. When it goes, the request is cancelled.
class HttpBody : private std::streambuf {
public:
    HttpBody(std::shared_ptr<HttpPipe> pipe, CancellationSource exchange);
    ~HttpBody();

    static Task<Bytes> ReadAll(std::shared_ptr<HttpBody> body);
    std::istream& GetStream() { return stream; }

private:
    std::shared_ptr<HttpPipe> pipe;
    CancellationSource exchange;
    Bytes piece;
    std::istream stream;

    int_type underflow() override;
};

} // namespace Zorvan
