#pragma once

#include <string>
#include <string_view>

namespace Zorvan {

/// The form in which a password is stored: a salted hash behind a marker, from which the password cannot be read back.
/// Each call gives another text.
std::string HashPassword(std::string_view password);

/// True for a stored text made by HashPassword, false for a password that an older file holds in the clear.
bool IsPasswordHash(std::string_view stored);

/// Whether the password is the one that was hashed. False for a stored text that is no hash.
bool MatchesPasswordHash(std::string_view password, std::string_view stored);

} // namespace Zorvan
