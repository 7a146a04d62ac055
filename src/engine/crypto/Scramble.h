#pragma once

#include "engine/crypto/Bytes.h"

namespace Zorvan {

/// Hides data from a casual look, but does not protect it. A second call with the same password restores the data.
/// ASCII data stays ASCII if the password is ASCII, too. Throws a CryptoError if the password is empty.
Bytes Scramble(ByteView data, std::string_view password);

} // namespace Zorvan
