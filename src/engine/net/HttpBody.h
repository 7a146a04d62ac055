#pragma once

#include <condition_variable>
#include <istream>
#include <mutex>

#include "engine/crypto/Bytes.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

namespace Zorvan {

/// Passes the body of a response from the thread that receives it to the thread that reads it. If too much data is
/// unread, the receiving thread waits.
class HttpPipe {
public:
    /// Adds data to the body. Returns false after Abort, when the rest of the body is not needed any more.
    bool Write(ByteView data);
    /// Ends the body. If the error is not null, ReadPiece throws it after all data was read.
    void End(std::exception_ptr error);
    /// Makes Write return false from now on. A call of Write that is waiting returns at once.
    void Abort();

    /// Returns the data that has arrived since the last call. Waits if there is none yet. Returns an empty vector at
    /// the end of the body.
    Bytes ReadPiece();
    /// Makes Write accept all data from now on without waiting for the reader.
    void Collect();
    /// Returns a task that ends when End is called.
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

/// Reads the body of a response from an HttpPipe. Belongs to the HttpResponse. The destructor cancels the request.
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
