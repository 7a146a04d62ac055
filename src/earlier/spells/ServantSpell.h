#pragma once

#include "earlier/emitters/BulletEmitter.h"

namespace Zorvan::Game::Earlier {

class SpawnSpell;

// The spells that work on the servants that their owner has already.

/// Shoots bullets of which each spawns a copy of one of the servants.
class ServantCopyEmitter : public BulletEmitter {
    ZORVAN_CLASS(ServantCopyEmitter, BulletEmitter)
public:
    void Init() override;
    using BulletEmitter::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<SpawnSpell> _spawnSpell;
    int _muzzlePerServant = 1;
};

/// Changes the stats of all servants while it is applied.
class ServantAffixSpell : public Spell {
    ZORVAN_CLASS(ServantAffixSpell, Spell)
public:
    void Init() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    std::vector<Ptr<PropertyAffix>> _propertyAffixes; ///< Besides those on its node.

    std::vector<Ptr<PropertyAffix>> localPropertyAffixes;
};

/// Gives one kind of servant other skills when it is attached.
class ServantSkillGroupSpell : public Spell {
    ZORVAN_CLASS(ServantSkillGroupSpell, Spell)
public:
    void Attach(Skill* parent) override;

private:
    Ptr<Servant> _servant; ///< The template of that kind.
    std::vector<SkillGroup*> _skillGroups;
};

} // namespace Zorvan::Game::Earlier
