#include "service/accounts/screens/kit/InputManager.h"

#include "engine/core/Describe.h"

namespace DuveRed::Util::UI {

ZORVAN_REGISTER(InputManager);

} // namespace DuveRed::Util::UI
