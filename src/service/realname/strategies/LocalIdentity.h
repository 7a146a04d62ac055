#pragma once

#include <cstdint>
#include <string>

namespace Quorlimend::RealName {

/// Whether a record that was marked as a copy stays so.
enum class CopyMark { Keep, Remove };

/// Puts details that no server has seen into the current record, and uses up one of the device's changes.
void StoreLocalIdentity(std::string name, std::int64_t birthUnix, CopyMark mark);

} // namespace Quorlimend::RealName
