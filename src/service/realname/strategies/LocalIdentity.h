#pragma once

#include <cstdint>
#include <string>

namespace Quorlimend::RealName {

/// Tells StoreLocalIdentity what to do with the flag PlayerBirthNameData::IsCopy. Keep leaves the flag unchanged, and
/// Remove sets it to false.
enum class CopyMark { Keep, Remove };

/// Stores a name and a date of birth in the current player's record, without a check by a server. This uses up one of
/// the changes that the player can make on this device.
void StoreLocalIdentity(std::string name, std::int64_t birthUnix, CopyMark mark);

} // namespace Quorlimend::RealName
