#pragma once

#include <optional>
#include <string>

#include "engine/scene/Component.h"

namespace Zorvan::Game::Console {

/// While enabled, shows the log on the whole screen. The newest line comes first.
class StandaloneDebug : public Component {
    ZORVAN_CLASS(StandaloneDebug, Component)
public:
    static inline std::string myLog;
    /// The last message in the log, and the call stack with which it was logged.
    std::string output, stack;

    void OnEnable() override;
    void OnDisable() override;

private:
    std::optional<int> listenerNumber;

    void Append(std::string message, std::string trace);
};

} // namespace Zorvan::Game::Console
