/*
 * Lets certain hits use a different damage builder. CanOverride decides whether a hit qualifies,
 * and Build, attached elements and descriptions are then forwarded to the inner builder. The
 * source component creates that inner builder together with its overrider.
 */
#include "game/damage/DamageOverrider.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FFrameFilterDefine, frames);
ZORVAN_REGISTER(DamageOverriderSourceBranch);
ZORVAN_DESCRIBE(HeroFrameDamageOverriderSourceBranch) {
    ZORVAN_OPTIONAL(damage, frame);
    type.Main("damage");
}

void DamageOverriderLeaf::Build(FProbe* probe) {
    // Without an inner builder, the damage stays as it is.
    if (builderLeaf) builderLeaf->Build(probe);
}

void DamageOverriderLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    if (builderLeaf) builderLeaf->AddPortElement(element, probe);
}

std::string DamageOverriderLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                  FProbe* probe) {
    return DescribeOne(builderLeaf, propertyName, className, probe);
}

bool FrameDamageOverriderLeaf::CanOverride(FProbe* probe) {
    const auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    const CommonBulletBranch* bullet = hit ? hit->GetBullet() : nullptr;
    if (!bullet) return false;
    // Uses the tick on which the bullet was fired. The barrel may already be at a later tick.
    const auto* tick = FindProbe<FFrameProbeContext>(bullet->GetLeaf()->GetAmmoContext()->GetCreatorParent());
    const std::vector<int>& frames = defineData->frames;
    // A bullet whose creator has no tick is not overridden, and an empty list matches nothing.
    // With the frames 0 and 4, the bullets of the first and the fifth tick match.
    return tick && std::find(frames.begin(), frames.end(), tick->frame) != frames.end();
}

AffixLeaf* HeroFrameDamageOverriderSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* overrider = NewFor<FrameDamageOverriderLeaf>(asking);
    auto* builder = NewFor<HeroDamageBuilderLeaf>(overrider);
    // Must be set before Construct, which reads it to choose the physical or the magical formula.
    builder->damageDefineData = damage;
    builder->Construct();
    overrider->builderLeaf = builder;
    // This is a pointer to the component's own filter, not a copy, so the component must live as
    // long as the overrider.
    overrider->defineData = &frame;
    overrider->Construct();
    return overrider;
}

} // namespace Zorvan::Game
