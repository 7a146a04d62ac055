#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/saves/GameArchiveStream.h"

namespace Zorvan::Game {

/// What a hero wears, by the ids of the items; empty for nothing.
struct FCultivateEquipInventoryArchive {
    std::string weapon, head, body, hand, foot, accessory;
    static void Describe(RecordBuilder<FCultivateEquipInventoryArchive>& record);
};

/// Where a hero stands on the ladder.
struct RoleCultivationArchive {
    std::int64_t divine = 0;
    int mainLevel = 0, subLevel = 0;
    static void Describe(RecordBuilder<RoleCultivationArchive>& record);
};

/// What was raised for one class of hero.
struct FHeroCultivateArchive {
    /// The hero's role name.
    std::string source;
    FCultivateEquipInventoryArchive inventory;
    RoleCultivationArchive divineState;
    static void Describe(RecordBuilder<FHeroCultivateArchive>& record);
};

/// The "Cultivate" file of an account.
class CultivateArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(CultivateArchiveContent, GameArchiveStreamLeaf)
public:
    std::vector<FHeroCultivateArchive> heroes;

    void BringIntoRange() override;
};

/// Points at one hero's record while that is read or written.
class CultivateArchiveSerializer : public ArchiveStream {
    ZORVAN_CLASS(CultivateArchiveSerializer, ArchiveStream)
public:
    FHeroCultivateArchive* archive = nullptr;
    FCultivateEquipInventoryArchive& GetInventoryArchive() const { return archive->inventory; }
};

} // namespace Zorvan::Game
