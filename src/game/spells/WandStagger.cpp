/*
 * Staggers a wand from Play until Stopped. Both calls pass the task's own attribute, so a task
 * withdraws the same hold that it placed.
 */
#include "game/spells/WandStagger.h"

#include "engine/core/Describe.h"
#include "game/emitters/BattleBarrel.h"
#include "game/items/wands/BattleWand.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(WandStaggerSourceBranch);

void WandStaggerLeaf::Play(FProbe* probe) {
    TaskSpellLeaf::Play(probe);
    if (wandPtr) wandPtr->SetStagger(attributeLeaf, true);
}

void WandStaggerLeaf::Stopped(FProbe* probe) {
    TaskSpellLeaf::Stopped(probe);
    if (wandPtr) wandPtr->SetStagger(attributeLeaf, false);
}

SpellLeaf* WandStaggerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<WandStaggerLeaf>(asking);
    // For an asker of another kind wandPtr stays null, and the task runs without touching a wand.
    if (const auto* barrel = Cast<BattleBulletBarrelLeaf>(asking)) leaf->wandPtr = barrel->wandPointer;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
