/*
 * Holds one player's progress in memory and moves it between the hero cultivations, the bags and
 * the save records. At start, PreConstruct builds the cultivations and Construct then binds the
 * records to their files. When a player is loaded, the Player record has to be filled before
 * PlayerLoaded reads the active hero from it and loads the rest. Saving runs the other way:
 * SerializeState rebuilds the hero records, and SaveState writes them. The cultivations share one
 * serializer, whose archive pointer selects the current record. A background routine adds wisdom
 * until it is stopped.
 */
#include "game/cultivation/CultivateState.h"

#include "game/accounts/AccountProcessor.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/CommonAttributeSerializer.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/saves/CultivateArchive.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/saves/PlayerArchive.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleStatePanel.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/screens/home/RoleStateView.h"
#include "game/shell/GameSystem.h"
#include "game/stats/Vessel.h"
#include "game/stats/VesselBattle.h"
#include "game/tutorials/UserGuide.h"

namespace Zorvan::Game {

namespace {

// This name identifies a hero in both save files, and FindHero turns it back into a class when a
// player is loaded.
const std::string& GetSavedHeroName(const HeroPawnChunk* heroClass) { return heroClass->_heroSource->_roleName; }

// Refreshes the places that depend on wisdom. The battle window, its panel, the HUD and the offer
// may each be absent and are then skipped.
void ShowWisdom() {
    RoleStatePanel::RefreshAtHome();
    const BattleWindow* window = DungeonHUDLeaf::FindBattleWindow();
    if (window && window->GetBattleStatePanel()) window->GetBattleStatePanel()->Refresh();
    const DungeonHUDLeaf* hud = DungeonHUDLeaf::Get();
    if (DropItemWindow* offer = hud ? hud->GetCanvas()->dropItemWindow.Get() : nullptr) offer->RefreshPrices();
}

} // namespace

CultivateStateLeaf::CultivateStateLeaf()
    : cultivateInventory(New<CultivateItemInventoryLeaf>()), dungeonLevelStateLeaf(New<DungeonLevelStateLeaf>()),
      cultivateAttributeSerializerLeaf(New<CommonAttributeSerializer>()), userGuideLeaf(New<UserGuideLeaf>()),
      playerArchive(New<PlayerArchiveContent>()), cultivationArchive(New<CultivateArchiveContent>()),
      cultivationArchiveSerializer(New<CultivateArchiveSerializer>()) {}

CultivateStateLeaf* CultivateStateLeaf::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->cultivateSystemLeaf : nullptr;
}

void CultivateStateLeaf::PreConstruct() {
    if (const HeroTableAsset* table = HeroTableAsset::Get()) {
        for (const Ptr<HeroPawnChunk>& heroClass : table->_heroes) {
            if (heroClass) cultivations.push_back(NewOwned<HeroCultivationLeaf>(this, heroClass.Get()));
        }
    }
    // This must come after the loop, because it takes the first cultivation as the active hero.
    // Without a table there are none, and the active hero becomes null.
    ResetPlayerState();
}

void CultivateStateLeaf::Construct() {
    Leaf::Construct();
    ConstructLeaf(playerArchive);
    GameArchiveSystemLeaf::Get()->InitPlayerFile(playerArchive);
    ConstructLeaf(cultivationArchive);
    GameArchiveSystemLeaf::Get()->InitCultivateStateFile(cultivationArchive);
}

void CultivateStateLeaf::ConstructCultivations() {
    // std::exchange returns the old flag and sets it, so the first call sees false and goes on,
    // while later calls return here.
    if (std::exchange(areCultivationsConstructed, true)) return;
    ConstructLeaf(cultivateInventory);
    for (HeroCultivationLeaf* cultivation : cultivations) ConstructLeaf(cultivation);
}

void CultivateStateLeaf::ResetPlayerState() {
    playerArchive->Clear();
    // Reading back the record that was just cleared is what resets the dungeon levels and
    // tutorials.
    DeserializePlayerState();
    activeHeroClassChunk = cultivations.empty() ? nullptr : cultivations.front()->heroClassChunk.Get();
}

void CultivateStateLeaf::UnloadPlayer() {
    for (HeroCultivationLeaf* cultivation : cultivations) cultivation->Reset();
    cultivateInventory->Clear();
    cultivationArchive->heroes.clear();
}

void CultivateStateLeaf::PlayerLoaded() {
    // A saved name that matches no hero keeps the current active hero, and the record is changed
    // in memory to match.
    if (HeroPawnChunk* saved = HeroTableAsset::Get()->FindHero(playerArchive->hero.active))
        activeHeroClassChunk = saved;
    else if (activeHeroClassChunk)
        playerArchive->hero.active = GetSavedHeroName(activeHeroClassChunk);
    cultivateInventory->LoadArchive();
    LoadState();
    // Runs after the bags and hero records are loaded, so that it works on the loaded state of
    // each hero.
    for (HeroCultivationLeaf* cultivation : cultivations) cultivation->EnsureWeapon();
    ConstructVesselAttributes();
    StartWisdomRecovery();
}

void CultivateStateLeaf::InitNewPlayer(FProbe* probe) {
    ConstructVesselAttributes();
    userGuideLeaf->InitNewPlayer(probe);
    for (HeroCultivationLeaf* cultivation : cultivations) cultivation->InitNewHero(probe);
    StartWisdomRecovery();
}

void CultivateStateLeaf::Clear(FProbe* probe) {
    for (HeroCultivationLeaf* cultivation : cultivations) cultivation->ClearBattleAffixes(probe);
    Leaf::Clear(probe);
}

void CultivateStateLeaf::SerializePlayerState(FProbe* probe) {
    dungeonLevelStateLeaf->Serialize(*playerArchive, probe);
    userGuideLeaf->Serialize(*playerArchive, probe);
}

void CultivateStateLeaf::DeserializePlayerState(FProbe* probe) {
    dungeonLevelStateLeaf->Deserialize(*playerArchive, probe);
    userGuideLeaf->Deserialize(*playerArchive, probe);
}

void CultivateStateLeaf::SerializeState(FProbe* probe) {
    cultivationArchive->heroes.clear();
    for (const HeroCultivationLeaf* cultivation : cultivations) {
        // The pointer is set anew for each hero, because emplace_back may move the earlier records
        // and leave old pointers dangling.
        cultivationArchiveSerializer->archive = &cultivationArchive->heroes.emplace_back();
        cultivationArchiveSerializer->archive->source = GetSavedHeroName(cultivation->heroClassChunk);
        cultivation->Serialize(cultivationArchiveSerializer, probe);
    }
    cultivationArchiveSerializer->archive = nullptr;
}

bool CultivateStateLeaf::SaveState(FProbe* probe) {
    SerializeState(probe);
    return GameArchiveSystemLeaf::Get()->SaveCultivateState(AccountProcessorLeaf::Get()->GetPlaying());
}

void CultivateStateLeaf::LoadState(FProbe* probe) {
    GameArchiveSystemLeaf::Get()->LoadCultivateState(AccountProcessorLeaf::Get()->GetCurrent());
    for (FHeroCultivateArchive& record : cultivationArchive->heroes) {
        cultivationArchiveSerializer->archive = &record;
        // A record with an unknown name gives a null class. PreConstruct never stores a
        // cultivation for a null class, so nothing matches and the record is skipped.
        if (HeroCultivationLeaf* cultivation = GetCultivation(HeroTableAsset::Get()->FindHero(record.source)))
            cultivation->Deserialize(cultivationArchiveSerializer, probe);
    }
    cultivationArchiveSerializer->archive = nullptr;
}

HeroCultivationLeaf* CultivateStateLeaf::GetCultivation(const HeroPawnChunk* heroClass) const {
    const auto found = std::ranges::find(cultivations, heroClass, &HeroCultivationLeaf::heroClassChunk);
    return found == cultivations.end() ? nullptr : *found;
}

void CultivateStateLeaf::ConstructVesselAttributes() {
    for (HeroCultivationLeaf* cultivation : cultivations) {
        cultivation->vesselLeaf->ConstructAttributes();
        cultivation->vesselBattleLeaf->ConstructAttributes();
    }
}

// The value must not be null, because its name is read for the record.
void CultivateStateLeaf::SetActiveHeroClass(HeroPawnChunk* value) {
    activeHeroClassChunk = value;
    playerArchive->hero.active = GetSavedHeroName(value);
    AccountProcessorLeaf::Get()->SavePlayer();
}

void CultivateStateLeaf::StartWisdomRecovery() {
    // Stops the previous routine first, so that signing in again does not leave two routines that
    // each add wisdom.
    StopWisdomRecovery();
    GetObject()->StartRoutine(wisdomRecovery, RecoverWisdom());
}

void CultivateStateLeaf::StopWisdomRecovery() { wisdomRecovery.Stop(); }

Routine CultivateStateLeaf::RecoverWisdom() {
    for (;;) {
        co_await RealSeconds(HeroTableAsset::Get()->defaultStatisticAsset->_defaultAttribute->wisdomRecoverPeriod);
        // Without a playing account the point is skipped, not saved up, and a full new wait
        // begins.
        if (!AccountProcessorLeaf::Get()->GetPlaying()) continue;
        cultivateInventory->craftBagLeaf->AddWisdom(1);
        cultivateInventory->craftBagLeaf->SaveArchive(SaveTime::Soon);
        ShowWisdom();
    }
}

} // namespace Zorvan::Game
