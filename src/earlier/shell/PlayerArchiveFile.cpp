/*
 * Connects the two account files to the live player: Write collects the current state into the
 * archive fields before saving, and Read hands loaded fields back.
 */
#include "earlier/shell/PlayerArchiveFile.h"

#include "earlier/player/PlayerController.h"
#include "earlier/shell/GamePlayer.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PlayerArchiveFile, role, userGuide);
ZORVAN_FIELDS(LocalUserArchiveFile, dungeon);

void PlayerArchiveFile::Write() {
    ArchiveFile::Write();
    // Without a controller, role keeps its present value, so a save made then doesn't replace it.
    if (player->playerController) player->playerController->Write(role);
    player->userGuide.Write(userGuide);
}

void PlayerArchiveFile::Read() {
    if (player->playerController) player->playerController->Read(role);
    player->userGuide.Read(userGuide);
}

void LocalUserArchiveFile::Write() {
    ArchiveFile::Write();
    player->localUser.Write(*this);
}

void LocalUserArchiveFile::Read() { player->localUser.Read(*this); }

} // namespace Zorvan::Game::Earlier
