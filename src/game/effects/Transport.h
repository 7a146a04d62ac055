#pragma once

#include <vector>

#include "game/ammo/FlipbookProcedure.h"
#include "game/effects/FlipbookEffect.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class CommonAffectBuilderLeaf;
class CommonAffectBuilderSourceBranch;

/// What all ways of moving a role quickly have in common: the hooks for their start and their finish.
class FTransportDefineBase : public PlainObject {
    ZORVAN_CLASS(FTransportDefineBase, PlainObject)
public:
    Ptr<CommonAffectBuilderSourceBranch> affectBulderSource;
};

/// The base of the spells that take control of a role for a moment and move it: dashes, knock-backs and blinks.
class TransportLeaf : public Routable<SpellLeaf>, public IFlipbookEffectPlayable {
    ZORVAN_CLASS(TransportLeaf, Routable<SpellLeaf>)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    virtual void StartTransport(BattleRoleBranch& role, FProbe* probe);
    virtual void FinishTransport(BattleRoleBranch& role, FProbe* probe);

    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const override { return effectPlayerLeaf; }
    /// Returns the event that is raised when the move begins. Its probe tells where the role is.
    CallbackList<FProbe*>& OnStart() { return startAction; }
    /// Returns the event that is raised when the role is free again, also if the move was broken off.
    CallbackList<FProbe*>& OnFinish() { return finishAction; }

protected:
    FTransportDefineBase* tansportDefineBase = nullptr;

private:
    CallbackList<FProbe*> startAction, finishAction;
    std::vector<CommonAffectBuilderLeaf*> affectBuilderList;
    FFlipbookEffectPlayerLeaf* effectPlayerLeaf = New<FFlipbookEffectPlayerLeaf>();
    ItemRouteLeaf* chunkRouteLeaf = New<ItemRouteLeaf>();
};

/// The base of the sources of dashes, knock-backs and blinks. It holds the hooks.
class TransportSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TransportSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override;

protected:
    Ptr<CommonAffectBuilderSourceBranch> _affectBulder;
};

} // namespace Zorvan::Game
