#pragma once

#include <memory>

#include "engine/tasks/Task.h"

namespace Quorlimend::Services::Core {
class QuorlimendServiceCore;
}

namespace Zorvan::Online {

/// Called by the privacy button on the account forms. Fetches the agreements from the server and shows a list of them.
/// If the server cannot be reached, shows a message.
Task<> ShowPrivacyPolicy(std::shared_ptr<Quorlimend::Services::Core::QuorlimendServiceCore> core);

} // namespace Zorvan::Online
