#pragma once

namespace Zorvan {

/// Makes standard input, output and error safe to use, however the program was started. Must be called first in main.
///
/// A stream that is closed is opened on /dev/null. Otherwise the next file that the program opens would take its
/// number, and the log would be written into that file. A write to a pipe that nobody reads fails from now on, instead
/// of ending the program.
void SecureStandardStreams();

} // namespace Zorvan
