#pragma once

#include "game/ammo/CommonBuff.h"
#include "game/damage/DamageTag.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/ammo/AmmoSpells.h"

namespace Zorvan::Game {

class BulletAmmoChunk;
class CommonAmmoChunk;
class FAmmoTargetProbeContext;

// Spells of runes and items that answer what happens in a fight. Each enters one of the game's lists and stays there.

/// What all listeners have in common: they belong to an item, and are described by what they play.
template<class Base> class ItemListener : public Routable<FlipbookSpell<Base>>, public IPropertyDescribable {
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return DescribeOne(this->OnPlay(), propertyName, className, probe);
    }
};

/// What their sources have in common: the hook.
template<class Base> class ListenerSource : public Base, public IPropertyDescribable {
public:
    void DataLoaded() override {
        Base::DataLoaded();
        onPlay->LoadData();
    }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return onPlay->DescribeProperty(propertyName, className, probe);
    }

protected:
    FFlipbookProcedureSourceData* onPlay = New<FFlipbookProcedureSourceData>();

    /// Gives a constructed listener its item and fills its hook.
    template<class L> L* Equip(L* listener, SkillLeaf* asking, FProbe* probe) {
        listener->SetRoute(IItemRoutable::GetRoute(asking));
        onPlay->CreateAction(listener->OnPlay(), asking, probe);
        return listener;
    }
};

/// Plays whenever the hero uses a card's wand without being asked to. It begins to listen when it is attached.
class AmuletUseListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(AmuletUseListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    void Attach(FProbe* probe) override;
    void Receive(SkillBranch* component, FProbe* probe) override { ExecutePlay(probe); }
};

/// Makes listeners for amulets.
class AmuletUseListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(AmuletUseListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

/// Plays when a hit emits one of the listed ammo, on behalf of that hit. What a wand fires directly does not count.
class CommonAmmoEmitListenerLeaf : public ItemListener<AmmoEmitListenerLeaf> {
    ZORVAN_CLASS(CommonAmmoEmitListenerLeaf, ItemListener<AmmoEmitListenerLeaf>)
public:
    void Play(FProbe* probe) override;
};

/// Makes listeners for emitted ammo.
class CommonAmmoEmitListenerSourceBranch : public ListenerSource<AmmoEmitListenerSourceBranch> {
    ZORVAN_CLASS(CommonAmmoEmitListenerSourceBranch, ListenerSource<AmmoEmitListenerSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    AmmoEmitListenerLeaf* NewAmmoEmitListenerLeaf() override { return New<CommonAmmoEmitListenerLeaf>(); }
};

/// Adds nothing to its base.
class ElementalEmitListenerLeaf : public AmmoEmitListenerLeaf {
    ZORVAN_CLASS(ElementalEmitListenerLeaf, AmmoEmitListenerLeaf)
};

/// Ammo whose hits a listener does not answer.
struct FDamageHitExcludeData {
    std::vector<Ptr<CommonAmmoChunk>> ammoClasses;

    static void Describe(RecordBuilder<FDamageHitExcludeData>& record);
};

/// Plays when an enemy takes a hit with one of the listed tags while it carries one of the listed buffs, if any are
/// listed. What it plays gets a copy of the hit with this listener as its content; such hits are not broadcast.
class DamageHitListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(DamageHitListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    void Receive(SkillBranch* component, FProbe* probe) override;
    const FDamageHitData* damageHitData = nullptr;
    const FBuffBundleData* buffFilterData = nullptr;
    const FDamageHitExcludeData* excludeData = nullptr;

private:
    bool Accepts(FAmmoTargetProbeContext& hit) const;
};

/// Makes listeners for kinds of hits.
class DamageHitListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(DamageHitListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDamageHitData listener;
    FBuffBundleData buffFilter;
    FDamageHitExcludeData exclude;
};

/// The element that a listener waits for, and bullets that do not count.
struct FElementalHitData {
    EElemental elemental = EElemental::None;
    std::vector<Ptr<BulletAmmoChunk>> excludeBullets;

    static void Describe(RecordBuilder<FElementalHitData>& record);
};

/// Plays when an enemy takes a hit of its element. It is deaf while it plays, since it may hit with that element
/// itself.
class ElementalHitListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(ElementalHitListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    void Receive(SkillBranch* component, FProbe* probe) override;
    const FElementalHitData* listenerData = nullptr;

private:
    bool isPlaying = false;
};

/// Makes listeners for an element.
class ElementalHitListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(ElementalHitListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FElementalHitData listener;
};

/// Plays when an enemy dies that carries one of the listed buffs.
class EnemyDeadWithBuffListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(EnemyDeadWithBuffListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    void Receive(SkillBranch* component, FProbe* probe) override;
    const FBuffBundleData* listenerData = nullptr;
};

/// Makes listeners for such deaths.
class EnemyDeadWithBuffListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(EnemyDeadWithBuffListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FBuffBundleData listener;
};

} // namespace Zorvan::Game
