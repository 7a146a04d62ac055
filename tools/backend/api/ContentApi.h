#pragma once

#include "backend/api/Api.h"
#include "backend/site/Content.h"
#include "backend/site/Pages.h"

namespace Zorvan::Backend {

/// Adds the endpoints that answer everybody alike: the time, and what "content.json" says. The content and the pages
/// must outlive the API.
void AddContentEndpoints(Api& api, const Content& content, const Pages& pages);

} // namespace Zorvan::Backend
