#pragma once

#include <vector>

#include "framework/texts/CultureText.h"
#include "game/damage/DungeonDamage.h"
#include "game/effects/FloatingNumberEmission.h"
#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FloatingNumberEffectBranch;
class FloatingNumberParticleBranch;
class FParticleBarrelData;

enum class EDamageState { Usual = 0, Direct = 100, Critical = 200, DirectCritical = 300 };

/// How a floating text looks: its particle and its colours.
class FFloatingNumberDefine : public PlainObject {
    ZORVAN_CLASS(FFloatingNumberDefine, PlainObject)
public:
    FFloatingNumberDefine();
    FParticleBarrelData* GetBarrelDefine() const { return _barrel; }
    Color GetTextColor() const { return _textColor; }
    Color GetOutlineColor() const { return _outlineColor; }

private:
    FParticleBarrelData* _barrel;
    Color _textColor = {1, 1, 1, 1}, _outlineColor = {0, 0, 0, 1};
};

/// A few words that float up from a role.
struct FFloatingMessageDefine : CultureText {
    Ptr<FloatingNumberEffectBranch> _effect;
    static void Describe(RecordBuilder<FFloatingMessageDefine>& record);
};

/// The looks of all floating texts of the game.
class FloatingNumberEffectGroupAsset : public DataAsset {
    ZORVAN_CLASS(FloatingNumberEffectGroupAsset, DataAsset)
public:
    Ptr<FloatingNumberEffectBranch> _enemyDamage, _enemyDamageEarth, _enemyDamageElectric, _enemyDamageFire,
        _enemyDamageFlower, _enemyDamageIce, _enemyDamageMetal, _enemyDamagePoison, _enemyDamageWind,
        _enemyDamageMagical, _heroDamage, _heroRecoverHeal, _heroRecoverMana;
    CultureText _evadeText;
    FFloatingMessageDefine _manaOutMessage;
};

/// Carries a text to its particle. Its object is the role that the text is about, its place that role's health bar.
class FFloatingNumberProbeContext : public FTransformProbeContextBase {
    ZORVAN_CLASS(FFloatingNumberProbeContext, FTransformProbeContextBase)
public:
    FTransform GetWorldTransform() const override;
    BattleRoleBranch* GetBattleRole() const;

    std::string text;
    EDamageState damageState{};
};

/// Shows damage, heals and short messages as texts that pop out above a role and vanish. The dungeon's player
/// controller has one; a particle asks it for its colours and its motion as it is emitted.
class FloatingNumberEffectLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(FloatingNumberEffectLeaf, CommonBulletBarrelLeaf)
public:
    /// Damage to somebody who is neither hero nor enemy shows nothing.
    void PlayDamage(const FDungeonDamage& damage);
    void PlayRecover(const FDungeonDamage& damage);
    void PlayMessage(const FFloatingMessageDefine& message, BattleRoleBranch* role);
    /// Moves the text to a place of its muzzle where it covers no other, as near to its role as there is one.
    void EntityEmitted(SkillBranch* component, FProbe* probe) override;

    FloatingNumberEffectBranch* GetDamageEffectBranch(const FDungeonDamage& damage) const;
    FloatingNumberEmissionSourceBranch* GetDamageEmissionAsset(const FDungeonDamage& damage) const;
    /// The rounded result with "!" for a direct hit and "!!" when that is critical too.
    std::string GetDamageText(const FDungeonDamage& damage) const;

    FFloatingNumberDefine* effectDefineData = nullptr;
    FFloatingNumberEmissionDefine* emissionData = nullptr;
    Ptr<FloatingNumberEffectGroupAsset> effectGroupAsset;
    Ptr<FloatingNumberEmissionGroupAsset> emissionGroupAsset;

private:
    /// A text that is in the air, and the room that it needs when it is fully grown.
    struct ShownText {
        Ptr<FloatingNumberParticleBranch> number;
        Vec2 size;
        /// It stood here when the newest text was emitted.
        Vec2 place{0};
    };

    Ref<FFloatingNumberProbeContext> floatingNumberProbeContext = MakeRef<FFloatingNumberProbeContext>();
    /// Holds only the newest texts, the oldest first.
    std::vector<ShownText> shownTexts;

    /// False when there is nothing to show with.
    bool TakeLook(FloatingNumberEffectBranch* look);
    void ShowResult(const FDungeonDamage& damage, FloatingNumberEmissionSourceBranch* emission);
    void Show(ObjectBase* role, const std::string& text, FloatingNumberEmissionSourceBranch& emission);
    /// Forgets the texts that are gone and notes where the others are. The new text may have been one of them.
    void UpdateShownTexts(const FloatingNumberParticleBranch* emitted);
    Vec3 FindFreePlace(Vec3 drawn, Vec2 size);
    /// The area of other texts that one of this size would cover there.
    float GetCoveredArea(Vec2 place, Vec2 size) const;
};

/// One look of floating texts with its ways to appear.
class FloatingNumberEffectBranch : public Concrete<SpellBranch, FloatingNumberEffectLeaf> {
    ZORVAN_CLASS(FloatingNumberEffectBranch, Concrete<SpellBranch, FloatingNumberEffectLeaf>)
public:
    void Edit() override;
    void Construct() override;
    void PlayDamage(const FDungeonDamage& damage) { leaf->PlayDamage(damage); }

    FFloatingNumberDefine* GetDefine() const { return _define; }
    FloatingNumberEmissionGroupAsset* GetEmissionGroup() const { return _emissionGroup; }

private:
    FFloatingNumberDefine* _define = New<FFloatingNumberDefine>();
    Ptr<FloatingNumberEmissionGroupAsset> _emissionGroup;
};

} // namespace Zorvan::Game
