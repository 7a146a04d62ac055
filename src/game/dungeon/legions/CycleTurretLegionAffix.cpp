/*
 * Places turrets in a combat room and lets them charge and fire in step with the battle timer.
 * Prepare fills turretList, Affect starts the coroutine that drives those turrets, and Defect ends
 * both the coroutine and their attacks. Prepare has to run before Affect, because the coroutine
 * reads the arena that Prepare stores.
 */
#include "game/dungeon/legions/CycleTurretLegionAffix.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/CombatArena.h"
#include "game/dungeon/directors/TurretDirector.h"
#include "game/dungeon/gadgets/Turret.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/items/descriptions/HeroItemDescriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FTurretLegionAffixEntityData, source, spawnSlot, chargeDuration);
ZORVAN_RECORD(FCycleTurretLegionAffixData, turrets, cyclePeriod);
ZORVAN_DESCRIBE(CycleTurretLegionAffixSourceBranch) {
    ZORVAN_OPTIONAL(legionAffix);
    type.Main("legionAffix");
}

void CycleTurretLegionAffixLeaf::Construct() {
    LegionAffixLeaf::Construct();
    // The task needs the leaf's object. Affect and Defect dereference the task without a check, so
    // Construct must run before them.
    fightTask.emplace(*GetObject());
}

void CycleTurretLegionAffixLeaf::Prepare(CombatArenaLeaf* arena, FProbe* probe) {
    combatArena = arena;
    const RoomSlotMuzzleLeaf* slots = arena->GetRoom()->GetCombatSlotMuzzle();
    for (const FTurretLegionAffixEntityData& entry : defineData->turrets) {
        // A room without combat slots gives null here, and then no turret is placed.
        Node* slot = slots && entry.spawnSlot ? slots->GetSlot(entry.spawnSlot->GetSymbol()) : nullptr;
        if (!slot) continue;
        // The list keeps a pointer into defineData->turrets, so that vector must not change while
        // the affix is in use.
        if (const TurretChunk* turret = TurretDirectorLeaf::Get()->GenerateTurret(entry.source, slot, probe))
            turretList.push_back({turret->turret, &entry});
    }
}

void CycleTurretLegionAffixLeaf::Affect(CombatArenaLeaf*, FProbe*) { fightTask->Start(RunFight()); }

Routine CycleTurretLegionAffixLeaf::RunFight() {
    const float period = defineData->cyclePeriod;
    for (int cycle = 0;; co_await NextFrame()) {
        const float time = combatArena->GetBattleTimer()->timeValue;
        // The first frame with a time above 0 begins the first cycle. With a period of 10, the
        // next one begins just after 10 seconds.
        if (time / period > static_cast<float>(cycle)) {
            for (FTurretEntity& entity : turretList) entity.hasAttacked = false;
            ++cycle;
        }
        for (FTurretEntity& entity : turretList) {
            if (entity.hasAttacked) continue;
            TurretLeaf& turret = *entity.turretObj->GetTurret();
            // With a period of 10 and a chargeDuration of 4, time 12 gives 2 / 4 = 0.5, and the
            // shot comes at 14. If chargeDuration is not below the period, the charge stays under
            // 1 and the turret never fires.
            const float charge = std::fmod(time, period) / entity.entry->chargeDuration;
            turret.SetEnergy(charge);
            entity.hasAttacked = charge >= 1;
            if (entity.hasAttacked) turret.StartAttack(nullptr);
        }
    }
}

void CycleTurretLegionAffixLeaf::Defect(CombatArenaLeaf*, FProbe* probe) {
    fightTask->Stop();
    for (const FTurretEntity& entity : turretList) entity.turretObj->GetTurret()->StopAttack(probe);
}

void CycleTurretLegionAffixSourceBranch::DataLoaded() {
    LegionAffixSourceBranch::DataLoaded();
    for (const FTurretLegionAffixEntityData& entry : legionAffix.turrets)
        if (entry.source) entry.source->LoadData();
}

AffixLeaf* CycleTurretLegionAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = asking->NewLeaf<CycleTurretLegionAffixLeaf>();
    leaf->defineData = &legionAffix;
    return leaf;
}

std::string CycleTurretLegionAffixSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                                 FProbe*) {
    if (propertyName != "value") return std::string(NoProperty);
    // Counts the configured turrets, including those for which Prepare finds no slot.
    return HeroItemDescriptorLeaf::ToPropertyColorText(std::to_string(legionAffix.turrets.size()));
}

} // namespace Zorvan::Game
