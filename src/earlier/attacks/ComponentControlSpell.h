#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Activates the nodes in _enableList and deactivates those in _disableList. The end of the spell reverses both.
class ComponentControlSpell : public Spell {
    ZORVAN_CLASS(ComponentControlSpell, Spell)
public:
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override { Switch(true); }
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override { Switch(false); }

private:
    std::vector<Ptr<Node>> _enableList, _disableList;

    void Switch(bool isOn) const;
};

} // namespace Zorvan::Game::Earlier
