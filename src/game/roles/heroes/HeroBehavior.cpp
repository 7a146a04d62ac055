/*
 * Interrupts the hero's poses when he is paused or finished. Both events let the base class react
 * first and then run the same cancel sequence.
 */
#include "game/roles/heroes/HeroBehavior.h"

#include "game/player/HeroInventory.h"
#include "game/player/HeroItemGroup.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

// The cast is unchecked, so the behaviour must belong to a hero, and its role must already be set.
HeroLeaf& GetHeroOf(const RoleBehaviorLeaf& behavior) { return *static_cast<HeroLeaf*>(behavior.GetCommonRole()); }

void HeroBehaviorLeaf::Pause(FProbe* probe) {
    BattleRoleBehaviorLeaf::Pause(probe);
    CancelPoses();
}

void HeroBehaviorLeaf::Finished(FProbe* probe) {
    BattleRoleBehaviorLeaf::Finished(probe);
    CancelPoses();
}

void HeroBehaviorLeaf::CancelPoses() {
    PoseCacheBehaviorLeaf* poseCache = GetBattleRole()->GetPoseCache();
    poseCache->ExpireNextWand(); // otherwise the next wand would start when the current pose is cancelled
    // Without an inventory there are no groups to cancel, but the pose cache is still stopped
    // below.
    if (const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get())
        for (const EHeroItemGroupType group : {EHeroItemGroupType::Main, EHeroItemGroupType::Sub})
            inventory->GetGroup(group)->Cancel(PoseCacheBehaviorLeaf::GetStopProcedure());
    poseCache->StopWand();
}

} // namespace Zorvan::Game
