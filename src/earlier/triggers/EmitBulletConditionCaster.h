#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/damage/Damage.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Counts what emitters, slots or its owner emit, and lets its spell play for every so-manieth procedure. It pays no
/// mana, and never counts the shots of its own spell.
class EmitBulletConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(EmitBulletConditionCaster, ConditionCaster)
public:
    int bulletCount = 1;

    void Init() override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }
    using ConditionCaster::Cast;
    void Cast(bool use) override;

    void AttachEmitter(Emitter& emitter);
    void CountBullet(ProcedureNode* bullet);

private:
    // A procedure must match each of these lists that has entries, or with invert none of them.
    std::vector<Ptr<ProcedureNode>> _procedureSources;
    std::vector<DamageCategory> _procedureCategories;
    std::vector<std::string> _procedureTages;
    bool _invert = false;
    bool _requireTarget = false;

    // What it watches: the first of these that is set, or else the bullet emitter of its parent.
    Ptr<Emitter> _attachEmitter;
    bool _attachOwner = false;
    bool _attachGroup = false; ///< The whole slot that _attach names, and the extra ones.
    SpellSourceTarget _attach;
    std::vector<SkillGroupId> _extraGroups;

    AimType _aim = AimType::skill;
    bool _snapBullet = false; ///< Plays the spell where the procedure is.
    bool _useMagic = false;   ///< Waits for the cooldown of its spell's magic, and starts it.

    Ptr<ProcedureNode> _bullet; ///< The one that it has counted last.
    int emitBulletNum = 0;
    Ptr<Emitter> ownEmitter;
    std::vector<int> procedureTageHashList;

    void AttachGroup(SkillGroupId groupId);
    std::vector<Spell*> FindWatchedSpells(Skill* parent) const;
    bool PassesFilters(const ProcedureNode& bullet) const;
    void AffectForBullet(Spell& spell);
};

} // namespace Zorvan::Game::Earlier
