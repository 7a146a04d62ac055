#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Values.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

// These records are the items in save files. The names of their fields are the keys of the files.

/// The saved form of one weapon. Its attributes follow from its class and its levels, and so are not saved.
struct FStableEquipArchive {
    /// The item name of the weapon's class.
    std::string source;
    std::string guid;
    int mainLevel = 0, subLevel = 0;
    /// When the weapon dropped, in ticks of DateTime, by the local clock.
    std::int64_t dropDate = 0;
    /// The words "new" and "locked", each if it is true of the weapon.
    std::vector<std::string> flags;

    static void Describe(RecordBuilder<FStableEquipArchive>& record);
};

/// The saved form of one attribute of a piece of armor.
struct FArmorAttributeArchive {
    std::string symbol;
    /// Where the value lies within the attribute's range, in thousandths.
    int rank = 0;

    static void Describe(RecordBuilder<FArmorAttributeArchive>& record);
};

/// The saved form of one piece of armor. Besides the fields that a weapon has, it holds the potential and the
/// attributes, which were picked at random.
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

/// The saved amount of one material.
struct FCraftArchive {
    std::string source;
    std::int64_t amount = 0;

    static void Describe(RecordBuilder<FCraftArchive>& record);
};

} // namespace Zorvan::Game
