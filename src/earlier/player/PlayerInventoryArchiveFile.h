#pragma once

#include "earlier/player/PlayerInventory.h"
#include "earlier/shell/ArchiveFile.h"

namespace Zorvan::Game::Earlier {

/// The file "Invy" of an account. It holds the PlayerInventory.
class PlayerInventoryArchiveFile : public ArchiveFile {
    ZORVAN_CLASS(PlayerInventoryArchiveFile, ArchiveFile)
public:
    std::int64_t exp = 0;
    int wisdom = 0;
    std::int64_t fate = 0;
    WeaponWareGroupArchive weapon;
    SuiteWareGroupArchive suite;
    ElixirWareGroupArchive elixir;
    StuffWareGroupArchive stuff;
    SkillWareGroupArchive skill;
    std::int64_t totalWareCount = 0;
    PlayerInventoryFilterArchive dissolveFilter;
    FinalGeneratorArchive finalGenerator;

    Ptr<PlayerInventory> inventory; ///< The inventory that this file saves and loads. The pointer itself is not saved.

    void Write() override;
    void Read() override;
};

} // namespace Zorvan::Game::Earlier
