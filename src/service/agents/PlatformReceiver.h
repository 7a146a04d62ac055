#pragma once

namespace DuveRed::Agent {

/// From now on a message of the platform goes to the node at its path, and there to the first component that has an
/// operation of that name. A message that finds nobody is a line in the log.
void InstallPlatformReceiver();

} // namespace DuveRed::Agent
