#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "game/GameTest.h"
#include "game/dungeon/arenas/CombatArena.h"
#include "game/dungeon/arenas/CombatArenaSource.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/chests/RewardAffix.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/legions/LegionRune.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/items/cards/Card.h"
#include "game/player/HeroInventory.h"
#include "game/roles/enemies/Enemy.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/FinalDropListView.h"
#include "game/screens/battle/DropItemSlot.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/screens/battle/DungeonMissionClearWindow.h"
#include "game/shell/GameConfig.h"
#include "tree/store/SaveThread.h"

namespace Zorvan::Game {

/// Plays a run without walking or aiming. The hero is revived after each death.
class DungeonTest : public GameTest {
protected:
    static DungeonStageTableAsset& Table() { return *DungeonStageTableAsset::Get(); }
    static DungeonStageLeaf& Stage() { return *StageDirectorLeaf::Get()->GetCurrentStage(); }
    static DungeonArenaLeaf& Arena() { return *Stage().GetCurrentArena(); }
    static CombatArenaLeaf& Combat() { return dynamic_cast<CombatArenaLeaf&>(Arena()); }
    static const auto& Chests() { return ChestDirectorLeaf::Get()->GetChests(); }
    static const auto& Gates() { return GateDirectorLeaf::Get()->GetGates(); }
    static const auto& Enemies() { return EnemyDirectorLeaf::Get()->GetEnemyPawns(); }
    static HeroCraftBagLeaf& Purse() { return *HeroInventoryLeaf::Get()->craftBagLeaf; }
    static const DungeonCanvasDefine& Canvas() { return *DungeonHUDLeaf::Get()->GetCanvas(); }
    static bool IsOffering() { return Canvas().dropItemWindow->GetNode().IsActive(); }
    template<class T> static T* Content(const std::string& path) { return Assets::Load<T>("dungeon/" + path); }

    /// Begins a new run, or resumes the saved one.
    static void Begin() {
        ReachDungeon();
        GameConfigAsset::Get()->debug.hero.autoRevive = true;
        Settle();
    }
    /// Restarts the program as after a crash: what it writes while it ends is lost.
    void Kill() const {
        namespace fs = std::filesystem;
        const TemporaryFolder onDisk;
        SaveThread::Finish(); // the disk has caught up
        fs::copy(saves.GetPath(), onDisk.GetPath(), fs::copy_options::recursive);
        Restart();
        fs::remove_all(saves.GetPath());
        fs::copy(onDisk.GetPath(), saves.GetPath(), fs::copy_options::recursive);
    }
    /// Plays until the arena waits for the player.
    static void Settle() {
        PlayUntil("something to do in " + Stage().GetArenaTitle(), [] {
            if (!Stage().CanTeleport()) return false;
            if (Arena().Is<FightArenaLeaf>()) return StageDirectorLeaf::Get()->IsFighting();
            return Chests().empty() ? !Gates().empty() && Gates().back()->GetGate()->IsVisible()
                                    : Chests().back()->GetChest()->IsVisible();
        });
    }

    /// Returns the kind of an arena, such as "Combat", "Elite" or "Lobby".
    static std::string KindOf(const DungeonArenaLeaf* arena) {
        return arena ? arena->GetMisc()->symbol.substr(std::string("ArenaMisc_").size()) : "Exit";
    }
    static std::string NameOf(const DungeonArenaLeaf* arena) {
        FDungeonArenaClassArchive record;
        if (arena) arena->SerializeSource(record, nullptr);
        return Concat(KindOf(arena), "(", record.source, " ", record.reward, " ", record.elite, ")");
    }
    static std::string ListChests() {
        std::string list;
        for (const auto& chest : Chests())
            list += (list.empty() ? "" : " ") + chest->sourceAsset->chestName.substr(std::string("Chest_").size());
        return list;
    }
    static std::string ListOffer() {
        std::string list;
        for (const auto& item : CardDirectorLeaf::Get()->GetGeneratedGroup().GetCardItems())
            list += item->GetCard()->GetItemName() + " ";
        return list;
    }

    static ChestChunk* FindChest(const std::function<bool(EChestCategory)>& isWanted) {
        const auto found =
            std::ranges::find_if(Chests(), [&](const auto& chest) { return isWanted(chest->GetCategory()); });
        return found == Chests().end() ? nullptr : found->Get();
    }
    /// Returns a chest that costs nothing, or else the first one.
    static ChestChunk& FreeChest() {
        ChestChunk* chest = FindChest([](EChestCategory category) { return category < EChestCategory::Shop; });
        return chest ? *chest : *Chests().front();
    }
    static void Open(const ChestChunk& chest) {
        chest.GetChest()->Interact(nullptr);
        PlayUntil("the offer",
                  [] { return IsOffering() && Canvas().dropItemWindow->GetEffectState() != EffectState::appear; });
    }
    static void Pick(int slot) {
        Canvas().dropItemWindow->Select(slot);
        Canvas().dropItemWindow->Pick();
    }
    /// Takes the first card of the open chest that the hero can pay for, and waits for the next round.
    static void FinishRound() {
        const int round = ChestDirectorLeaf::Get()->GetLootRound();
        const auto slots = Canvas().dropItemWindow->GetNode().GetAllBelow<DropItemSlot>();
        Pick(static_cast<int>(std::ranges::find_if(slots, &DropItemSlot::CanBePicked) - slots.begin()));
        PlayUntil("the next round", [&] {
            auto* relics = Canvas().dropItemWindow->GetNode().GetBelow<FinalDropListView>(false);
            if (IsOffering() && relics) relics->CloseResult();
            return ChestDirectorLeaf::Get()->GetLootRound() > round && !IsOffering();
        });
        Settle();
    }
    static void Loot() {
        while (!Chests().empty()) {
            Open(FreeChest());
            FinishRound();
        }
    }
    /// Goes through the gate to the first of these kinds that is on offer, or else through the leftmost gate.
    static void TakeGate(std::initializer_list<const char*> kinds = {}) {
        GateLeaf* chosen = Gates().front()->GetGate();
        for (auto kind = std::rbegin(kinds); kind != std::rend(kinds); ++kind)
            for (const auto& gate : Gates())
                if (KindOf(gate->GetGate()->destArenaPointer) == *kind) chosen = gate->GetGate();
        const DungeonArenaLeaf* dest = chosen->destArenaPointer;
        chosen->Interact(nullptr);
        PlayUntil("the next arena", [&] { return &Arena() == dest; });
        Settle();
    }
    static void EndFight() {
        PlayUntil("the boss to stand",
                  [] { return Arena().Is<CombatArenaLeaf>() || Enemies().back()->GetEnemyObject()->IsAlive(); });
        Stage().FinishArena();
        PlayUntil("the reward", [] { return Arena().Is<LootArenaLeaf>(); });
        Settle();
    }
    /// Kills an enemy on behalf of the hero. Returns false if there is none.
    static bool KillOne() {
        const auto victim =
            std::ranges::find_if(Enemies(), [](const auto& enemy) { return enemy->GetEnemyObject()->IsAlive(); });
        if (victim == Enemies().end()) return false;
        (*victim)->GetEnemyObject()->Finish(MakeRef<FProbeContext>());
        return true;
    }
    /// Goes from the lobby into the first fight, and gives it this prize and this rune.
    static void EnterFirstFight(const std::string& prize = "", const std::string& rune = "") {
        Loot();
        DungeonArenaLeaf& fight = *Arena().GetNextArenas().front();
        fight.SetRewardAffixSource(prize.empty() ? nullptr
                                                 : Content<RewardAffixSourceAsset>("prizes.json#Prize_" + prize));
        fight.SetEliteAffixClass(rune.empty() ? nullptr : Content<LegionRuneChunk>("runes.json#Rune_" + rune));
        TakeGate();
    }
};

} // namespace Zorvan::Game
