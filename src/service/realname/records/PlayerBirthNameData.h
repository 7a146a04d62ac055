#pragma once

#include <cstdint>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/DateTime.h"
#include "service/realname/RealNameTypes.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace Quorlimend::RealName {

/// What this device knows about the identity of a player. One file holds a record for each account and one for the
/// device. The static functions use the record of the current player.
///
/// A request to the server keeps a shared_ptr to its record, and changes this record when the answer arrives. Save
/// writes all records to the file.
struct PlayerBirthNameData {
    using DateTime = Zorvan::DateTime;
    using Shared = std::shared_ptr<PlayerBirthNameData>;
    using Dictionary = std::map<std::string, Shared>;

    /// A verification on which the server has not decided yet. Its times are Unix seconds.
    struct Pending {
        bool isPending = false;
        std::int64_t pendingUnix = 0, lastRequestUnix = 0;
        static void Describe(Zorvan::JsonMembers<Pending>& json);
    };

    /// The value of BirthUnix for a player who is not verified.
    static constexpr std::int64_t DefaultBirthUnix = std::numeric_limits<std::int64_t>::max();
    static constexpr DateTime DefaultBirthDay{DateTime::MaxTicks};
    /// Written to files and to the log instead of a name or a date of birth.
    static constexpr const char* Masked = "***";
    static constexpr std::uint16_t MaxSaveDataCount = 15;

    /// The player's name. It is never written to the file.
    std::string Name;
    /// The date of birth in Unix seconds. If this is no valid date, the player is not verified.
    std::int64_t BirthUnix = DefaultBirthUnix;
    /// The hash by which the server identifies the person, or 0 if no server has checked the personal details.
    std::uint32_t RealNameNetHash = 0;
    /// The RealNameNetHash that the server has confirmed most recently. Empty if the server has never confirmed an
    /// identity.
    std::optional<std::uint32_t> ConfirmedNetHash;
    std::uint32_t RemainModifyTimes = 0; ///< How often the player can still change their details.
    RealName::DataFrom DataFrom = RealName::DataFrom::Local;
    /// Whether the personal details were copied from another record on this device.
    bool IsCopy = false;
    Pending PendingData;
    /// When the record was last used, in Unix seconds.
    std::int64_t ActiveUnix = 0;
    /// When the name and the date of birth were obtained, in Unix seconds.
    std::int64_t OriginUnix = 0;

    static void Describe(Zorvan::JsonMembers<PlayerBirthNameData>& json);

    bool GetIsVerified() const;
    DateTime GetBirthday() const;
    /// Returns the age in years, or 0 if the player is not verified.
    std::int32_t GetRealAge() const;
    bool GetIsAdult() const;
    /// Whether the player has entered these personal details, and no server has checked them.
    bool IsTyped() const { return GetIsVerified() && DataFrom == RealName::DataFrom::Local; }

    /// Returns a copy of the record without ActiveUnix and OriginUnix.
    Shared Clone() const;
    /// Copies everything except ActiveUnix and OriginUnix to another record.
    void CopyTo(PlayerBirthNameData& other) const;
    /// Removes the personal details from this record, so that the player counts as a visitor.
    void ClearData();
    /// Returns a line for the log, in which the name and the date of birth are masked.
    std::string ToString() const;

    // The current player.

    static std::string GetDataKey();
    /// Returns the current player's record, which is created and saved if there is none.
    static Shared GetData();
    static void SetData(Shared data);

    static bool IsVerified() { return GetData()->GetIsVerified(); }
    static bool IsPending() { return GetData()->PendingData.isPending; }
    static DateTime BirthDay() { return GetData()->GetBirthday(); }
    static std::int32_t RealAge() { return GetData()->GetRealAge(); }
    /// Returns the age that counts for the play and purchase limits. If the rule UseMaxCacheAge is on, this is the
    /// highest age that was ever seen on this device.
    static std::int32_t Age();
    static bool IsAdult();
    static PlayerType GetPlayerType();
    /// Whether the player may enter personal details, for the first time or again.
    static bool CanChangeRealName();

    // The device.

    static std::string GetDeviceRealNameDataKey();
    static Shared GetDeviceRealNameData();
    /// Replaces the record of this device and saves it. The game never calls this.
    static void SetDeviceRealNameData(Shared data);
    /// Returns the highest age that was ever seen on this device.
    static std::int32_t GetMaxCacheAge();
    static void SetMaxCacheAge(std::int32_t age);

    // The file that stores the records of all players.

    /// Returns the folder of the file with all records. The game never calls this.
    static std::string GetSaveFolder();
    static std::string GetAllDataPath();
    static Dictionary& GetAllData();
    static void SetAllData(Dictionary all);
    static void Save();
    /// Deletes the records of all players, in memory and on the disk.
    static void Clear();
    /// Keeps only the MaxSaveDataCount records that were used last, and masks the names in them.
    static void RemoveOldData();
};

} // namespace Quorlimend::RealName
