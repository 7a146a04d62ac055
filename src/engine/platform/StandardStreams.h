#pragma once

namespace Zorvan {

/// Makes standard input, output and error safe to use, however the program was started. Must be called first in main.
///
/// If one of them is closed, opens /dev/null in its place. Otherwise the next file that the program opens would take
/// the number of the closed stream, and the log would be written into that file. From now on, a write to a pipe that
/// nobody reads fails, instead of ending the program.
void SecureStandardStreams();

} // namespace Zorvan
