#pragma once

#include "service/common/PersistentSingleton.h"

namespace DuveRed::Util::UI {

/// A lasting node on which a host can keep what it adds to the input of the account screens. It does nothing itself.
class InputManager final : public Singleton<InputManager> {
    ZORVAN_CLASS(InputManager, Singleton<InputManager>)
};

} // namespace DuveRed::Util::UI
