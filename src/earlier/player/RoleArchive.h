#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "earlier/shell/ArchiveFile.h"
#include "earlier/wares/RolePropertyHandler.h"
#include "game/saves/CultivateArchive.h"

namespace Zorvan::Game::Earlier {

/// The part of the player's save file that stores the chosen role.
struct PlayerRoleArchive {
    std::string playing;

    static void Describe(RecordBuilder<PlayerRoleArchive>& record);
};

/// Saves the attributes that a role has gained by drinking elixirs.
struct RolePropertyArchive {
    RolePropertyHandlerArchive elixirProperty;

    static void Describe(RecordBuilder<RolePropertyArchive>& record);
};

/// Saves what a role wears. For an empty slot, the id is empty or the uid is 0.
struct RoleInventoryArchive {
    std::string weaponSource;
    std::int64_t headUid = 0, bodyUid = 0, handUid = 0, footUid = 0, amuletUid = 0;
    /// The ids of the soul skills, one entry for each slot. The entry of an empty slot is an empty text.
    std::vector<std::string> skillSources;

    static void Describe(RecordBuilder<RoleInventoryArchive>& record);
};

/// The save record of one role.
struct RoleArchive {
    std::string source;
    int promo = 0;
    RolePropertyArchive property;
    RoleCultivationArchive cultivation;
    RoleInventoryArchive inventory;

    static void Describe(RecordBuilder<RoleArchive>& record);
};

/// The file "Role" of an account. It holds all roles of the player.
class RoleArchiveFile : public ArchiveFile {
    ZORVAN_CLASS(RoleArchiveFile, ArchiveFile)
public:
    std::vector<RoleArchive> roles;

    void SetPlayerController(PlayerController& value) { controller = &value; }
    void Write() override;
    void Read() override;

private:
    Ptr<PlayerController> controller;
};

} // namespace Zorvan::Game::Earlier
