#pragma once

#include <memory>

#include "engine/tasks/Task.h"

namespace Quorlimend::Services::Core {
class QuorlimendServiceCore;
}

namespace Zorvan::Online {

/// What the policy button of the account forms does: fetches the agreements from the server and lists them, or says
/// that the server cannot be reached.
Task<> ShowPrivacyPolicy(std::shared_ptr<Quorlimend::Services::Core::QuorlimendServiceCore> core);

} // namespace Zorvan::Online
