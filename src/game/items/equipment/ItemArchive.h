#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Values.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

// How home items stand in saves. The names of the fields are the keys of the files.

/// One weapon. Its attributes are not saved: they follow from its class and its levels.
struct FStableEquipArchive {
    /// The item name of its class.
    std::string source;
    std::string guid;
    int mainLevel = 0, subLevel = 0;
    /// In ticks of DateTime, by the local clock.
    std::int64_t dropDate = 0;
    /// "new", then "locked", each when it holds.
    std::vector<std::string> flags;
    static void Describe(RecordBuilder<FStableEquipArchive>& record);
};

/// One rolled attribute: which, and where in its range.
struct FArmorAttributeArchive {
    std::string symbol;
    /// In thousandths.
    int rank = 0;
    static void Describe(RecordBuilder<FArmorAttributeArchive>& record);
};

/// One piece of armor: the same as for a weapon, and what was rolled for it.
struct FArmorArchive {
    std::string source;
    std::string guid;
    int mainLevel = 0, subLevel = 0;
    int potential = 0, potentialMax = 0;
    FArmorAttributeArchive main;
    std::vector<FArmorAttributeArchive> subs;
    std::int64_t dropDate = 0;
    std::vector<std::string> flags;
    static void Describe(RecordBuilder<FArmorArchive>& record);
};

/// How much of one material the player has.
struct FCraftArchive {
    std::string source;
    std::int64_t amount = 0;
    static void Describe(RecordBuilder<FCraftArchive>& record);
};

} // namespace Zorvan::Game
