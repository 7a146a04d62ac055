/*
 * Carries spells from content to the hit hooks of new bullets and buffs. CreateSpell fills the
 * four hooks of a new builder from the matching source hooks, and Build later adds them to the
 * hooks of a component. The four kinds are listed by hand in each step, so a new kind must be
 * added to all of these lists.
 */
#include "game/spells/AttackBuilder.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBuff.h"
#include "game/ammo/CommonBullet.h"
#include "game/damage/AttackProcedureBehavior.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FAttackBuilderDefine, _usual, _direct, _critical, _kill);
ZORVAN_DESCRIBE(AttackBuilderSourceBranch) {
    ZORVAN_OPTIONAL(_attackBuilder);
    type.Main("_attackBuilder");
}

void AttackBuilderLeaf::Build(SkillBranch* component, FProbe*) {
    const AttackProcedureBehaviorLeaf* hooks = nullptr;
    if (const auto* bullet = Cast<CommonBulletBranch>(component)) hooks = bullet->GetAttackProcedureBehavior();
    if (const auto* buff = Cast<CommonBuffBranch>(component)) hooks = buff->GetAttackProcedureBehavior();
    // A component that is neither a bullet nor a buff leaves `hooks` null and gets no spells.
    if (!hooks) return;
    // Each hook goes to its counterpart. A spell that content put under `_kill`, for example, is
    // created in OnKill and added to the component's kill hook only.
    hooks->GetUsualProcedure()->AddProcedure(OnUsual());
    hooks->GetDirectProcedure()->AddProcedure(OnDirect());
    hooks->GetCriticalProcedure()->AddProcedure(OnCritical());
    hooks->GetKillProcedure()->AddProcedure(OnKill());
}

void AttackBuilderLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) {
    // Spells that do not implement IFormulaCombinable are skipped, so a hook may mix both sorts.
    for (const FProcedure* hook : {OnUsual(), OnDirect(), OnCritical(), OnKill()})
        for (SpellBranch* spell : hook->GetSpellObjects())
            if (auto* combinable = Cast<IFormulaCombinable>(spell)) combinable->AttachFormula(formula, probe);
}

std::string AttackBuilderLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                FProbe* probe) {
    return DescribeFirst(propertyName, className, probe, OnUsual(), OnDirect(), OnCritical(), OnKill());
}

void AttackBuilderSourceBranch::DataLoaded() {
    SkillBuilderSourceBranch::DataLoaded();
    // The four hooks are separate objects behind pointers in `_attackBuilder`, so loading is
    // passed on to each of them.
    for (FProcedureSourceData* hook : {OnUsual(), OnDirect(), OnCritical(), OnKill()}) hook->LoadData();
}

SpellLeaf* AttackBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<AttackBuilderLeaf>(asking);
    // The builder takes over the route of the skill that asks for it.
    leaf->SetRoute(IItemRoutable::GetRoute(asking));
    leaf->Construct();
    // The spells are created for `asking`, the same skill that the builder belongs to, and are
    // stored in the builder's hooks, where Build and AttachFormula find them.
    OnUsual()->CreateAction(leaf->OnUsual(), asking, probe);
    OnDirect()->CreateAction(leaf->OnDirect(), asking, probe);
    OnCritical()->CreateAction(leaf->OnCritical(), asking, probe);
    OnKill()->CreateAction(leaf->OnKill(), asking, probe);
    return leaf;
}

std::string AttackBuilderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                        FProbe* probe) {
    return DescribeFirst(propertyName, className, probe, OnUsual(), OnDirect(), OnCritical(), OnKill());
}

} // namespace Zorvan::Game
