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

/// What this device knows of a player's identity. There is one record for each account and one for the device, all in
/// one file. The static operations answer for whoever is playing now.
///
/// Records are shared, so that a request can hold on to the one that it is going to fill. A change reaches the file
/// with the next Save.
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

    /// The birth of a player who has not been verified.
    static constexpr std::int64_t DefaultBirthUnix = std::numeric_limits<std::int64_t>::max();
    static constexpr DateTime DefaultBirthDay{DateTime::MaxTicks};
    /// What files and logs show in place of personal details.
    static constexpr const char* Masked = "***";
    static constexpr std::uint16_t MaxSaveDataCount = 15;

    /// The name never reaches the file.
    std::string Name;
    /// Unix seconds. A number that stands for no date counts as not verified.
    std::int64_t BirthUnix = DefaultBirthUnix;
    /// The server's hash of the person; 0 after a check on this device.
    std::uint32_t RealNameNetHash = 0;
    /// The hash of the person whom the server has confirmed last. Neither a check that is pending nor one on this
    /// device changes it, so it tells whether a check has passed. Files of older versions lack it.
    std::optional<std::uint32_t> ConfirmedNetHash;
    std::uint32_t RemainModifyTimes = 0;
    RealName::DataFrom DataFrom = RealName::DataFrom::Local;
    /// The details were taken from another record of this device.
    bool IsCopy = false;
    Pending PendingData;
    /// When the record was last used, in Unix seconds.
    std::int64_t ActiveUnix = 0;
    /// When its details were obtained, in Unix seconds.
    std::int64_t OriginUnix = 0;

    static void Describe(Zorvan::JsonMembers<PlayerBirthNameData>& json);

    bool GetIsVerified() const;
    DateTime GetBirthday() const;
    /// Returns 0 for a player who has not been verified.
    std::int32_t GetRealAge() const;
    bool GetIsAdult() const;
    /// Whether the player has entered the details, and no server has checked them.
    bool IsTyped() const { return GetIsVerified() && DataFrom == RealName::DataFrom::Local; }

    /// Returns a record with the same details, but without the two times.
    Shared Clone() const;
    /// Copies the details to another record, which keeps its own ActiveUnix and OriginUnix.
    void CopyTo(PlayerBirthNameData& other) const;
    /// Makes it the record of a visitor.
    void ClearData();
    /// Returns a line for the log, in which name and birth are masked.
    std::string ToString() const;

    // The player of the moment.

    static std::string GetDataKey();
    /// Makes and saves the record when there is none.
    static Shared GetData();
    static void SetData(Shared data);

    static bool IsVerified() { return GetData()->GetIsVerified(); }
    static bool IsPending() { return GetData()->PendingData.isPending; }
    static DateTime BirthDay() { return GetData()->GetBirthday(); }
    static std::int32_t RealAge() { return GetData()->GetRealAge(); }
    /// Returns the age that the limits go by. Under the rule UseMaxCacheAge it never falls.
    static std::int32_t Age();
    static bool IsAdult();
    static PlayerType GetPlayerType();
    /// Whether the player may enter details, for the first time or again.
    static bool CanChangeRealName();

    // The device.

    static std::string GetDeviceRealNameDataKey();
    static Shared GetDeviceRealNameData();
    static void SetDeviceRealNameData(Shared data);
    /// The greatest age that was seen on this device.
    static std::int32_t GetMaxCacheAge();
    static void SetMaxCacheAge(std::int32_t age);

    // The file.

    static std::string GetSaveFolder();
    static std::string GetAllDataPath();
    static Dictionary& GetAllData();
    static void SetAllData(Dictionary all);
    static void Save();
    /// Deletes the file and forgets all records.
    static void Clear();
    /// Keeps the records that were used last, and masks the names in them.
    static void RemoveOldData();
};

} // namespace Quorlimend::RealName
