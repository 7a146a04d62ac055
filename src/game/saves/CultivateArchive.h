#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/saves/GameArchiveStream.h"
#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {

/// The saved equipment of a hero class: the ids of the equipped items. The id is empty for a slot without an item.
struct FCultivateEquipInventoryArchive {
    std::string weapon, head, body, hand, foot, accessory;

    static void Describe(RecordBuilder<FCultivateEquipInventoryArchive>& record);
};

/// The saved levels of a hero class.
struct RoleCultivationArchive {
    std::int64_t divine = 0;
    int mainLevel = 0, subLevel = 0;

    static void Describe(RecordBuilder<RoleCultivationArchive>& record);
};

/// The saved equipment and levels of one hero class.
struct FHeroCultivateArchive {
    /// The role name that identifies the hero class.
    std::string source;
    FCultivateEquipInventoryArchive inventory;
    RoleCultivationArchive divineState;

    static void Describe(RecordBuilder<FHeroCultivateArchive>& record);
};

/// The file "Cultivate" of an account, which contains the equipment and the levels of each hero class.
class CultivateArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(CultivateArchiveContent, GameArchiveStreamLeaf)
public:
    std::vector<FHeroCultivateArchive> heroes;

    void BringIntoRange() override;
};

/// Passed to each part of a hero class when the part is saved or loaded. `archive` points to the record of the hero
/// class.
class CultivateArchiveSerializer : public ArchiveStream {
    ZORVAN_CLASS(CultivateArchiveSerializer, ArchiveStream)
public:
    FHeroCultivateArchive* archive = nullptr;

    FCultivateEquipInventoryArchive& GetInventoryArchive() const { return archive->inventory; }
};

} // namespace Zorvan::Game
