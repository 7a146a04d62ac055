#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// A spell that attaches condition casters to its target. They react to events such as a hit, and are detached when the
/// spell ends.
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
    /// Casters to attach in addition to _caster. Casters on inactive nodes are not attached.
    std::vector<Ptr<Caster>> _casters;
    /// True during DetachAll. Prevents endless recursion if one of the attached casters plays this spell.
    bool isDetachingAll = false;

    std::vector<Ptr<Caster>> GetCasters() const;
};

} // namespace Zorvan::Game::Earlier
