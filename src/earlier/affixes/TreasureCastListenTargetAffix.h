#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/triggers/AmuletCastConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Changes which amulet casts the AmuletCastConditionCaster of the parent skill counts.
class TreasureCastListenTargetAffix : public FunctionAffix {
    ZORVAN_CLASS(TreasureCastListenTargetAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void DetachAll() override;

private:
    AmuletCastConditionCaster::ListenTarget _listenTarget = AmuletCastConditionCaster::ListenTarget::current;
    Ptr<AmuletCastConditionCaster> caster;
};

} // namespace Zorvan::Game::Earlier
