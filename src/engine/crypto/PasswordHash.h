#pragma once

#include <string>
#include <string_view>

namespace Zorvan {

/// Returns a hash that can be stored instead of the password. Each call returns a different text, because it adds a
/// random salt.
std::string HashPassword(std::string_view password);

/// Returns true if a stored text was made by HashPassword. Returns false for a plain password, which older files
/// contain.
bool IsPasswordHash(std::string_view stored);

/// Returns true if `stored` is a hash of this password. Returns false for any other text, even for the password itself.
bool MatchesPasswordHash(std::string_view password, std::string_view stored);

} // namespace Zorvan
