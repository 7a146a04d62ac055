#pragma once

#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {

struct FArmorArchive;
struct FStableEquipArchive;

/// Gives an item the record that it must write or read. For a weapon, this is equipArchiveData. For a piece of armor,
/// it is armorArchiveData.
class CultivateItemArchiveSerializer : public ArchiveStream {
    ZORVAN_CLASS(CultivateItemArchiveSerializer, ArchiveStream)
public:
    FStableEquipArchive* equipArchiveData = nullptr;
    FArmorArchive* armorArchiveData = nullptr;
};

} // namespace Zorvan::Game
