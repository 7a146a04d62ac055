#pragma once

#include "engine/platform/SystemLanguage.h"

namespace Quorlimend::Services::Core {

/// The interface of services whose texts can be switched to another language.
class ISwitchLanguage {
public:
    virtual ~ISwitchLanguage() = default;
    virtual void SwitchLanguage(Zorvan::SystemLanguage language) = 0;
};

} // namespace Quorlimend::Services::Core
