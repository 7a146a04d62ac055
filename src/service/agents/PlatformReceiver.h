#pragma once

namespace DuveRed::Agent {

/// Lets the phone's Java code call functions of the game. Each message names a node and a function. The node's first
/// component with a function of this name runs the function. If there is no such node or component, an error is logged.
void InstallPlatformReceiver();

} // namespace DuveRed::Agent
