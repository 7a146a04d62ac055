#pragma once

#include "service/common/PersistentSingleton.h"

namespace DuveRed::Util::UI {

/// A node that stays when the scene changes. It does nothing, and the game never uses it.
class InputManager final : public Singleton<InputManager> {
    ZORVAN_CLASS(InputManager, Singleton<InputManager>)
};

} // namespace DuveRed::Util::UI
