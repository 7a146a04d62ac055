#pragma once

#include <optional>
#include <string>

#include "engine/scene/Component.h"

namespace Zorvan::Game::Console {

/// Shows the log over the whole screen while it is enabled, the newest line first.
class StandaloneDebug : public Component {
    ZORVAN_CLASS(StandaloneDebug, Component)
public:
    static inline std::string myLog;
    /// The last message, and where it was written.
    std::string output, stack;

    void OnEnable() override;
    void OnDisable() override;

private:
    std::optional<int> listenerNumber;

    void Append(std::string message, std::string trace);
};

} // namespace Zorvan::Game::Console
