#pragma once

#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {

struct FArmorArchive;
struct FStableEquipArchive;

/// Passed to an item that is saved or loaded. Contains the record that the item writes or reads: equipArchiveData for a
/// weapon, and armorArchiveData for a piece of armor.
class CultivateItemArchiveSerializer : public ArchiveStream {
    ZORVAN_CLASS(CultivateItemArchiveSerializer, ArchiveStream)
public:
    FStableEquipArchive* equipArchiveData = nullptr;
    FArmorArchive* armorArchiveData = nullptr;
};

} // namespace Zorvan::Game
