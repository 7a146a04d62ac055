#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "backend/api/ApiCall.h"
#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// The JSON API: a table of endpoints by path and method.
class Api {
public:
    using Endpoint = std::function<Answer(const ApiCall&)>;

    explicit Api(Database& database) : database(database) {}

    /// Each call of the endpoint is one transaction.
    void Add(const std::string& method, const std::string& path, Endpoint endpoint);
    /// The endpoint must do without the database, and waits for nobody who uses it.
    void AddFixed(const std::string& method, const std::string& path, Endpoint endpoint);
    /// Returns nothing for a path that is not the API's.
    std::optional<Answer> Serve(const Request& request);
    /// Turns away all requests that wait for a password's hash, or will need one.
    void StopHashing() { hasher.Stop(); }

private:
    Database& database;
    PasswordHasher hasher;
    std::map<std::string, std::map<std::string, Endpoint>> endpoints;

    Answer ServeInTransaction(const Endpoint& endpoint, const ApiCall& call);
};

} // namespace Zorvan::Backend
