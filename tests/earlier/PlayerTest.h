#pragma once

#include "earlier/FightTest.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/player/WareProducer.h"
#include "earlier/shell/ArchiveFile.h"
#include "earlier/wares/WareSource.h"

namespace Zorvan::Game::Earlier {

/// A fight whose player has loaded the saves of the built-in account, without any screens.
class PlayerTest : public FightTest {
protected:
    Ptr<PlayerController> player;
    Ptr<PlayerInventory> inventory;
    Ptr<Role> role; ///< The playing one.

    PlayerTest() { Reload(); }

    /// Ends the program as a kill would, and loads what has been saved.
    void Reload() {
        if (player) player->GetNode().DestroyNow(); // Otherwise it would save once more.
        Begin();
        GamePlayer& person = *Game_Deprecate::GetDefaultPlayer();
        player = &Instantiate(Load<PlayerController>("player/controller"));
        player->PreLoad();
        person.playerController = player;
        person.Load();
        player->PostLoad();
        player->SelectPlayingRole(player->playingRoleId);
        player->UseHero();
        inventory = player->playerInventory;
        role = player->playingRole;
    }
    void SaveAndReload() {
        player->SaveAll();
        Reload();
    }
    /// Replaces the hero by the one of the playing role, with all that the role wears.
    void BeginRun() {
        SpawnHero("heroes/pyromancer", [&](Hero& spawned) { spawned.role = role; });
    }

    /// Returns the kind of ware with that asset id.
    WareSource& Kind(const std::string& assetId) const { return *Ptr(inventory->GetWareSource(assetId)); }
    int Count(const std::string& assetId) const {
        return PlayerInventory::CountStack(inventory->GetWares(&Kind(assetId)));
    }
    SuiteWare& Forge(const std::string& assetId, int potential = 100) const {
        return *Cast<SuiteWare>(WareProducer::SpawnEquip(Kind(assetId), potential, *inventory));
    }
};

} // namespace Zorvan::Game::Earlier
