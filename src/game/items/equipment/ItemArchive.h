#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Values.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

// The records below are the items in save files. The names of their fields are the keys in the files and must not
// change.

/// A weapon in a save file. Its attributes are not saved, because they depend only on its kind and its levels.
struct FStableEquipArchive {
    /// Identifies the kind of weapon by its item name.
    std::string source;
    std::string guid;
    int mainLevel = 0, subLevel = 0;
    /// The local time when the weapon dropped, in ticks of DateTime.
    std::int64_t dropDate = 0;
    /// Contains "new" if the player has not looked at the weapon, and "locked" if it is locked.
    std::vector<std::string> flags;

    static void Describe(RecordBuilder<FStableEquipArchive>& record);
};

/// An attribute of a piece of armor in a save file.
struct FArmorAttributeArchive {
    std::string symbol;
    /// The position of the value in the attribute's range, from 0 (the lowest value) to 1000 (the highest).
    int rank = 0;

    static void Describe(RecordBuilder<FArmorAttributeArchive>& record);
};

/// A piece of armor in a save file. It has the same fields as a weapon. In addition, it contains the potential and the
/// attributes, because they are random.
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

/// The amount of a material in a save file.
struct FCraftArchive {
    std::string source;
    std::int64_t amount = 0;

    static void Describe(RecordBuilder<FCraftArchive>& record);
};

} // namespace Zorvan::Game
