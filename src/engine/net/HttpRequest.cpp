/*
 * Both kinds of body end up as a stream, and tellg notes where it starts, or -1 if it has no
 * position.
 */
#include "engine/net/HttpRequest.h"

#include <sstream>

namespace Zorvan {

void HttpRequest::SetBody(ByteView bytes, std::string_view type) {
    SetBody(std::make_shared<std::istringstream>(std::string(bytes.begin(), bytes.end())), type);
}

void HttpRequest::SetBody(std::shared_ptr<std::istream> stream, std::string_view type) {
    body = std::move(stream);
    bodyStart = body->tellg();
    headers.Set("Content-Type", type);
}

} // namespace Zorvan
