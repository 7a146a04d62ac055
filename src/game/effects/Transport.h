#pragma once

#include <vector>

#include "game/ammo/FlipbookProcedure.h"
#include "game/effects/FlipbookEffect.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class CommonAffectBuilderLeaf;
class CommonAffectBuilderSourceBranch;

/// Base class for the settings of dashes, knock-backs and blinks. Names the spells that play at the start and at the
/// finish of the movement.
class FTransportDefineBase : public PlainObject {
    ZORVAN_CLASS(FTransportDefineBase, PlainObject)
public:
    Ptr<CommonAffectBuilderSourceBranch> affectBulderSource;
};

/// Base class for spells that take control of a role for a moment and move it: dashes, knock-backs and blinks.
class TransportLeaf : public Routable<SpellLeaf>, public IFlipbookEffectPlayable {
    ZORVAN_CLASS(TransportLeaf, Routable<SpellLeaf>)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    virtual void StartTransport(BattleRoleBranch& role, FProbe* probe);
    virtual void FinishTransport(BattleRoleBranch& role, FProbe* probe);

    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const override { return effectPlayerLeaf; }
    /// Returns the event that is raised when the move begins. Listeners get a probe with the position of the role.
    CallbackList<FProbe*>& OnStart() { return startAction; }
    /// Returns the event that is raised when the movement has ended or was interrupted, and the role can act again.
    CallbackList<FProbe*>& OnFinish() { return finishAction; }

protected:
    FTransportDefineBase* tansportDefineBase = nullptr;

private:
    CallbackList<FProbe*> startAction, finishAction;
    std::vector<CommonAffectBuilderLeaf*> affectBuilderList;
    FFlipbookEffectPlayerLeaf* effectPlayerLeaf = New<FFlipbookEffectPlayerLeaf>();
    ItemRouteLeaf* chunkRouteLeaf = New<ItemRouteLeaf>();
};

/// Base class for components that create dashes, knock-backs and blinks. _affectBulder contains the spells that play at
/// the start and at the finish of the movement.
class TransportSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TransportSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override;

protected:
    Ptr<CommonAffectBuilderSourceBranch> _affectBulder;
};

} // namespace Zorvan::Game
