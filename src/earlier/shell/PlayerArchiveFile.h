#pragma once

#include "earlier/dungeon/DungeonSelector.h"
#include "earlier/guide/UserGuide.h"
#include "earlier/player/RoleArchive.h"
#include "earlier/shell/ArchiveFile.h"

namespace Zorvan::Game::Earlier {

class GamePlayer;

/// Saves the Player file of an account: the role that the player has chosen, and the tutorials that are still to come.
class PlayerArchiveFile : public ArchiveFile {
    ZORVAN_CLASS(PlayerArchiveFile, ArchiveFile)
public:
    PlayerRoleArchive role;
    UserGuideArchive userGuide;
    Ptr<GamePlayer> player;

    void Write() override;
    void Read() override;
};

/// Saves the Local file of an account: the dungeon that was last chosen for each role.
class LocalUserArchiveFile : public ArchiveFile {
    ZORVAN_CLASS(LocalUserArchiveFile, ArchiveFile)
public:
    DungeonSelectorArchive dungeon;
    Ptr<GamePlayer> player;

    void Write() override;
    void Read() override;
};

} // namespace Zorvan::Game::Earlier
