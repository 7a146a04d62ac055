#pragma once

#include "tree/store/ArchiveFile.h"

namespace Zorvan::Game {

struct FArmorArchive;
struct FStableEquipArchive;

/// Points at the record of one weapon or armor piece while the item writes or reads it.
class CultivateItemArchiveSerializer : public ArchiveStream {
    ZORVAN_CLASS(CultivateItemArchiveSerializer, ArchiveStream)
public:
    FStableEquipArchive* equipArchiveData = nullptr;
    FArmorArchive* armorArchiveData = nullptr;
};

} // namespace Zorvan::Game
