#pragma once

#include "game/roles/BattleRole.h"
#include "game/roles/CommonPawn.h"
#include "game/roles/Teleport.h"
#include "game/roles/heroes/HeroAimBehavior.h"
#include "game/roles/heroes/HeroBehavior.h"
#include "game/roles/heroes/HeroEnergyBehavior.h"
#include "game/roles/heroes/HeroFightBehavior.h"
#include "game/roles/heroes/HeroState.h"
#include "game/roles/heroes/HeroSurviveBehavior.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

class HeroBranch;
class HeroCultivationDescriptorLeaf;
class HeroCultivationLeaf;
class HeroCultivationWidgetStream;
class HeroInputLeaf;
class HeroPawnChunk;
class HeroSourceChunk;
class VesselBattleLeaf;

/// Informs the screens about events in the hero's life.
class HeroWidgetStream : public WidgetStream {
    ZORVAN_CLASS(HeroWidgetStream, WidgetStream)
public:
    HeroLeaf* heroPtr = nullptr;

    /// Opens the window that ends a lost run.
    void Defeat();
};

/// The player's role in a dungeon. It is invisible until its birth is played, and the run ends with its death.
class HeroLeaf : public BattleRoleLeaf {
    ZORVAN_CLASS(HeroLeaf, BattleRoleLeaf)
public:
    HeroLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Starts the hero's death. Also deletes the saved state of the run, so that the run cannot be resumed.
    void Finish(FProbe* probe) override;
    void Dead(FProbe* probe) override;

    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    FFlipbookEffectPlayerLeaf* GetBornEffectPlayer() const override { return bornEffectPlayerLeaf; }
    FFlipbookEffectPlayerLeaf* GetDeadEffectPlayer() const override { return deadEffectPlayerLeaf; }

    HeroRoleStateLeaf* GetHeroState() const { return stateLeaf; }
    HeroBehaviorLeaf* GetHeroBehavior() const { return heroBehaviorLeaf; }
    HeroSurviveBehaviorLeaf* GetHeroSurvive() const { return heroSurviveBehaviorLeaf; }
    HeroFightBehaviorLeaf* GetHeroFight() const { return heroFightBehaviorLeaf; }
    HeroEnergyBehaviorLeaf* GetHeroEnergy() const { return heroEnergyBehaviorLeaf; }
    HeroAimBehaviorLeaf* GetHeroAim() const { return static_cast<HeroAimBehaviorLeaf*>(GetAim()); }
    TeleportBehaviorLeaf* GetTeleport() const { return teleportBehaviorLeaf; }
    /// Returns the lasting progress of this hero class, which the player improves between runs.
    HeroCultivationLeaf* GetCultivation() const { return cultivationLeaf; }
    /// Returns the attributes with which the hero fights.
    VesselBattleLeaf* GetVesselBattle() const;

    HeroBranch* GetHeroBranch() const;
    HeroPawnChunk* GetHeroPawn() const;
    HeroPawnChunk* GetHeroClass() const;

private:
    HeroRoleStateLeaf* stateLeaf = New<HeroRoleStateLeaf>();
    HeroBehaviorLeaf* heroBehaviorLeaf = New<HeroBehaviorLeaf>();
    HeroSurviveBehaviorLeaf* heroSurviveBehaviorLeaf = New<HeroSurviveBehaviorLeaf>();
    HeroFightBehaviorLeaf* heroFightBehaviorLeaf = New<HeroFightBehaviorLeaf>();
    HeroEnergyBehaviorLeaf* heroEnergyBehaviorLeaf = New<HeroEnergyBehaviorLeaf>();
    TeleportBehaviorLeaf* teleportBehaviorLeaf = New<TeleportBehaviorLeaf>();
    FFlipbookEffectPlayerLeaf *bornEffectPlayerLeaf, *deadEffectPlayerLeaf;
    HeroCultivationDescriptorLeaf* cultivationDescriptorLeaf;
    HeroWidgetStream* widgetStreamLeaf = New<HeroWidgetStream>();
    Ptr<HeroCultivationLeaf> cultivationLeaf;
};

/// The top component of a hero. Its template is called a hero class.
class HeroPawnChunk : public CommonPawnChunk {
    ZORVAN_CLASS(HeroPawnChunk, CommonPawnChunk)
public:
    Ptr<HeroSourceChunk> _heroSource;

    HeroPawnChunk();

    void DataLoaded() override;
    void Init(FProbe* probe = nullptr) override;
    WidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) override;
    CommonRoleSourceChunkBase* GetSource() const override;

    HeroBranch* GetHero() const;
    /// Returns the template from which the hero was spawned.
    HeroPawnChunk* GetHeroClass() const { return Cast<HeroPawnChunk>(GetObjectClass()); }

private:
    HeroCultivationWidgetStream* heroDescribeSerializerLeaf;
};

/// The root branch of a hero.
class HeroBranch : public BattleRoleBranch {
    ZORVAN_CLASS(HeroBranch, BattleRoleBranch)
public:
    void Edit() override;
    void Construct() override;
    float GetDeltaTime() const override { return GetStagedDeltaTime(); }
    // The hero's death pauses the game. So FinishNative switches the body's animations to real time, and DeadNative
    // switches them back.
    void FinishNative(FProbe* probe) override;
    void DeadNative(FProbe* probe) override;

    HeroLeaf* GetHero() const { return heroLeaf; }
    HeroRoleStateLeaf* GetHeroState() const { return heroLeaf->GetHeroState(); }
    HeroBehaviorLeaf* GetHeroBehavior() const { return heroLeaf->GetHeroBehavior(); }
    HeroSurviveBehaviorLeaf* GetHeroSurvive() const { return heroLeaf->GetHeroSurvive(); }
    HeroFightBehaviorLeaf* GetHeroFight() const { return heroLeaf->GetHeroFight(); }
    HeroEnergyBehaviorLeaf* GetHeroEnergy() const { return heroLeaf->GetHeroEnergy(); }
    TeleportBehaviorLeaf* GetTeleport() const { return heroLeaf->GetTeleport(); }
    HeroAimBehaviorLeaf* GetHeroAim() const { return heroLeaf->GetHeroAim(); }
    HeroInputLeaf* GetHeroInput() const;
    HeroPawnChunk* GetHeroPawn() const { return Cast<HeroPawnChunk>(GetRolePawn()); }
    HeroPawnChunk* GetHeroClass() const { return heroLeaf->GetHeroClass(); }

    /// Returns the player's hero, or null outside a dungeon.
    static HeroBranch* Get();

private:
    HeroLeaf* heroLeaf = New<HeroLeaf>();
};

/// The context for calls that concern a hero or a hero class, such as equipping a weapon.
class FHeroPawnProbeContext : public FProbeContext {
    ZORVAN_CLASS(FHeroPawnProbeContext, FProbeContext)
public:
    Ptr<HeroPawnChunk> heroClass;

    HeroLeaf* GetHero() const { return heroLeaf; }
    /// Sets the hero and its class.
    void SetHero(HeroLeaf* value);

private:
    Ptr<HeroLeaf> heroLeaf;
};

} // namespace Zorvan::Game
