#pragma once

#include "tree/model/AnimationNotify.h"
#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

class CommonInteractorLeaf;
class FFlipbookEffectPlayerLeaf;
class FCameraLookProcedureSourceData;
class FFlipbookProcedureSourceData;
class FlipbookParticleBranch;

/// Plays the effects of an interactor, and lets the interactor wait for them. For example, the interactor opens only
/// when the camera has reached it.
class FlipbookInteractorModelLeaf : public GadgetModelLeaf, public ITickPlayable, public ITimeStopPlayable {
    ZORVAN_CLASS(FlipbookInteractorModelLeaf, GadgetModelLeaf)
public:
    /// True from when the camera starts to move towards the interactor until the camera has moved back.
    bool openedFlag = false;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;

    void PlayRise(FProbe* probe);
    /// Shows the interactor's body. Called during the effect with which the interactor appears.
    void Tick(FProbe* probe) override;
    void PlayFall(FProbe* probe);
    /// Called at the end of the effect with which the interactor disappears. Ends the interactor.
    void Stop(FProbe* probe) override;
    /// Plays the effect for a player who comes near (true) or leaves (false).
    void PlayActive(bool isActive);
    void PlayOpen(FProbe* probe);
    void PlayClose(FProbe* probe);

protected:
    virtual CommonInteractorLeaf* FindInteractor() const;

private:
    CommonInteractorLeaf* thisInteractor = nullptr;
    FFlipbookEffectPlayerLeaf* effectPlayerLeaf = nullptr;

    void Play(FFlipbookProcedureSourceData* hook);
    bool PlayHidden(FFlipbookProcedureSourceData* hook, const Callback<FlipbookParticleBranch*>& emitted);
    void RiseEmitted(FlipbookParticleBranch* particle);
    void FallEmitted(FlipbookParticleBranch* particle);
    void Look(FCameraLookProcedureSourceData* hook, Node* target, const ProcedureDelegate& arrived, FProbe* probe);
    void ZoomedIn(FProbe* probe);
    void ZoomedOut(FProbe* probe);
};

} // namespace Zorvan::Game
