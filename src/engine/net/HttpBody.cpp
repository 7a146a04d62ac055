#include "engine/net/HttpBody.h"

#include "engine/core/Assert.h"

namespace Zorvan {

namespace {

/// When this many bytes are unread, HttpPipe::Write waits for the reader.
constexpr std::size_t PipeSize = 1 << 20;

} // namespace

bool HttpPipe::Write(ByteView data) {
    std::unique_lock guard(lock);
    changed.wait(guard, [this] { return isAborted || isCollected || arrived.size() < PipeSize; });
    if (isAborted) return false;
    arrived.insert(arrived.end(), data.begin(), data.end());
    changed.notify_all();
    return true;
}

void HttpPipe::End(std::exception_ptr reason) {
    {
        const std::lock_guard guard(lock);
        ZORVAN_ASSERT(!isEnded); // End may be called only once
        isEnded = true;
        error = std::move(reason);
        changed.notify_all();
    }
    completion.SetResult();
}

void HttpPipe::Abort() {
    const std::lock_guard guard(lock);
    isAborted = true;
    changed.notify_all();
}

Bytes HttpPipe::ReadPiece() {
    std::unique_lock guard(lock);
    changed.wait(guard, [this] { return !arrived.empty() || isEnded; });
    if (arrived.empty() && error) std::rethrow_exception(error);
    changed.notify_all();
    return std::exchange(arrived, {});
}

void HttpPipe::Collect() {
    const std::lock_guard guard(lock);
    isCollected = true;
    changed.notify_all();
}

HttpBody::HttpBody(std::shared_ptr<HttpPipe> pipe, CancellationSource exchange)
    : pipe(std::move(pipe)), exchange(std::move(exchange)), stream(this) {
    // Makes the stream pass on exceptions of ReadPiece. By default it would catch them.
    stream.exceptions(std::ios::badbit);
}

HttpBody::~HttpBody() { exchange.Cancel(); }

Task<Bytes> HttpBody::ReadAll(std::shared_ptr<HttpBody> body) {
    body->pipe->Collect();
    co_await body->pipe->GetEnd().OnAnyThread();
    Bytes bytes = body->pipe->ReadPiece();
    // If the body is incomplete, this second call throws the error. The first one has only returned what has arrived.
    body->pipe->ReadPiece();
    co_return bytes;
}

HttpBody::int_type HttpBody::underflow() {
    piece = pipe->ReadPiece();
    if (piece.empty()) return traits_type::eof();
    char* const begin = reinterpret_cast<char*>(piece.data());
    setg(begin, begin, begin + piece.size());
    return traits_type::to_int_type(*begin);
}

} // namespace Zorvan
