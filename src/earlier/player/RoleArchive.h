#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "earlier/shell/ArchiveFile.h"
#include "earlier/wares/RolePropertyHandler.h"
#include "game/saves/CultivateArchive.h"

namespace Zorvan::Game::Earlier {

/// The part of the player's file that names the role that is played.
struct PlayerRoleArchive {
    std::string playing;

    static void Describe(RecordBuilder<PlayerRoleArchive>& record);
};

/// What the elixirs that a role has drunk have left.
struct RolePropertyArchive {
    RolePropertyHandlerArchive elixirProperty;

    static void Describe(RecordBuilder<RolePropertyArchive>& record);
};

/// What a role wears. An empty slot has an empty id, or the uid 0.
struct RoleInventoryArchive {
    std::string weaponSource;
    std::int64_t headUid = 0, bodyUid = 0, handUid = 0, footUid = 0, amuletUid = 0;
    std::vector<std::string> skillSources; ///< One for each soul slot.

    static void Describe(RecordBuilder<RoleInventoryArchive>& record);
};

/// All that is saved of one role.
struct RoleArchive {
    std::string source;
    int promo = 0;
    RolePropertyArchive property;
    RoleCultivationArchive cultivation;
    RoleInventoryArchive inventory;

    static void Describe(RecordBuilder<RoleArchive>& record);
};

/// The "Role" file of an account.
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
