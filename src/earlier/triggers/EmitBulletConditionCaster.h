#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/damage/Damage.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Casts its own spell, at no cost of mana, each time certain emitters have emitted a certain number of bullets, areas
/// or buffs. What this caster's own spell emits isn't counted.
class EmitBulletConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(EmitBulletConditionCaster, ConditionCaster)
public:
    int bulletCount = 1; ///< How many bullets, areas or buffs the watched emitters must emit before the spell is cast.

    void Init() override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }
    using ConditionCaster::Cast;
    void Cast(bool use) override;

    /// Starts to count the bullets, areas and buffs that an emitter emits.
    void AttachEmitter(Emitter& emitter);
    /// Called for each bullet, area or buff that a watched emitter emits.
    void CountBullet(ProcedureNode* bullet);

private:
    // The filters for the bullets, areas and buffs that are counted. An empty list accepts everything. If _invert is
    // true, the lists name what isn't counted.
    std::vector<Ptr<ProcedureNode>> _procedureSources;
    std::vector<DamageCategory> _procedureCategories;
    std::vector<std::string> _procedureTages;
    bool _invert = false;
    /// If true, a bullet is only counted if the bullet or this caster's owner has a target.
    bool _requireTarget = false;

    // The next fields choose the emitters whose bullets are counted. The first field that is set decides. If none is
    // set, it is the BulletEmitter of the skill to which this caster is attached.
    Ptr<Emitter> _attachEmitter;
    bool _attachOwner = false; ///< If true, everything that this caster's owner emits is counted.
    /// If true, counts what the skills in certain slots emit. _attach and _extraGroups name these slots.
    bool _attachGroup = false;
    SpellSourceTarget _attach;
    std::vector<SkillGroupId> _extraGroups;

    AimType _aim = AimType::skill;
    /// If true, the spell is played at the position of the bullet that was counted last, and not at that bullet's
    /// target.
    bool _snapBullet = false;
    /// If true, each emitted bullet starts the cooldown of the spell's Magic, even if the filters reject the bullet.
    /// Bullets that are emitted during the cooldown aren't counted.
    bool _useMagic = false;

    Ptr<ProcedureNode> _bullet; ///< The last bullet, area or buff that was counted.
    int emitBulletNum = 0;      ///< How many bullets, areas or buffs were counted since this caster's last cast.
    Ptr<Emitter> ownEmitter;    ///< This caster's own spell if that is an Emitter. Otherwise null.
    std::vector<int> procedureTageHashList;

    void AttachGroup(SkillGroupId groupId);
    std::vector<Spell*> FindWatchedSpells(Skill* parent) const;
    bool PassesFilters(const ProcedureNode& bullet) const;
    void AffectForBullet(Spell& spell);
};

} // namespace Zorvan::Game::Earlier
