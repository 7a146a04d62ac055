#include "service/transport/ConnectEventArgs.h"

#include <cerrno>

#include "engine/net/HttpErrors.h"

namespace Quorlimend::RPC {

using Zorvan::CancellationToken;
using Zorvan::SocketError;
using Zorvan::TaskCancelled;

namespace {

bool IsCancellation(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const TaskCancelled&) {
        return true;
    } catch (...) {
        return false;
    }
}

bool IsAbort(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const SocketError& socketError) {
        return socketError.GetCode() == ECANCELED || socketError.GetCode() == ECONNABORTED;
    } catch (...) {
        return IsCancellation(error);
    }
}

} // namespace

void ConnectEventArgs::Initialize(CancellationToken token) {
    cancellationToken = std::move(token);
    builder = {};
}

void ConnectEventArgs::Connect() {
    try {
        connectSocket = Zorvan::Connect(host, port, cancellationToken);
        OnCompleted(nullptr);
    } catch (const std::exception&) {
        OnCompleted(std::current_exception());
    }
    builder.GetTask().GetResult();
}

void ConnectEventArgs::OnCompleted(std::exception_ptr error) {
    if (!error)
        builder.SetResult();
    else if (cancellationToken.IsCancelled() && IsAbort(error))
        builder.SetError(TaskCancelled("Operation canceled"));
    else
        builder.SetError(std::move(error));
}

bool CancellationHelper::ShouldWrapInOperationCanceledException(const std::exception_ptr& error,
                                                                const CancellationToken& token) {
    return token.IsCancelled() && !IsCancellation(error);
}

std::exception_ptr CancellationHelper::CreateOperationCanceledException(const std::exception_ptr& inner,
                                                                        const CancellationToken&) {
    try {
        try {
            std::rethrow_exception(inner);
        } catch (...) {
            std::throw_with_nested(TaskCancelled());
        }
    } catch (...) {
        return std::current_exception();
    }
}

} // namespace Quorlimend::RPC
