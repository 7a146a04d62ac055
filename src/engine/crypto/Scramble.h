#pragma once

#include "engine/crypto/Bytes.h"

namespace Zorvan {

/// Makes data unreadable at a glance, or readable again: each byte is combined with a character of the password and a
/// mask that depends on its place. ASCII stays ASCII. This is no protection. Throws a CryptoError for an empty
/// password.
Bytes Scramble(ByteView data, std::string_view password);

} // namespace Zorvan
