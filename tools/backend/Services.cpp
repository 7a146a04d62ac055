#include "backend/Services.h"

#include "backend/api/ContentApi.h"
#include "backend/store/Schema.h"

namespace Zorvan::Backend {

Services::Services(const ServerFolder& folder, const std::string& pageOrigin, std::ostream* terminal)
    : database(OpenDatabase(folder.database)), content(folder.content), outbox(folder.outbox, terminal),
      pages(book, content, pageOrigin), ruleFolders(folder.rules), identityServer(database, folder.LoadIdentityKey()) {
    folder.AddExamples();
    AddContentEndpoints(api, content, pages);
    userAuth.AddTo(api);
    userProfile.AddTo(api);
}

Answer Services::Serve(const Request& request) {
    const std::lock_guard guard(lock);
    return database.InTransaction([&] { return Route(request); });
}

Answer Services::Route(const Request& request) {
    if (request.isSecure) {
        if (const std::optional<Answer> answer = api.Serve(request)) return *answer;
        if (const std::optional<Answer> answer = ruleFolders.Serve(request)) return *answer;
    } else if (const std::optional<Answer> answer = pages.Serve(request)) {
        return *answer;
    }
    return gameServers(request);
}

} // namespace Zorvan::Backend
