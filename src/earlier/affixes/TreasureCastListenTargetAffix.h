#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/triggers/AmuletCastConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Tells the AmuletCastConditionCaster of the parent skill which casts of amulets to count.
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
