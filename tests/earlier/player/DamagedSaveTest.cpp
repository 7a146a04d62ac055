#include <filesystem>

#include "earlier/PlayerTest.h"
#include "earlier/player/PlayerInventoryArchiveFile.h"
#include "earlier/player/RoleArchive.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/storage/Files.h"

namespace Zorvan::Game::Earlier {
namespace {

class DamagedSaveTest : public PlayerTest {
protected:
    using Invy = PlayerInventoryArchiveFile;

    /// Returns what the saves decide, in one line.
    std::string Summarise() {
        const Ware* soul = role->inventory->soulSkills.at(0);
        const Ware* head = role->inventory->head;
        std::string uids;
        for (const Ware* piece : inventory->suite->wares)
            uids += Concat(piece->GetUid() - PlayerInventory::FirstUid, ",");
        return Concat("role ", role->promo, "/", role->cultivation->GetMainLevel(), " weapon ",
                      role->inventory->weapon->GetPromo(), "/", role->inventory->weapon->GetLevel(), " soul ",
                      soul ? soul->GetPromo() : -1, " head ", head ? head->GetLevel() : -1, " uids ", uids,
                      inventory->totalWareCount, " wisdom ", inventory->wisdom.value, " ore ", Count("ore"));
    }
};

TEST_F(DamagedSaveTest, WhatIsOutOfRangeIsMendedAndTheRestStays) {
    Forge("ember.head").Mount(*role);
    Forge("ember.body");
    inventory->StackWare(Kind("ore"), 5);
    inventory->Promote(Kind("weapons.staff"), 1);
    player->skillInventory->Promote(Kind("elements.fire"), 2)->MountSoul(*role, 0);
    player->SaveAll();
    const std::string invyPath = ArchiveSystem::GetInventoryPath(Game_Deprecate::GetCurrentAccount());
    const std::string rolePath = ArchiveSystem::GetRolePath(Game_Deprecate::GetCurrentAccount());
    const std::string soundInvy = Files::ReadText(invyPath), soundRoles = Files::ReadText(rolePath);

    const struct {
        void (*damage)(Invy&, RoleArchive&);
        std::string expected;
    } cases[] = {
        {[](Invy&, RoleArchive&) {}, "role 1/0 weapon 2/0 soul 2 head 0 uids 0,1,2 wisdom 100 ore 5"},
        {[](Invy& invy, RoleArchive& saved) {
             saved.promo = saved.cultivation.mainLevel = invy.weapon.wares[0].promo = invy.weapon.wares[0].level = 99;
             invy.skill.wares[0].promo = invy.suite.wares[0].level = invy.wisdom = invy.stuff.wares[0].stack = 5000;
         },
         "role 5/4 weapon 5/5 soul 5 head 5 uids 0,1,2 wisdom 100 ore 999"},
        {[](Invy& invy, RoleArchive& saved) {
             saved.promo = saved.cultivation.mainLevel = invy.weapon.wares[0].promo = invy.weapon.wares[0].level = -3;
             invy.skill.wares[0].promo = invy.suite.wares[0].level = invy.wisdom = invy.stuff.wares[0].stack = -3;
         },
         "role 1/0 weapon 1/0 soul 0 head 0 uids 0,1,2 wisdom 0 ore 1"},
        {[](Invy& invy, RoleArchive&) {
             invy.suite.wares[1].uid = invy.suite.wares[0].uid;
             invy.totalWareCount = 0;
         },
         "role 1/0 weapon 2/0 soul 2 head 0 uids 0,1,2 wisdom 100 ore 5"},
        {[](Invy& invy, RoleArchive&) {
             invy.suite.wares[0].source = "lost";
             invy.stuff.wares[0].source = "ember.foot";
         },
         "role 1/0 weapon 2/0 soul 2 head -1 uids 1,2 wisdom 100 ore 0"},
        {[](Invy&, RoleArchive& saved) {
             saved.inventory.weaponSource = "weapons.ruby_staff";
             saved.inventory.skillSources.resize(1);
         },
         "role 1/0 weapon 2/0 soul 2 head 0 uids 0,1,2 wisdom 100 ore 5"},
    };
    for (const auto& [damage, expected] : cases) {
        Files::Write(invyPath, soundInvy);
        Files::Write(rolePath, soundRoles);
        auto* invy = New<Invy>();
        auto* roles = New<RoleArchiveFile>();
        invy->Load(invyPath);
        roles->Load(rolePath);
        damage(*invy, roles->roles.at(0));
        invy->Save(invyPath);
        roles->Save(rolePath);
        Reload();
        EXPECT_EQ(Summarise(), expected);
    }
}

TEST_F(DamagedSaveTest, ARoleThatIsNotHeldGivesWayAndAHeldOneFindsItsWeapon) {
    player->SelectPlayingRole("warden");
    EXPECT_EQ(player->playingRoleId, "pyromancer");

    player->Promote(Load<Role>("roles/warden"), 1);
    player->SelectPlayingRole("warden");
    player->SaveAll();
    std::filesystem::remove(ArchiveSystem::GetInventoryPath(Game_Deprecate::GetCurrentAccount()));
    Reload();
    EXPECT_EQ(player->playingRoleId, "warden");
    ASSERT_TRUE(role->inventory->weapon);
    EXPECT_EQ(role->inventory->weapon->source, &Kind("weapons.frost_staff"));
}

} // namespace
} // namespace Zorvan::Game::Earlier
