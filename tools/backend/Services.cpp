#include "backend/Services.h"

#include "backend/api/ContentApi.h"
#include "backend/store/Schema.h"

namespace Zorvan::Backend {

Services::Services(const ServerFolder& folder, const std::string& pageOrigin, std::ostream* terminal)
    : database(OpenDatabase(folder.database)), content(folder.content), outbox(folder.outbox, terminal),
      pages(database, book, content, pageOrigin), ruleFolders(folder.rules),
      identityServer(database, folder.LoadIdentityKey()) {
    folder.AddExamples();
    AddContentEndpoints(api, content, pages);
    userAuth.AddTo(api);
    userProfile.AddTo(api);
}

Answer Services::Serve(const Request& request) {
    // Only browsers name an origin, for what a page sends. The game's own pages are opened and send nothing.
    if (!request.GetHeader("Origin").empty()) return {.status = 403};
    if (request.isSecure) {
        if (const std::optional<Answer> answer = api.Serve(request)) return *answer;
        if (const std::optional<Answer> answer = ruleFolders.Serve(request)) return *answer;
    } else if (const std::optional<Answer> answer = pages.Serve(request)) {
        return *answer;
    }
    return gameServers(request);
}

void Services::StopWaiting() {
    api.StopHashing();
    database.StopWaiting();
}

} // namespace Zorvan::Backend
