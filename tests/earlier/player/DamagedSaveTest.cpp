/*
 * Damages save files in many ways and checks what the player still has after a reload.
 * DamagedSaveTest writes sound saves, spoils values or whole files, calls Reload and compares a
 * one-line summary with the expected one. It also saves and reloads again after some repairs,
 * since a repair that does not last would lose the player's later progress. PaymentTest blocks one
 * file at a time and checks the order in which a deal reaches the disk.
 */
#include <filesystem>

#include "earlier/EarlierGameTest.h"
#include "earlier/PlayerTest.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/player/PlayerInventoryArchiveFile.h"
#include "earlier/player/RoleArchive.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/storage/Files.h"
#include "tree/store/ArchiveFile.h"

namespace Zorvan::Game::Earlier {
namespace {

class DamagedSaveTest : public PlayerTest {
protected:
    using Invy = PlayerInventoryArchiveFile;

    /// Returns what the saves decide, in one line.
    std::string Summarise() {
        const Ware* soul = role->inventory->soulSkills.at(0);
        const Ware* head = role->inventory->head;
        // Counted from FirstUid, so that the first piece made is 0. The total count follows the
        // last comma without a name of its own: "0,1,2" means the pieces 0 and 1, and a count of
        // 2.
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
    // The staff is already held at promotion 1, so one more makes the 2 in the summaries, while
    // the fire skill starts from nothing and gets there with two.
    inventory->Promote(Kind("weapons.staff"), 1);
    player->skillInventory->Promote(Kind("elements.fire"), 2)->MountSoul(*role, 0);
    player->SaveAll();
    const std::string invyPath = ArchiveSystem::GetInventoryPath(Game_Deprecate::GetCurrentAccount());
    const std::string rolePath = ArchiveSystem::GetRolePath(Game_Deprecate::GetCurrentAccount());
    // Both texts are kept, so that each case can start from the same sound files whatever the one
    // before has done.
    const std::string soundInvy = Files::ReadText(invyPath), soundRoles = Files::ReadText(rolePath);

    const struct {
        void (*damage)(Invy&, RoleArchive&);
        std::string expected;
    } cases[] = {
        {[](Invy&, RoleArchive&) {}, "role 1/0 weapon 2/0 soul 2 head 0 uids 0,1,2 wisdom 100 ore 5"},
        {[](Invy& invy, RoleArchive& saved) {
             // Too high values fall to the highest allowed: promotions to 5, the role's level to
             // 4, and the stack to 999.
             saved.promo = saved.cultivation.mainLevel = invy.weapon.wares[0].promo = invy.weapon.wares[0].level = 99;
             invy.skill.wares[0].promo = invy.suite.wares[0].level = invy.wisdom = invy.stuff.wares[0].stack = 5000;
         },
         "role 5/4 weapon 5/5 soul 5 head 5 uids 0,1,2 wisdom 100 ore 999"},
        {[](Invy& invy, RoleArchive& saved) {
             // Too low values rise to the lowest allowed, which differs: a held role, weapon or
             // stack keeps at least 1, while a soul, a level and wisdom may be 0.
             saved.promo = saved.cultivation.mainLevel = invy.weapon.wares[0].promo = invy.weapon.wares[0].level = -3;
             invy.skill.wares[0].promo = invy.suite.wares[0].level = invy.wisdom = invy.stuff.wares[0].stack = -3;
         },
         "role 1/0 weapon 1/0 soul 0 head 0 uids 0,1,2 wisdom 0 ore 1"},
        {[](Invy& invy, RoleArchive&) {
             // Two pieces with one uid, and a count that would hand out used uids again. Both
             // pieces must stay, with uids of their own, and the count must be 2 again.
             invy.suite.wares[1].uid = invy.suite.wares[0].uid;
             invy.totalWareCount = 0;
         },
         "role 1/0 weapon 2/0 soul 2 head 0 uids 0,1,2 wisdom 100 ore 5"},
        {[](Invy& invy, RoleArchive&) {
             // A source that nobody knows, and one that belongs among another kind of wares: both
             // entries are dropped. The count stays 2, because the piece left has uid 1.
             invy.suite.wares[0].source = "lost";
             invy.stuff.wares[0].source = "ember.foot";
         },
         "role 1/0 weapon 2/0 soul 2 head -1 uids 1,2 wisdom 100 ore 0"},
        {[](Invy&, RoleArchive& saved) {
             // The role names a weapon that is not held, and has too few places for skills. It
             // keeps the staff, and the first soul stays where it was.
             saved.inventory.weaponSource = "weapons.ruby_staff";
             saved.inventory.skillSources.resize(1);
         },
         "role 1/0 weapon 2/0 soul 2 head 0 uids 0,1,2 wisdom 100 ore 5"},
    };
    for (const auto& [damage, expected] : cases) {
        Files::Write(invyPath, soundInvy);
        Files::Write(rolePath, soundRoles);
        // The damage goes through the archive classes, so the files remain readable and only the
        // values in them are wrong.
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

TEST_F(DamagedSaveTest, AnElixirsBonusBeyondAllBoundsStillHurtsTheEnemy) {
    player->SaveAll();
    const std::string path = ArchiveSystem::GetRolePath(Game_Deprecate::GetCurrentAccount());
    auto* roles = New<RoleArchiveFile>();
    roles->Load(path);
    RolePropertyHandlerArchive& bonus = roles->roles.at(0).property.elixirProperty;
    // The largest int leaves no room for adding anything, so a sum in int would overflow and could
    // turn the damage negative.
    bonus.power = bonus.intellect = std::numeric_limits<int>::max();
    roles->Save(path);
    Reload();
    BeginRun();
    Give("items/weapons/staff");
    Give("items/spells/bolt");
    const Ptr<Enemy> dummy = &Spawn("monsters/dummy", {2, 0});
    dummy->proxySkill->GetMonsterPropertyHandler()->vulner->Set(10);
    Fire(MainSpell, 2);
    // The dummy may be dead but still there, or already destroyed, and both will do.
    EXPECT_FALSE(dummy && dummy->alive);
}

TEST_F(DamagedSaveTest, ARoleThatIsNotHeldGivesWayAndAHeldOneFindsItsWeapon) {
    player->SelectPlayingRole("warden");
    EXPECT_EQ(player->playingRoleId, "pyromancer");

    player->Promote(Load<Role>("roles/warden"), 1);
    player->SelectPlayingRole("warden");
    player->SaveAll();
    // Only the file of the roles is left, so the warden must get a weapon without any help from
    // the inventory.
    std::filesystem::remove(ArchiveSystem::GetInventoryPath(Game_Deprecate::GetCurrentAccount()));
    Reload();
    EXPECT_EQ(player->playingRoleId, "warden");
    ASSERT_TRUE(role->inventory->weapon);
    EXPECT_EQ(role->inventory->weapon->source, &Kind("weapons.frost_staff"));
}

TEST_F(DamagedSaveTest, WornThingsComeBackWithTheFileThatHoldsThem) {
    const std::string invyPath = ArchiveSystem::GetInventoryPath(Game_Deprecate::GetCurrentAccount());
    player->Promote(Load<Role>("roles/warden"), 1);
    inventory->Promote(Kind("weapons.ruby_staff"), 1)->Mount(*role);
    Forge("ember.head").Mount(*role);
    Forge("ember.body").Mount(*role);
    player->SaveAll();
    const std::string sound = Files::ReadText(invyPath);
    const auto describe = [&] {
        const RoleInventory& worn = *role->inventory;
        // -1 stands for an empty place, which no uid can be taken for, since they count from 0
        // here.
        const auto uidOf = [](const Ware* piece) { return piece ? piece->GetUid() - PlayerInventory::FirstUid : -1; };
        return Concat(worn.weapon ? inventory->GetAssetId(worn.weapon->source) : "none", " ", uidOf(worn.head), " ",
                      uidOf(worn.body), " ", uidOf(worn.foot));
    };
    ASSERT_EQ(describe(), "weapons.ruby_staff 0 1 -1");

    // Broken off, missing altogether, readable with values of the wrong type, and readable with
    // misspelt names.
    const char* const damages[] = {"{", nullptr, R"({"suite": [], "weapon": 7})", R"({"veapon": {}, "suitf": {}})"};
    for (const char* damage : damages) {
        SCOPED_TRACE(damage ? damage : "missing");
        if (damage)
            ArchiveFileLibrary::Save(invyPath, damage);
        else
            std::filesystem::remove(invyPath);
        Reload();
        EXPECT_EQ(describe(), "weapons.staff -1 -1 -1");
        // The new foot may get a uid that a lost piece had, so a role that went by the uid alone
        // could put on the wrong thing.
        Forge("ember.foot"); // is not put on by itself
        inventory->AddExp(70);
        player->SaveAll();
        // The second restart reads what was saved after the first, and so shows that the repaired
        // state can itself be saved and loaded.
        for (int restart = 1; restart <= 2; ++restart) {
            Reload();
            EXPECT_EQ(describe(), "weapons.staff -1 -1 -1");
            EXPECT_EQ(inventory->exp, 70);
            EXPECT_EQ(inventory->suite->wares.size(), 1u);
            player->SaveAll();
        }
        Files::Write(invyPath, sound);
        Reload();
        // Several saves lie between the loss and this moment, so the role's file must have gone on
        // remembering what was worn.
        EXPECT_EQ(describe(), "weapons.ruby_staff 0 1 -1");
        TakeErrors();
    }

    std::filesystem::remove(invyPath);
    Reload();
    // A new choice for the head replaces the remembered one. The body was left alone, so its old
    // piece still comes back.
    Forge("ember.head").Mount(*role);
    player->SaveAll();
    Files::Write(invyPath, sound);
    Reload();
    EXPECT_EQ(describe(), "weapons.ruby_staff -1 1 -1") << "the player has put something else on the head";
}

TEST_F(DamagedSaveTest, RolesThatAreRaisedAfterTheirFileWasDamagedStay) {
    const std::string path = ArchiveSystem::GetRolePath(Game_Deprecate::GetCurrentAccount());
    inventory->AddExp(1000);
    for (const char* damage : {"{", R"({"roles": {}})", R"({"rolet": []})", ""}) {
        SCOPED_TRACE(damage);
        // No SaveAll follows, here or below, so the growth has to reach the disk through Cultivate
        // itself.
        role->cultivation->Cultivate(150, 150);
        // The empty text stands for a missing file, and is not written as one.
        if (*damage)
            ArchiveFileLibrary::Save(path, damage);
        else
            std::filesystem::remove(path);
        Reload();
        EXPECT_EQ(role->cultivation->divine, 0);
        role->cultivation->Cultivate(70, 70);
        for (int restart = 1; restart <= 2; ++restart) {
            Reload();
            EXPECT_EQ(role->cultivation->divine, 70);
        }
        TakeErrors();
    }
    // Four rounds cost 220 each, which leaves 120: what was paid stays paid, even where the growth
    // was lost with its file.
    EXPECT_EQ(inventory->exp, 1000 - 4 * (150 + 70));
    // Three rounds leave an unreadable file, and each is kept under a number of its own. The
    // fourth removes the file, so there is nothing to keep.
    EXPECT_TRUE(std::filesystem::exists(path + ".3.broken"));
    EXPECT_FALSE(std::filesystem::exists(path + ".4.broken"));
}

TEST_F(DamagedSaveTest, AnotherCopyOfARoleLeavesItsChosenWeaponInItsHand) {
    WeaponWare* chosen = inventory->Promote(Kind("weapons.ruby_staff"), 1);
    chosen->Mount(*role);
    player->Promote(*role->GetSource(), 1);
    EXPECT_EQ(role->inventory->weapon, chosen);
}

class PaymentTest : public EarlierGameTest {};

TEST_F(PaymentTest, NothingIsPaidOnTheDiskForWhatIsNotThere) {
    const auto cultivate = [] { PlayerController::GetMain()->playingRole->cultivation->ShortCultivate(); };
    const auto drink = [] {
        PlayerInventory& bag = *PlayerInventory::GetMain();
        PlayerController& player = *PlayerController::GetMain();
        // Relies on the elixir that is spawned before the deal being the last in the bag.
        bag.elixir->wares.back()->Mount(*player.playingRole);
        player.SavePaidGrowth();
    };
    const auto winRole = [] {
        GachaMachine& gacha = *HomeGameMode::GetMain()->gachaMachine;
        gacha.legendRollCount = 97;
        PlayerInventory::GetMain()->AddFate(-1);
        gacha.Roll(1);
    };
    const std::string role = ArchiveSystem::GetRolePath(Account::admin);
    const std::string inventory = ArchiveSystem::GetInventoryPath(Account::admin);
    const std::string gacha = ArchiveSystem::GetGachaPath(Account::admin);
    const struct {
        const char* name;
        std::function<void()> deal;
        // What is gained stands before what pays for it, so a failure between two files never
        // leaves a payment without its goods.
        std::vector<std::string> files; ///< In the order in which they must be written.
    } deals[] = {{"cultivation", cultivate, {role, inventory}},
                 {"elixir", drink, {role, inventory}},
                 {"won role", winRole, {role, inventory, gacha}}};
    for (const auto& [name, deal, files] : deals) {
        for (const std::string& blocked : files) {
            SCOPED_TRACE(Concat(name, " without ", std::filesystem::path(blocked).stem().string()));
            Restart();
            // The old saves go before home is reached, so that nothing from the deal before is
            // loaded.
            std::filesystem::remove_all(ArchiveSystem::GetSaveDirectory());
            PlayerController& player = *ReachHome().playerController;
            PlayerInventory& bag = *player.playerInventory;
            bag.AddExp(1000);
            bag.AddFate(10);
            WareProducer::SpawnEquip(*bag.GetWareSource("elixir"), 0, bag);
            player.SaveAll();
            std::vector<std::string> old;
            // Read after SaveAll, so that a later difference can come only from the deal.
            for (const std::string& file : files) old.push_back(Files::ReadText(file));
            const auto countWritten = [&] {
                // Counts the changed files from the front, then insists that the rest are
                // unchanged. If role and gacha had changed but not inventory, the count would be 1
                // and gacha would be reported.
                std::size_t count = 0;
                while (count < files.size() && Files::ReadText(files[count]) != old[count]) ++count;
                for (std::size_t rest = count; rest < files.size(); ++rest)
                    EXPECT_EQ(Files::ReadText(files[rest]), old[rest]) << files[rest];
                return static_cast<std::ptrdiff_t>(count);
            };

            // A folder with something in it now has the name of the backup, which makes saving the
            // blocked file fail.
            Files::Write(blocked + ".bak/in the way", "");
            deal();
            // These later saves must not overtake the blocked file, or the payment would be on the
            // disk before the goods.
            player.SaveInventory();
            player.SaveGacha();
            // The place of the blocked file equals the number of files before it: with inventory
            // blocked, the won role has written 1 file, and gacha must wait.
            EXPECT_EQ(countWritten(), std::ranges::find(files, blocked) - files.begin());
            EXPECT_NE(TakeErrors(), "");

            std::filesystem::remove_all(blocked + ".bak");
            // Nothing here asks for the role's file by name, yet it must be written too, so a save
            // that failed has to be made up for before those that follow it.
            player.SaveInventory();
            player.SaveGacha();
            EXPECT_EQ(countWritten(), std::ssize(files));
        }
    }
}

} // namespace
} // namespace Zorvan::Game::Earlier
