#include "service/accounts/screens/kit/LongTouch.h"

#include "engine/core/Describe.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

ZORVAN_FIELDS(LongTouch, longTouchTime);

} // namespace Quorlimend::Services::Accounts::Utils::UI
