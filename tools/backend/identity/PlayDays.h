#pragma once

#include <cstdint>
#include <optional>

#include "backend/identity/PlayerKey.h"
#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// What the game reports about one day of a minor.
struct PlayDay {
    std::int32_t day = 0; ///< It counts from 1 January 2000.
    std::int32_t seconds = 0;
    float spentInMonth = 0; ///< In yuan.

    /// Whether an honest game could have reported this by now.
    bool IsPlausible() const;
};

/// The table of played time, through which a minor's time follows them from one machine to the next.
class PlayDays {
public:
    explicit PlayDays(Database& database) : database(database) {}

    /// Never lowers what is known about the day.
    void Report(const PlayerKey& player, const PlayDay& report);
    /// Returns the latest day that was reported, with the spending of the present month.
    std::optional<PlayDay> FindLatest(const PlayerKey& player) const;

private:
    Database& database;
};

} // namespace Zorvan::Backend
