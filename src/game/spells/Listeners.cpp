/*
 * Plays the spells of items when something happens in a fight. Most sources create a leaf,
 * construct it and let Equip fill its hook; the sources for hits and deaths also point the leaf at
 * their own settings and bind it to a notify list of the player controller. The amulet listener
 * binds itself in Attach instead, and the ammo listener gets its leaf from the base source. When
 * an event arrives, the leaf filters it and runs its hook through ExecutePlay.
 */
#include "game/spells/Listeners.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "framework/basics/ScopeGuard.h"
#include "game/ammo/CommonBullet.h"
#include "game/damage/DungeonDamage.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"
#include "game/spells/ServedRole.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AmuletUseListenerSourceBranch, onPlay);
ZORVAN_FIELDS(CommonAmmoEmitListenerSourceBranch, onPlay);
ZORVAN_RECORD(FDamageHitExcludeData, ammoClasses);
ZORVAN_DESCRIBE(DamageHitListenerSourceBranch) {
    ZORVAN_OPTIONAL(listener, buffFilter, exclude, onPlay);
    type.Main("listener");
}
ZORVAN_RECORD(FElementalHitData, elemental, excludeBullets);
ZORVAN_DESCRIBE(ElementalHitListenerSourceBranch) {
    ZORVAN_OPTIONAL(listener, onPlay);
    type.Main("listener");
}
ZORVAN_DESCRIBE(EnemyDeadWithBuffListenerSourceBranch) {
    ZORVAN_OPTIONAL(listener, onPlay);
    type.Main("listener");
}

namespace {

/// Tells whether the ammo of a hit was created from one of these templates.
template<class List> bool IsHitByOneOf(const List& ammoClasses, const FAmmoTargetProbeContext& hit) {
    // The ammo is the owner of the hit's object. A hit without an object or an owner matches no
    // template, so it cannot be excluded.
    const Chunk* ammo = hit.GetObject() ? hit.GetObject()->GetOwner() : nullptr;
    return ammo && std::any_of(ammoClasses.begin(), ammoClasses.end(),
                               [&](const auto& ammoClass) { return ammoClass.Get() == ammo->GetObjectClass(); });
}

bool CarriesOneOf(const FBuffBundleData& buffs, const CommonRoleBranch* role) {
    // An empty buff list gives false here. A caller for which an empty list means "no filter" must
    // test for that first, as Accepts does.
    return role && std::any_of(buffs.buffClasses.begin(), buffs.buffClasses.end(), [&](const BuffAmmoChunk* buffClass) {
               return role->GetBuffBoard()->FindBuff(buffClass) != nullptr;
           });
}

bool IsHitOfKind(const FDungeonDamage& damage, EDamageTag tag) {
    // Two kinds are also recognized without their tag: Physical by the physical flag, and
    // PositiveHit by the damage being immediate.
    return damage.HasTag(tag) || (tag == EDamageTag::Physical && damage.physicalFlag) ||
           (tag == EDamageTag::PositiveHit && damage.IsImmediate());
}

} // namespace

void AmuletUseListenerLeaf::Attach(FProbe* probe) {
    SkillListenerLeaf::Attach(probe);
    if (const auto* hero = GetServedRole<HeroBranch>(*this))
        hero->GetHeroFight()->GetAmuletUseNotify()->BindListener(this);
}

SpellLeaf* AmuletUseListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<AmuletUseListenerLeaf>(asking);
    leaf->Construct();
    return Equip(leaf, asking, probe);
}

void CommonAmmoEmitListenerLeaf::Play(FProbe* probe) {
    // Without a hit context in the probe nothing is played, which is how directly fired ammo is
    // left out.
    if (auto* hit = FindProbe<FAmmoTargetProbeContext>(probe)) ExecutePlay(hit);
}

SpellLeaf* CommonAmmoEmitListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    // The cast needs the base to create its leaf through NewAmmoEmitListenerLeaf, which this
    // source overrides to return the matching type.
    return Equip(Cast<CommonAmmoEmitListenerLeaf>(AmmoEmitListenerSourceBranch::CreateSpell(asking, probe)), asking,
                 probe);
}

void DamageHitListenerLeaf::Receive(SkillBranch*, FProbe* probe) {
    auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    if (!hit || !Accepts(*hit)) return;
    // The content is changed on a clone, so the hit that other listeners receive keeps its own.
    const Ref<FProbe> answer = hit->Clone();
    answer->SetContent(this);
    ExecutePlay(answer);
}

bool DamageHitListenerLeaf::Accepts(FAmmoTargetProbeContext& hit) const {
    const FDungeonDamage* damage = hit.GetDamage();
    if (!damage || IsHitByOneOf(excludeData->ammoClasses, hit)) return false;
    // One matching tag is enough, and null entries are skipped. An empty tag list therefore
    // accepts no hit, whereas an empty buff list below accepts every target. With only Physical
    // listed, a hit that has just the physical flag passes.
    const bool isOfKind =
        std::any_of(damageHitData->tags.begin(), damageHitData->tags.end(),
                    [&](const DamageTagAsset* tag) { return tag && IsHitOfKind(*damage, tag->_tag); });
    return isOfKind && (buffFilterData->buffClasses.empty() || CarriesOneOf(*buffFilterData, hit.GetTargetRole()));
}

SpellLeaf* DamageHitListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<DamageHitListenerLeaf>(asking);
    // The leaf keeps plain pointers into this source, so the source must outlive it.
    leaf->damageHitData = &listener;
    leaf->buffFilterData = &buffFilter;
    leaf->excludeData = &exclude;
    leaf->Construct();
    // Without a player controller the leaf is still created and equipped, but it is not bound and
    // so hears of no hits.
    if (const auto* player = DungeonPlayerControllerBranch::Get()) player->GetEnemyHurtNotify()->BindListener(leaf);
    return Equip(leaf, asking, probe);
}

void ElementalHitListenerLeaf::Receive(SkillBranch*, FProbe* probe) {
    auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    // While this listener plays, damage stays null, so a hit that its own spells cause ends at the
    // next test instead of starting the hook again. A non-null damage also proves that hit is not
    // null.
    FDungeonDamage* damage = hit && !isPlaying ? hit->GetDamage() : nullptr;
    if (!damage || damage->elementalType != listenerData->elemental || IsHitByOneOf(listenerData->excludeBullets, *hit))
        return;

    // The spells can set another damage record in the hit. The listeners after this one must still get the first.
    isPlaying = true;
    // The guard runs on every way out of the function. Its Ref keeps the first record alive even
    // if the spells replace it in the hit.
    const ScopeGuard finish([this, hit, first = Ref(damage)] {
        isPlaying = false;
        hit->SetDamage(first);
    });
    ExecutePlay(hit);
}

SpellLeaf* ElementalHitListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<ElementalHitListenerLeaf>(asking);
    leaf->listenerData = &listener;
    leaf->Construct();
    if (const auto* player = DungeonPlayerControllerBranch::Get()) player->GetEnemyHurtNotify()->BindListener(leaf);
    return Equip(leaf, asking, probe);
}

void EnemyDeadWithBuffListenerLeaf::Receive(SkillBranch* component, FProbe* probe) {
    // A component that is no enemy casts to null, for which CarriesOneOf returns false. The buffs
    // are read from the dying enemy's board, so they must still be there when the death is
    // reported.
    if (CarriesOneOf(*listenerData, Cast<EnemyBranch>(component))) ExecutePlay(probe);
}

SpellLeaf* EnemyDeadWithBuffListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<EnemyDeadWithBuffListenerLeaf>(asking);
    leaf->listenerData = &listener;
    leaf->Construct();
    if (const auto* player = DungeonPlayerControllerBranch::Get()) player->GetEnemyDeadNotify()->BindListener(leaf);
    return Equip(leaf, asking, probe);
}

} // namespace Zorvan::Game
