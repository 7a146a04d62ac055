#pragma once

#include "game/ammo/CommonBuff.h"
#include "game/damage/DamageTag.h"
#include "game/damage/Elemental.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/ammo/AmmoEmitListener.h"

namespace Zorvan::Game {

class BulletAmmoChunk;
class CommonAmmoChunk;
class FAmmoTargetProbeContext;

// These spells of runes and items answer what happens in a fight, such as a hit or a death. Each joins one of the lists
// that the game tells about such events, and stays there.

/// The base of the listeners. They belong to an item, and their description is that of what they play.
template<class Base> class ItemListener : public Routable<FlipbookSpell<Base>>, public IPropertyDescribable {
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return DescribeOne(this->onPlay, propertyName, className, probe);
    }
};

/// The base of the sources of listeners. It holds the hook that the listener plays.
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

    /// Gives a constructed listener its item, and fills its hook.
    template<class L> L* Equip(L* listener, SkillLeaf* asking, FProbe* probe) {
        listener->SetRoute(IItemRoutable::GetRoute(asking));
        onPlay->CreateAction(listener->onPlay, asking, probe);
        return listener;
    }
};

/// Plays when an amulet fires, which it does by itself. It listens from the moment at which it is attached.
class AmuletUseListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(AmuletUseListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    void Attach(FProbe* probe) override;
    void Receive(SkillBranch* component, FProbe* probe) override { ExecutePlay(probe); }
};

/// Creates a listener for amulets that fire.
class AmuletUseListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(AmuletUseListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

/// Plays when a hit causes one of the listed ammo. The spells get the context of that hit. Ammo that a wand fires
/// directly does not count.
class CommonAmmoEmitListenerLeaf : public ItemListener<AmmoEmitListenerLeaf> {
    ZORVAN_CLASS(CommonAmmoEmitListenerLeaf, ItemListener<AmmoEmitListenerLeaf>)
public:
    void Play(FProbe* probe) override;
};

/// Creates a listener for ammo that hits cause.
class CommonAmmoEmitListenerSourceBranch : public ListenerSource<AmmoEmitListenerSourceBranch> {
    ZORVAN_CLASS(CommonAmmoEmitListenerSourceBranch, ListenerSource<AmmoEmitListenerSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    AmmoEmitListenerLeaf* NewAmmoEmitListenerLeaf() override { return New<CommonAmmoEmitListenerLeaf>(); }
};

/// A listener for emitted ammo. It adds nothing to its base.
class ElementalEmitListenerLeaf : public AmmoEmitListenerLeaf {
    ZORVAN_CLASS(ElementalEmitListenerLeaf, AmmoEmitListenerLeaf)
};

/// The ammo whose hits a listener ignores.
struct FDamageHitExcludeData {
    std::vector<Ptr<CommonAmmoChunk>> ammoClasses;

    static void Describe(RecordBuilder<FDamageHitExcludeData>& record);
};

/// Plays when an enemy takes a hit with one of the listed tags. If buffs are listed, the enemy must also carry one of
/// them. The spells get a copy of the hit whose content is this listener; the hits that they cause are not reported to
/// listeners.
class DamageHitListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(DamageHitListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    const FDamageHitData* damageHitData = nullptr;
    const FBuffBundleData* buffFilterData = nullptr;
    const FDamageHitExcludeData* excludeData = nullptr;

    void Receive(SkillBranch* component, FProbe* probe) override;

private:
    bool Accepts(FAmmoTargetProbeContext& hit) const;
};

/// Creates a listener for hits of some kinds.
class DamageHitListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(DamageHitListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDamageHitData listener;
    FBuffBundleData buffFilter;
    FDamageHitExcludeData exclude;
};

/// The element for which a listener waits, and the bullets whose hits it ignores.
struct FElementalHitData {
    EElemental elemental = EElemental::None;
    std::vector<Ptr<BulletAmmoChunk>> excludeBullets;

    static void Describe(RecordBuilder<FElementalHitData>& record);
};

/// Plays when an enemy takes a hit of the listed element. While it plays it ignores further hits, since its own may
/// have the same element.
class ElementalHitListenerLeaf : public ItemListener<SkillListenerLeaf> {
    ZORVAN_CLASS(ElementalHitListenerLeaf, ItemListener<SkillListenerLeaf>)
public:
    const FElementalHitData* listenerData = nullptr;

    void Receive(SkillBranch* component, FProbe* probe) override;

private:
    bool isPlaying = false;
};

/// Creates a listener for hits of an element.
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
    const FBuffBundleData* listenerData = nullptr;

    void Receive(SkillBranch* component, FProbe* probe) override;
};

/// Creates a listener for deaths of enemies with a buff.
class EnemyDeadWithBuffListenerSourceBranch : public ListenerSource<SpellSourceBranch> {
    ZORVAN_CLASS(EnemyDeadWithBuffListenerSourceBranch, ListenerSource<SpellSourceBranch>)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FBuffBundleData listener;
};

} // namespace Zorvan::Game
