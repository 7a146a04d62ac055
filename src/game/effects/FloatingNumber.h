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

/// What a number looks like: that of a usual hit, a direct one, a critical one, or one that is both.
enum class EDamageState { Usual = 0, Direct = 100, Critical = 200, DirectCritical = 300 };

/// What a floating text looks like: its particle and its colors.
class FFloatingNumberDefine : public PlainObject {
    ZORVAN_CLASS(FFloatingNumberDefine, PlainObject)
public:
    FParticleBarrelData* _barrel;
    Color _textColor = {1, 1, 1, 1}, _outlineColor = {0, 0, 0, 1};

    FFloatingNumberDefine();
};

/// A short message that floats up from a role, such as the one that the mana is used up.
struct FFloatingMessageDefine : CultureText {
    Ptr<FloatingNumberEffectBranch> _effect;
    static void Describe(RecordBuilder<FFloatingMessageDefine>& record);
};

/// Holds the looks of all floating texts: damage by its element, heals, and messages.
class FloatingNumberEffectGroupAsset : public DataAsset {
    ZORVAN_CLASS(FloatingNumberEffectGroupAsset, DataAsset)
public:
    Ptr<FloatingNumberEffectBranch> _enemyDamage, _enemyDamageEarth, _enemyDamageElectric, _enemyDamageFire,
        _enemyDamageFlower, _enemyDamageIce, _enemyDamageMetal, _enemyDamagePoison, _enemyDamageWind,
        _enemyDamageMagical, _heroDamage, _heroRecoverHeal, _heroRecoverMana;
    CultureText _evadeText;
    FFloatingMessageDefine _manaOutMessage;
};

/// Carries a text to the particle that shows it. Its object is the role that the text is about, and its place is that
/// of the role's health bar.
class FFloatingNumberProbeContext : public FTransformProbeContextBase {
    ZORVAN_CLASS(FFloatingNumberProbeContext, FTransformProbeContextBase)
public:
    std::string text;
    EDamageState damageState{};

    FTransform GetWorldTransform() const override;
    /// Returns the role that the text is about.
    BattleRoleBranch* GetBattleRole() const;
};

/// Shows damage, heals and short messages as texts that rise above a role and vanish. The dungeon's player controller
/// has one. Each particle asks it for colors and motion.
class FloatingNumberEffectLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(FloatingNumberEffectLeaf, CommonBulletBarrelLeaf)
public:
    FFloatingNumberDefine* effectDefineData = nullptr;
    FFloatingNumberEmissionDefine* emissionData = nullptr;
    Ptr<FloatingNumberEffectGroupAsset> effectGroupAsset;
    Ptr<FloatingNumberEmissionGroupAsset> emissionGroupAsset;

    /// Shows damage. Shows nothing if the target is neither the hero nor an enemy.
    void PlayDamage(const FDungeonDamage& damage);
    void PlayRecover(const FDungeonDamage& damage);
    void PlayMessage(const FFloatingMessageDefine& message, BattleRoleBranch* role);
    /// Moves a new text to a place where it covers no other. Among such places it takes the one that is nearest to the
    /// role.
    void EntityEmitted(SkillBranch* component, FProbe* probe) override;

    FloatingNumberEffectBranch* GetDamageEffectBranch(const FDungeonDamage& damage) const;
    FloatingNumberEmissionSourceBranch* GetDamageEmissionAsset(const FDungeonDamage& damage) const;
    /// Returns the rounded damage, with "!" for a direct hit and "!!" for one that is also critical.
    std::string GetDamageText(const FDungeonDamage& damage) const;

private:
    /// A text that is still visible, and the space that it needs at its largest, in units.
    struct ShownText {
        Ptr<FloatingNumberParticleBranch> number;
        Vec2 size;
        /// Where the text was when the newest one was emitted.
        Vec2 place{0};
    };

    Ref<FFloatingNumberProbeContext> floatingNumberProbeContext = MakeRef<FFloatingNumberProbeContext>();
    /// The newest texts, the oldest of them first.
    std::vector<ShownText> shownTexts;

    /// Takes the colors and the particle of a look. Returns false if the look lacks them.
    bool TakeLook(FloatingNumberEffectBranch* look);
    void ShowResult(const FDungeonDamage& damage, FloatingNumberEmissionSourceBranch* emission);
    void Show(ObjectBase* role, const std::string& text, FloatingNumberEmissionSourceBranch& emission);
    /// Drops the texts that have vanished, and notes where the others are. The new text reuses a particle, which may
    /// still be in the list.
    void UpdateShownTexts(const FloatingNumberParticleBranch* emitted);
    Vec3 FindFreePlace(Vec3 drawn, Vec2 size);
    /// Returns how much of other texts a text of the given size would cover at a place, in square units.
    float GetCoveredArea(Vec2 place, Vec2 size) const;
};

/// Holds one look of floating texts, and the ways in which they appear.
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
