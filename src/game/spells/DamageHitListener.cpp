/*
 * Plays a spell hook for enemy hits that pass the tag, buff and ammo filters. CreateSpell gives
 * the leaf pointers to the source's filter records and binds it to the hurt notification; Receive
 * then gets the hits, and Accepts decides.
 */
#include "game/spells/DamageHitListener.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "game/damage/DungeonDamage.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/BattleRole.h"
#include "game/spells/ListenerFilter.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FDamageHitExcludeData, ammoClasses);
ZORVAN_DESCRIBE(DamageHitListenerSourceBranch) {
    ZORVAN_OPTIONAL(listener, buffFilter, exclude, onPlay);
    type.Main("listener");
}

namespace {

// Physical and PositiveHit also match hits without the tag, through physicalFlag and IsImmediate.
bool IsHitOfKind(const FDungeonDamage& damage, EDamageTag tag) {
    return damage.HasTag(tag) || (tag == EDamageTag::Physical && damage.physicalFlag) ||
           (tag == EDamageTag::PositiveHit && damage.IsImmediate());
}

} // namespace

void DamageHitListenerLeaf::Receive(SkillBranch*, FProbe* probe) {
    auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    if (!hit || !Accepts(*hit)) return;
    const Ref<FProbe> answer = hit->Clone();
    // The mark goes on the copy, so the hit's own context keeps its content for others.
    answer->SetContent(this);
    ExecutePlay(answer);
}

bool DamageHitListenerLeaf::Accepts(FAmmoTargetProbeContext& hit) const {
    const FDungeonDamage* damage = hit.GetDamage();
    if (!damage || IsHitByOneOf(excludeData->ammoClasses, hit)) return false;
    // One matching tag is enough, and null entries are skipped. An empty tag list accepts no hit,
    // whereas an empty buff list drops the buff condition.
    const bool isOfKind =
        std::any_of(damageHitData->tags.begin(), damageHitData->tags.end(),
                    [&](const DamageTagAsset* tag) { return tag && IsHitOfKind(*damage, tag->_tag); });
    return isOfKind && (buffFilterData->buffClasses.empty() || CarriesOneOf(*buffFilterData, hit.GetTargetRole()));
}

SpellLeaf* DamageHitListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<DamageHitListenerLeaf>(asking);
    leaf->damageHitData = &listener;
    leaf->buffFilterData = &buffFilter;
    leaf->excludeData = &exclude;
    leaf->Construct();
    if (const auto* player = DungeonPlayerControllerBranch::Get()) player->GetEnemyHurtNotify()->BindListener(leaf);
    return Equip(leaf, asking, probe);
}

} // namespace Zorvan::Game
