#pragma once

#include <vector>

#include "earlier/procedures/ProcedureAffector.h"

namespace Zorvan::Game::Earlier {

/// Puts casters, spells and affixes on a bullet's owner for as long as the owner stands inside the bullet.
class SelfEnterProcedureAffector : public ProcedureAffector {
    ZORVAN_CLASS(SelfEnterProcedureAffector, ProcedureAffector)
public:
    // Init fills these with what is on its node, and then with what content lists.
    std::vector<Ptr<Caster>> casters;
    std::vector<Ptr<Spell>> procedureSpells;
    std::vector<Ptr<PropertyAffix>> propertyAffixes;

    void Init() override;
    /// The bullet calls these when its owner enters and leaves it.
    void Enter();
    void Exit();

private:
    std::vector<Ptr<Caster>> _casters;
    std::vector<Ptr<Spell>> _procedureSpells;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
};

} // namespace Zorvan::Game::Earlier
