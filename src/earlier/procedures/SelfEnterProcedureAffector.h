#pragma once

#include <vector>

#include "earlier/procedures/ProcedureAffector.h"

namespace Zorvan::Game::Earlier {

/// Gives effects to a bullet's owner while the owner stands inside the bullet. The effects come from Caster, Spell and
/// PropertyAffix components.
class SelfEnterProcedureAffector : public ProcedureAffector {
    ZORVAN_CLASS(SelfEnterProcedureAffector, ProcedureAffector)
public:
    // Init fills these lists from this node and from the fields that content sets.
    std::vector<Ptr<Caster>> casters;
    std::vector<Ptr<Spell>> procedureSpells;
    std::vector<Ptr<PropertyAffix>> propertyAffixes;

    void Init() override;
    /// Called by the bullet when its owner enters it.
    void Enter();
    /// Called by the bullet when its owner leaves it.
    void Exit();

private:
    std::vector<Ptr<Caster>> _casters;
    std::vector<Ptr<Spell>> _procedureSpells;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
};

} // namespace Zorvan::Game::Earlier
