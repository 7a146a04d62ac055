/*
 * Lets a bullet hit for a share of the strongest damage that other ammo did to the enemies it
 * touches. Attach binds a recorder to the bullet's formula, Receive raises its maximum after hits
 * on enemies, and Play turns that maximum into a hit. Both Receive and Play look the recorder up
 * in the formula, so a bullet without a bound recorder takes no part.
 */
#include "game/damage/MaxDamageRecorder.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/ammo/CommonBullet.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/BattleRole.h"
#include "game/spells/HostileCollector.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/CommonFormula.h"
#include "game/stats/ValueTexts.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FMaxDamageRecorderData, attackPower, elemental);
ZORVAN_DESCRIBE(MaxDamageRecorderSourceBranch) {
    ZORVAN_OPTIONAL(damage);
    type.Main("damage");
}

namespace {

/// Returns the recorder that a bullet has got since it was last spawned, or null.
MaxDamageAttributeLeaf* FindDamageRecorder(const CommonBulletBranch* bullet) {
    // Static, so that the string is not built again for each lookup. Receive makes a lookup for
    // each listed recorder on every hit.
    static const std::string symbol = MaxDamageAttributeLeaf::Symbol;
    return bullet ? bullet->GetLeaf()->GetAmmoFormula()->GetAttribute<MaxDamageAttributeLeaf>(symbol) : nullptr;
}

std::string DescribeEcho(float share, EElemental elemental, const std::string& propertyName) {
    if (propertyName != FBattleAttributeSymbol::attackPower) return std::string(IPropertyDescribable::NoProperty);
    return DescriptorLeaf::ToColorText(NumberExtention::ToPercentString(share), ValueTexts::ColorOf(elemental));
}

} // namespace

// Recorders are reused along with their bullets, so the maximum of the previous use must be
// cleared.
void MaxDamageAttributeLeaf::Init(FProbe* probe) {
    AttributeLeaf::Init(probe);
    maxValue = 0;
}

CommonBulletBranch* MaxDamageAttributeLeaf::GetBulletObject() const { return Cast<CommonBulletBranch>(GetObject()); }

void MaxDamageRecorderLeaf::Construct() {
    SpellLeaf::Construct();
    // The content's fraction is only the starting value. AddPortElement can add further attributes
    // to it, and Play reads the sum.
    attackPowerAttributeLeaf->SetInitial(damageData.attackPower);
    damageContext->elementalType = damageData.elemental;
}

void MaxDamageRecorderLeaf::Init(FProbe* probe) {
    SpellLeaf::Init(probe);
    // Only the list of active recorders is emptied. The ones in keptRecorders stay available for
    // reuse.
    recorderList.clear();
}

void MaxDamageRecorderLeaf::Mounted(FProbe* probe) {
    SpellLeaf::Mounted(probe);
    if (const auto* player = DungeonPlayerControllerBranch::Get()) player->GetEnemyHurtNotify()->BindListener(this);
}

void MaxDamageRecorderLeaf::Attach(FProbe* probe) {
    SpellLeaf::Attach(probe);
    auto* bullet = probe ? Cast<CommonBulletBranch>(probe->GetObject()) : nullptr;
    if (!bullet) return;
    MaxDamageAttributeLeaf* recorder = GetRecorderFor(*bullet);
    recorder->Init(probe);
    recorder->roleCollector = Cast<IBattleRoleCollector>(probe->GetContent());
    bullet->GetLeaf()->GetAmmoFormula()->BindAttribute(recorder->GetSymbol(), recorder);
    // A reused recorder may still be in the list from an earlier attachment, and must not be added
    // twice.
    if (std::find(recorderList.begin(), recorderList.end(), recorder) == recorderList.end())
        recorderList.push_back(recorder);
}

MaxDamageAttributeLeaf* MaxDamageRecorderLeaf::GetRecorderFor(CommonBulletBranch& bullet) {
    // Recorders whose bullet is gone are removed first, so the search compares only live objects.
    // A bullet thus gets at most one recorder from this spell, however often it is attached.
    std::erase_if(keptRecorders, [](const auto& kept) { return !kept || !kept->GetObject(); });
    for (MaxDamageAttributeLeaf* kept : keptRecorders)
        if (kept->GetObject() == &bullet) return kept;
    return keptRecorders.emplace_back(bullet.NewLeaf<MaxDamageAttributeLeaf>());
}

void MaxDamageRecorderLeaf::Receive(SkillBranch*, FProbe* probe) {
    // Drops recorders that are no longer bound to their bullet's formula, for example because the
    // bullet has been spawned again without this spell.
    std::erase_if(recorderList, [](MaxDamageAttributeLeaf* recorder) {
        return !recorder || FindDamageRecorder(recorder->GetBulletObject()) != recorder;
    });
    const auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    // Hits by a bullet with a recorder are ignored. Otherwise the repeated damage could itself be
    // recorded. A hit without a bullet passes this check.
    if (!hit || !hit->GetDamage() || FindDamageRecorder(hit->GetBullet())) return;
    for (MaxDamageAttributeLeaf* recorder : recorderList) {
        if (!recorder->roleCollector) continue;
        const auto& roles = recorder->roleCollector->GetRoleObjects();
        if (std::find(roles.begin(), roles.end(), hit->GetTargetRole()) != roles.end())
            recorder->Record(hit->GetDamage()->resultValue);
    }
}

void MaxDamageRecorderLeaf::Play(FProbe* probe) {
    auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    MaxDamageAttributeLeaf* recorder = hit ? FindDamageRecorder(hit->GetBullet()) : nullptr;
    if (!recorder) return;
    BattleRoleBranch* target = hit->GetTargetRole();
    damageContext->targetRoleBranch = target;
    // With a recorded maximum of 60 and a fraction of 0.3, the damage is 18. If nothing has been
    // recorded yet, the product is 0 and the damage becomes 1.
    damageContext->valueData = std::max(recorder->GetValue() * attackPowerAttributeLeaf->GetValue(), 1.0f);
    hit->SetDamage(damageContext);
    if (target && target->IsAlive()) target->GetBattleSurvive()->Hurt(hit);
}

void MaxDamageRecorderLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    if (auto* attribute = Cast<AttributeLeaf>(element)) attackPowerAttributeLeaf->AddAttribute(attribute, probe);
}

std::string MaxDamageRecorderLeaf::DescribeProperty(const std::string& propertyName, const std::string&, FProbe*) {
    return DescribeEcho(attackPowerAttributeLeaf->GetValue(), damageData.elemental, propertyName);
}

SpellLeaf* MaxDamageRecorderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<MaxDamageRecorderLeaf>(asking);
    // Construct reads the fraction and the element from damageData, so the data must be copied
    // first.
    leaf->damageData = damage;
    leaf->Construct();
    return leaf;
}

std::string MaxDamageRecorderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                            FProbe*) {
    // Shows the fraction from the content. The spell's own description shows the value with the
    // added attributes.
    return DescribeEcho(damage.attackPower, damage.elemental, propertyName);
}

} // namespace Zorvan::Game
