#pragma once

#include "earlier/emitters/BulletEmitter.h"

namespace Zorvan::Game::Earlier {

class SpawnSpell;

// Spells that affect the servants which their owner already has.

/// Shoots bullets that each spawn a copy of one of the owner's servants.
class ServantCopyEmitter : public BulletEmitter {
    ZORVAN_CLASS(ServantCopyEmitter, BulletEmitter)
public:
    void Init() override;
    using BulletEmitter::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<SpawnSpell> _spawnSpell; ///< The spell with which each bullet spawns a copy.
    int _muzzlePerServant = 1;   ///< The number of bullets for each servant.
};

/// Changes the stats of all servants of its owner while the spell lasts.
class ServantAffixSpell : public Spell {
    ZORVAN_CLASS(ServantAffixSpell, Spell)
public:
    void Init() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    /// Changes of the servants' stats, in addition to those from the PropertyAffixes on this node.
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;

    std::vector<Ptr<PropertyAffix>> localPropertyAffixes;
};

/// When attached, replaces the skills of one of the owner's servants.
class ServantSkillGroupSpell : public Spell {
    ZORVAN_CLASS(ServantSkillGroupSpell, Spell)
public:
    void Attach(Skill* parent) override;

private:
    Ptr<Servant> _servant; ///< The template of the servant whose skills are replaced.
    std::vector<SkillGroup*> _skillGroups;
};

} // namespace Zorvan::Game::Earlier
