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

/// The look of a damage number: for a usual hit, a direct hit, a critical hit, or a hit that is both.
enum class EDamageState { Usual = 0, Direct = 100, Critical = 200, DirectCritical = 300 };

/// What a floating text looks like: its particle and its colors.
class FFloatingNumberDefine : public PlainObject {
    ZORVAN_CLASS(FFloatingNumberDefine, PlainObject)
public:
    FParticleBarrelData* _barrel;
    Color _textColor = {1, 1, 1, 1}, _outlineColor = {0, 0, 0, 1};

    FFloatingNumberDefine();
};

/// A short message that floats up from a role, for example when its mana is used up.
struct FFloatingMessageDefine : CultureText {
    Ptr<FloatingNumberEffectBranch> _effect;
    static void Describe(RecordBuilder<FFloatingMessageDefine>& record);
};

/// Holds the looks of all floating texts: the damage of each element, heals, and messages.
class FloatingNumberEffectGroupAsset : public DataAsset {
    ZORVAN_CLASS(FloatingNumberEffectGroupAsset, DataAsset)
public:
    Ptr<FloatingNumberEffectBranch> _enemyDamage, _enemyDamageEarth, _enemyDamageElectric, _enemyDamageFire,
        _enemyDamageFlower, _enemyDamageIce, _enemyDamageMetal, _enemyDamagePoison, _enemyDamageWind,
        _enemyDamageMagical, _heroDamage, _heroRecoverHeal, _heroRecoverMana;
    CultureText _evadeText;
    FFloatingMessageDefine _manaOutMessage;
};

/// Passes a text to the particle that shows it. The object of the probe is the role to which the text belongs, and the
/// world transform is the place of the role's health bar.
class FFloatingNumberProbeContext : public FTransformProbeContextBase {
    ZORVAN_CLASS(FFloatingNumberProbeContext, FTransformProbeContextBase)
public:
    std::string text;
    EDamageState damageState{};

    FTransform GetWorldTransform() const override;
    /// Returns the role to which the text belongs.
    BattleRoleBranch* GetBattleRole() const;
};

/// Shows damage, heals and short messages as texts that rise above a role and disappear. The particles get their colors
/// and their motion from this leaf. It belongs to the dungeon's player controller.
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
    /// Called when a text appears. Moves the text to a place near the role where it covers as little as possible of the
    /// other texts.
    void EntityEmitted(SkillBranch* component, FProbe* probe) override;

    FloatingNumberEffectBranch* GetDamageEffectBranch(const FDungeonDamage& damage) const;
    FloatingNumberEmissionSourceBranch* GetDamageEmissionAsset(const FDungeonDamage& damage) const;
    /// Returns the rounded damage, with "!" for a direct hit and "!!" for a hit that is direct and critical. If the
    /// target has evaded the hit, returns a text that says so.
    std::string GetDamageText(const FDungeonDamage& damage) const;

private:
    /// A text that is still visible. `size` is the space that the text needs when it is largest, in units.
    struct ShownText {
        Ptr<FloatingNumberParticleBranch> number;
        Vec2 size;
        /// Where this text was when the newest text appeared.
        Vec2 place{0};
    };

    Ref<FFloatingNumberProbeContext> floatingNumberProbeContext = MakeRef<FFloatingNumberProbeContext>();
    /// The newest visible texts. The oldest of them comes first.
    std::vector<ShownText> shownTexts;

    /// Uses the colors and the particle of `look` for the next text. Returns false if `look` is null or incomplete.
    bool TakeLook(FloatingNumberEffectBranch* look);
    void ShowResult(const FDungeonDamage& damage, FloatingNumberEmissionSourceBranch* emission);
    void Show(ObjectBase* role, const std::string& text, FloatingNumberEmissionSourceBranch& emission);
    /// Removes invisible texts from shownTexts, and updates the places of the visible ones. `emitted` is the particle
    /// of the new text. If this particle has shown an older text before, the older text is removed, too.
    void UpdateShownTexts(const FloatingNumberParticleBranch* emitted);
    Vec3 FindFreePlace(Vec3 drawn, Vec2 size);
    /// Returns the area of other texts that a text at `place` would cover, in square units.
    float GetCoveredArea(Vec2 place, Vec2 size) const;
};

/// Holds the look of one kind of floating text, such as fire damage, and the ways in which such texts move.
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
