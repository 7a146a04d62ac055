/*
 * Measures a run while it is played. The constructor counts the bags and listens for the hero's
 * hurts; then Watch, called after each frame, opens an entry whenever a new fight arena is entered
 * and keeps its figures up to date, while NoteHit adds the damage of each hit to the latest entry.
 * Both lean on the arena that Watch has stored. GetResult can be asked at any time, as it
 * completes a copy and leaves the record as it is.
 */
#include "journey/RunRecord.h"

#include <filesystem>

#include "engine/core/Text.h"
#include "game/ammo/AmmoTarget.h"
#include "game/ammo/CommonBullet.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/damage/DungeonDamage.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

namespace {

RunResult CountBags() {
    const CultivateItemInventoryLeaf& bags = *CultivateItemInventoryLeaf::Get();
    RunResult counts;
    counts.experience = static_cast<int>(bags.craftBagLeaf->GetExp());
    counts.fate = static_cast<int>(bags.craftBagLeaf->GetFate());
    counts.equipment = static_cast<int>(bags.weaponBagLeaf->itemList.size() + bags.armorBagLeaf->itemList.size());
    return counts;
}

/// Returns the kind of beast that a hit comes from. A turret's shot has no role behind it.
std::string Blame(const FAmmoTargetProbeContext& hit) {
    // The order matters: without a bullet there is nobody to ask for, and only a bullet without a
    // role counts as a turret's.
    if (!hit.GetBullet()) return "Affliction";
    const RoleBranch* shooter = hit.GetBullet()->GetRoleObject();
    if (!shooter) return "Turret";
    const std::string& name = shooter->GetNode().name;
    // Cuts off what follows a bracket, so that "Wolf(3)" and "Wolf(7)" are tallied as one kind.
    // Without a bracket, find returns npos and the whole name stays.
    return name.substr(0, name.find('('));
}

} // namespace

float RunResult::GetHealthLost() const {
    float sum = 0;
    // The sum can pass 1 when the hero is healed on the way.
    for (const FightResult& fight : fights) sum += fight.healthLost;
    return sum;
}

std::string RunResult::Tell() const {
    // Reads like "lost to Wolf at 1-3 after 3 fights, 4 cards and 5.2 minutes". The place is left
    // out before the first fight, when there is no last entry to name.
    return Concat(isWon ? "won" : "lost to " + killedBy, fights.empty() ? "" : " at " + fights.back().arena, " after ",
                  fights.size(), " fights, ", cards.size(), " cards and ", Format("{0:F1}", minutes), " minutes");
}

std::string RunResult::TellDetails() const {
    std::string text = "fights";
    for (const FightResult& fight : fights)
        text +=
            Concat(" ", fight.room, "/", std::lround(fight.seconds), "s/", std::lround(fight.healthLost * 100), "%");
    text += "; cards";
    for (const std::string& card : cards) text += " " + card;
    return text;
}

RunRecorder::RunRecorder() : hero(HeroBranch::Get()), before(CountBags()) {
    hero->GetHeroSurvive()->OnHurt().Add({this, &RunRecorder::NoteHit});
}

RunRecorder::~RunRecorder() {
    // Takes away the same pair of object and method that the constructor added, so that no later
    // hit calls a recorder that is gone.
    if (hero) hero->GetHeroSurvive()->OnHurt().Remove({this, &RunRecorder::NoteHit});
}

void RunRecorder::Watch(float seconds) {
    const StageDirectorLeaf& director = *StageDirectorLeaf::Get();
    result.minutes += seconds / 60;
    // The exchange stores the current arena and returns the former one, so this is true just in
    // the first frame of an arena.
    const bool isNewArena = std::exchange(arena, director.GetCurrentArena()) != director.GetCurrentArena();
    if (!arena->Is<FightArenaLeaf>()) return;
    if (isNewArena)
        result.fights.push_back({.arena = director.GetCurrentStage()->GetArenaTitle(),
                                 .room = std::filesystem::path(arena->GetRoomAssetGUID()).stem(),
                                 .isBoss = arena->Is<BossArenaLeaf>()});
    FightResult& fight = result.fights.back();
    // Time adds up only while there is fighting, but damage and stones are overwritten each frame,
    // so the entry keeps their last values from before the hero left the arena.
    if (director.IsFighting()) fight.seconds += seconds;
    fight.damageDealt = director.arenaDamageAnalyst;
    fight.stones = static_cast<int>(HeroInventoryLeaf::Get()->craftBagLeaf->GetStone());
}

void RunRecorder::NoteHit(FAmmoTargetProbeContext* hit) {
    if (!arena || !arena->Is<FightArenaLeaf>()) return; // the price of a card
    // There is an entry to add to, because Watch adds one in the same call in which it stores a
    // new fight arena.
    result.fights.back().healthLost += hit->GetDamage()->valueData / hero->GetHeroState()->GetHealthMax();
    if (hit->GetDamage()->resultValue > 0) lastHurtBy = Blame(*hit);
}

RunResult RunRecorder::GetResult() const {
    RunResult run = result;
    // A hero who no longer exists counts as lost, like one without health.
    run.isWon = hero && hero->GetHeroState()->GetHealth() > 0;
    if (!run.isWon) run.killedBy = lastHurtBy;
    run.cards = HeroInventoryLeaf::Get()->GetCardArchives();
    const RunResult now = CountBags();
    // The bags hold what earlier runs brought too, so only the difference belongs to this run.
    run.experience = now.experience - before.experience;
    run.fate = now.fate - before.fate;
    run.equipment = now.equipment - before.equipment;
    return run;
}

} // namespace Zorvan::Game
