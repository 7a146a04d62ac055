/*
 * Keeps a role or a wand in a special state while a task runs. Play switches the state on, and
 * Stop or Stopped switches it off, so a change to one side needs its counterpart on the other. The
 * role is looked up anew each time, while the wand is stored when the leaf is created.
 */
#include "game/spells/StateSpells.h"

#include "engine/core/Describe.h"
#include "engine/render/Renderer.h"
#include "game/emitters/BattleBarrel.h"
#include "game/items/wands/BattleWand.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(IncollidableSpellSourceBranch, InvincibleSpellSourceBranch, RotateModelToAimSourceBranch,
                WandStaggerSourceBranch);

namespace {

template<class Role> Role* RoleServedBy(const Leaf& leaf) {
    const SkillBranch* object = leaf.GetSkillObject();
    return object ? Cast<Role>(object->GetRoleObject()) : nullptr;
}

} // namespace

void IncollidableSpellLeaf::Play(FProbe* probe) {
    TaskSpellLeaf::Play(probe);
    Hold(true);
}

void IncollidableSpellLeaf::Stop(FProbe* probe) {
    TaskSpellLeaf::Stop(probe);
    Hold(false);
}

void IncollidableSpellLeaf::Hold(bool isOn) {
    // The same attributeLeaf goes with both calls, which ties the switching off to the earlier
    // switching on. If the role is no hero, nothing is held.
    if (const auto* hero = RoleServedBy<HeroBranch>(*this))
        hero->GetHeroSurvive()->SetIncollidable(attributeLeaf, isOn);
}

SpellLeaf* IncollidableSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<IncollidableSpellLeaf>();
}

SpellLeaf* InvincibleSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<InvincibleSpellLeaf>();
}

void RotateModelToAimLeaf::Play(FProbe* probe) {
    TaskSpellLeaf::Play(probe);
    const auto* role = RoleServedBy<CommonRoleBranch>(*this);
    const FRoleSlotData* slots = role ? role->GetSlots() : nullptr;
    // Without a body root or an aim, neither the body nor the picture is touched.
    if (!slots || !slots->bodyRoot || !slots->_aimSkill) return;
    slots->bodyRoot->SetRotation(slots->_aimSkill->GetRotation());
    if (Renderer* picture = role->GetBodyModel()->GetPrimitive()) picture->GetNode().SetLocalRotation(Quat(1, 0, 0, 0));
}

void RotateModelToAimLeaf::Stop(FProbe* probe) {
    TaskSpellLeaf::Stop(probe);
    const auto* role = RoleServedBy<CommonRoleBranch>(*this);
    // The root gets the identity, not a remembered rotation, so a turn that it had before Play
    // doesn't come back.
    if (Node* bodyRoot = role ? role->GetSlots()->bodyRoot.Get() : nullptr) bodyRoot->SetRotation(Quat(1, 0, 0, 0));
}

SpellLeaf* RotateModelToAimSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<RotateModelToAimLeaf>();
}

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
    // Only a barrel of this type can name a wand. Play and Stopped therefore check wandPtr before
    // they use it.
    if (const auto* barrel = Cast<BattleBulletBarrelLeaf>(asking)) leaf->wandPtr = barrel->wandPointer;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
