#pragma once

namespace DuveRed::Agent {

/// Lets the phone's Java code call functions of the game. A message names a node and a function, which is called on the
/// node's first component that has it. If none has it, an error is logged.
void InstallPlatformReceiver();

} // namespace DuveRed::Agent
