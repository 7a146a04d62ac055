#pragma once

#include "tree/model/AnimationNotify.h"
#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

class CommonInteractorLeaf;
class FFlipbookEffectPlayerLeaf;
class FCameraLookProcedureSourceData;
class FFlipbookProcedureSourceData;
class FlipbookParticleBranch;

/// Plays the effects of an interactor, and tells the interactor when they have come far enough for its next step.
class FlipbookInteractorModelLeaf : public GadgetModelLeaf, public ITickPlayable, public ITimeStopPlayable {
    ZORVAN_CLASS(FlipbookInteractorModelLeaf, GadgetModelLeaf)
public:
    /// True from the start of the zoom in to the end of the zoom out.
    bool openedFlag = false;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;

    void PlayRise(FProbe* probe);
    /// Shows the body. The rising particle calls this.
    void Tick(FProbe* probe) override;
    void PlayFall(FProbe* probe);
    /// Ends the interactor. The falling particle calls this when it has ended.
    void Stop(FProbe* probe) override;
    /// Greets the player who comes near, or says goodbye.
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
