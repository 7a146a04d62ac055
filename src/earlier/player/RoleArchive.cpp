/*
 * Copies the player's roles into save records and back. Write builds the list anew from the
 * controller's roles, and Read finds the role for each record through its source id.
 */
#include "earlier/player/RoleArchive.h"

#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(PlayerRoleArchive, playing);
ZORVAN_RECORD(RolePropertyArchive, elixirProperty);
ZORVAN_RECORD(RoleInventoryArchive, weaponSource, headUid, bodyUid, handUid, footUid, amuletUid, skillSources);
ZORVAN_RECORD(RoleArchive, source, promo, property, cultivation, inventory);
ZORVAN_FIELDS(RoleArchiveFile, roles);

void RoleArchiveFile::Write() {
    ArchiveFile::Write();
    // Without a controller the function leaves here, so the records in the list aren't cleared.
    if (!controller) return;
    roles.clear();
    for (const Role* role : controller->roles)
        if (role) role->Write(roles.emplace_back());
}

void RoleArchiveFile::Read() {
    if (!controller) return;
    for (const RoleArchive& saved : roles)
        if (Role* role = controller->GetRole(controller->GetRoleSource(saved.source))) role->Read(saved);
}

} // namespace Zorvan::Game::Earlier
