#pragma once

#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {

struct FArmorArchive;
struct FStableEquipArchive;

/// Points at the record of one weapon or one piece of armor while the item writes it or reads it. The other pointer is
/// null.
class CultivateItemArchiveSerializer : public ArchiveStream {
    ZORVAN_CLASS(CultivateItemArchiveSerializer, ArchiveStream)
public:
    FStableEquipArchive* equipArchiveData = nullptr;
    FArmorArchive* armorArchiveData = nullptr;
};

} // namespace Zorvan::Game
