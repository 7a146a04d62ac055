/*
 * Spawns the hero at the player start and carries lost health and mana across a save. RecordState
 * reads the living hero, and Serialize then writes that record to the stream. On resuming,
 * Deserialize comes first, and RetrieveState applies the record once the hero exists.
 */
#include "game/dungeon/directors/HeroDirector.h"

#include <cmath>

#include "game/cultivation/CultivateState.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroState.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/GameCameraMovement.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game {

HeroPawnChunk* HeroDirectorLeaf::GetHeroClass() const {
    const GameConfigAsset* config = GameConfigAsset::Get();
    // The debug setting wins over the hero chosen in the cultivation state.
    if (config && config->debug.hero.spawnDebugHero) return config->debug.hero.GetClass();
    return CultivateStateLeaf::Get()->GetActiveHeroClass();
}

HeroPawnChunk* HeroDirectorLeaf::SpawnHero(HeroPawnChunk* pawnClass) {
    auto* hero = SpawnRole<HeroPawnChunk>(pawnClass, GetStartTransform(), nullptr);
    HeroCameraMovement* camera = DungeonGameModeBranch::Get()->GetHeroCamera();
    if (hero && camera) camera->target = &hero->GetNode();
    return hero;
}

void HeroDirectorLeaf::RecordState() {
    const HeroBranch* hero = HeroBranch::Get();
    // Without a hero, the last record stays as it was.
    if (!hero) return;
    const HeroRoleStateLeaf& state = *hero->GetHeroState();
    // Stored as current minus maximum, rounded to a whole number: 70.4 of 100 health gives -29.6
    // and is kept as -30. A full hero gives 0, whatever the maximum is.
    stateArchiveData.healthDelta = static_cast<int>(std::nearbyint(state.GetHealth() - state.GetHealthMax()));
    stateArchiveData.manaDelta = static_cast<int>(std::nearbyint(state.GetMana() - state.GetManaMax()));
}

void HeroDirectorLeaf::RetrieveState() {
    const HeroBranch* hero = HeroBranch::Get();
    if (!hero) return;
    hero->GetHeroState()->healthDelta = static_cast<float>(stateArchiveData.healthDelta);
    hero->GetHeroState()->manaDelta = static_cast<float>(stateArchiveData.manaDelta);
}

void HeroDirectorLeaf::SerializeArchive(FProbe* probe) {
    Serialize(DungeonGameStateLeaf::Get()->GetArchiveStream(), probe);
}

void HeroDirectorLeaf::Serialize(BattleStateArchiveStreamLeaf* stream, FProbe*) {
    stream->hero.state = stateArchiveData;
}

void HeroDirectorLeaf::Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe*) {
    stateArchiveData = stream->hero.state;
}

HeroDirectorLeaf* HeroDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetHeroDirector() : nullptr;
}

} // namespace Zorvan::Game
