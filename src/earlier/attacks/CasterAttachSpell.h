#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Attaches condition casters to its target for as long as it is applied.
class CasterAttachSpell : public Spell {
    ZORVAN_CLASS(CasterAttachSpell, Spell)
public:
    void Init() override;
    void InitSub() override {}
    void DetachAll() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Caster> _caster;
    std::vector<Ptr<Caster>> _casters; ///< Of these, it attaches only those whose nodes are active.
    bool isDetachingAll = false;       ///< Ends the circle when one of its casters has it as its spell.

    std::vector<Ptr<Caster>> GetCasters() const;
};

} // namespace Zorvan::Game::Earlier
