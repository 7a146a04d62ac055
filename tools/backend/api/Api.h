#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "backend/api/ApiCall.h"

namespace Zorvan::Backend {

/// The JSON API: a table of endpoints by path and method.
class Api {
public:
    using Endpoint = std::function<Answer(const ApiCall&)>;

    void Add(const std::string& method, const std::string& path, Endpoint endpoint);
    /// Returns nothing for a path that is not the API's.
    std::optional<Answer> Serve(const Request& request) const;

private:
    std::map<std::string, std::map<std::string, Endpoint>> endpoints;
};

} // namespace Zorvan::Backend
