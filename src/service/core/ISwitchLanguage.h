#pragma once

#include "engine/platform/SystemLanguage.h"

namespace Quorlimend::Services::Core {

/// A service that shows texts, and can be told to show them in another language.
class ISwitchLanguage {
public:
    virtual ~ISwitchLanguage() = default;
    virtual void SwitchLanguage(Zorvan::SystemLanguage language) = 0;
};

} // namespace Quorlimend::Services::Core
