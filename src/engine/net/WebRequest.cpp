/*
 * Fetches a text in one blocking call by waiting for the tasks of an HttpClient, and translates
 * their exceptions into a WebError.
 */
#include "engine/net/WebRequest.h"

#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"

namespace Zorvan {

namespace {

// The type of a stored exception can only be found by throwing it again and catching it. A missing
// reason or one of another type counts as ConnectFailure.
WebError::Status FindStatus(const HttpRequestError& error) {
    try {
        if (error.GetReason()) std::rethrow_exception(error.GetReason());
    } catch (const TlsError&) {
        return WebError::Status::TrustFailure;
    } catch (const TaskCancelled&) {
        return WebError::Status::Timeout;
    } catch (const std::exception&) {
    }
    return WebError::Status::ConnectFailure;
}

} // namespace

std::string FetchText(const std::string& address, std::chrono::milliseconds timeout) {
    HttpClient client;
    client.timeout = timeout;
    try {
        const HttpResponse response = client.Send({"GET", address}).GetResult();
        if (response.IsSuccess()) return response.ReadText().GetResult();
        // Neither handler below matches a WebError, so this one reaches the caller with its HTTP
        // status.
        throw WebError(address + " answers with " + response.GetStatusName(), WebError::Status::ProtocolError,
                       response.status);
    } catch (const HttpRequestError& error) {
        throw WebError(error.what(), FindStatus(error));
    } catch (const TaskCancelled&) {
        throw WebError(address + " takes too long to answer", WebError::Status::Timeout);
    }
}

} // namespace Zorvan
