/*
 * Copies the inventory into the fields of the save file when saving, and back when loading;
 * without an inventory, neither direction copies anything.
 */
#include "earlier/player/PlayerInventoryArchiveFile.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PlayerInventoryArchiveFile, exp, wisdom, fate, weapon, suite, elixir, stuff, skill, totalWareCount,
              dissolveFilter, finalGenerator);

void PlayerInventoryArchiveFile::Write() {
    ArchiveFile::Write();
    if (inventory) inventory->Write(*this);
}

void PlayerInventoryArchiveFile::Read() {
    if (inventory) inventory->Read(*this);
}

} // namespace Zorvan::Game::Earlier
