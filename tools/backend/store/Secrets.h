#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Zorvan::Backend {

/// Returns 256 bits that nobody can guess, as hexadecimal digits.
std::string MakeToken();
/// Returns a number that nobody can guess; both ends are included.
std::uint64_t PickSecretNumber(std::uint64_t least, std::uint64_t most);

/// Returns the form in which a token or a code is stored.
std::string HashSecret(std::string_view secret);
/// Hashes a text that could be found by trying, such as an ID number. Without the key, trying is of no use.
std::string HashWithKey(std::string_view key, std::string_view text);

} // namespace Zorvan::Backend
