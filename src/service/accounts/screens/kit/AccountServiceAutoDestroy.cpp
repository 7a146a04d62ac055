#include "service/accounts/screens/kit/AccountServiceAutoDestroy.h"

#include "engine/core/Describe.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

ZORVAN_REGISTER(AccountServiceAutoDestroy);

} // namespace Quorlimend::Services::Accounts::Utils::UI
