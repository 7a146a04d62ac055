#pragma once

#include "game/ammo/AmmoBehavior.h"
#include "game/ammo/FlipbookAmmoModel.h"

namespace Zorvan {
class WorldText;
} // namespace Zorvan

namespace Zorvan {
class Material;
class ParticleRenderer;
} // namespace Zorvan

namespace Zorvan::Game {

class FloatingNumberAffectorLeaf;
class FloatingNumberEffectLeaf;
class LineTrailBranch;
class PyroAffectorBranch;

/// An effect that is an animated picture. It ends with its clip, with its particle system, or when it is finished.
class FlipbookParticleLeaf : public ParticleLeaf {
    ZORVAN_CLASS(FlipbookParticleLeaf, ParticleLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return bodyBehaviorLeaf->IsCleared(); }
    void Finish(FProbe* probe) override;
    AmmoModelLeaf* GetBodyModel() const override { return bodyBehaviorLeaf->GetModel(); }
    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return bodyBehaviorLeaf; }

private:
    AmmoBodyBehaviorLeaf* bodyBehaviorLeaf = New<AmmoBodyBehaviorLeaf>(this);
};

/// The particle system of an effect, whose last particle ends the effect.
struct FFlipbookPyroData {
    Ptr<PyroAffectorBranch> affector;
    /// It is set upright and played when the effect is spawned; otherwise the system must play by itself.
    bool lockRotation = false;
    static void Describe(RecordBuilder<FFlipbookPyroData>& record);
};

/// The root of an effect's object.
class FlipbookParticleBranch : public Concrete<ParticleBranch, FlipbookParticleLeaf> {
    ZORVAN_CLASS(FlipbookParticleBranch, Concrete<ParticleBranch, FlipbookParticleLeaf>)
public:
    void Construct() override;
    /// Particles that a role sets off take the material of that role's fragments.
    void Init(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return leaf->IsCleared(); }
    /// Returns the object to the pool.
    void Ruin();
    FlipbookParticleLeaf* GetLeaf() const { return leaf; }
    FlipbookAmmoModelLeaf* GetBodyModel() const { return leaf->GetBodyBehavior()->GetModel(); }

private:
    FCommonAmmoSlotProperty _slots;
    FFlipbookAmmoArgumentDefine* _bodyArgument = New<FFlipbookAmmoArgumentDefine>();
    FFlipbookPyroData pyro;
    /// The template gives the particles this material.
    Ptr<Material> usualMaterial;

    ParticleRenderer* FindParticleRenderer() const;
};

/// A number or a word that rises above a role. Text, colours and motion come from the effect that emitted it; from any
/// other barrel it has nothing to show and ends at once.
class FloatingNumberParticleLeaf : public ParticleLeaf {
    ZORVAN_CLASS(FloatingNumberParticleLeaf, ParticleLeaf)
public:
    FloatingNumberParticleLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Also returns the object to the pool.
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return GetText().empty(); }
    void Spawned(FProbe* probe) override;
    void InitNumber(FProbe* probe);

    const std::string& GetText() const;
    void SetText(const std::string& value);
    Ptr<WorldText> textRenderComponent;
    FloatingNumberEffectLeaf* GetCreatorEffect() const;

private:
    FloatingNumberAffectorLeaf* floatingAffectorLeaf;
};

/// The root of a floating number's object.
class FloatingNumberParticleBranch : public Concrete<ParticleBranch, FloatingNumberParticleLeaf> {
    ZORVAN_CLASS(FloatingNumberParticleBranch, Concrete<ParticleBranch, FloatingNumberParticleLeaf>)
public:
    void Edit() override;
    void Resume(FProbe* probe = nullptr) override { leaf->InitNumber(probe); }
    const std::string& GetText() const { return leaf->GetText(); }
    void SetText(const std::string& value) { leaf->SetText(value); }
    WorldText* GetTextRender() const { return _textRender; }

private:
    Ptr<WorldText> _textRender;
};

/// An effect that is only a trail, for as long as its timer runs.
class LineTrailParticleLeaf : public ParticleLeaf {
    ZORVAN_CLASS(LineTrailParticleLeaf, ParticleLeaf)
public:
    void Construct() override;
    void Spawned(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Finished(FProbe* probe) override;
    Ptr<LineTrailBranch> trailBranch;
};

/// The root of such a trail's object.
class LineTrailParticleBranch : public Concrete<ParticleBranch, LineTrailParticleLeaf> {
    ZORVAN_CLASS(LineTrailParticleBranch, Concrete<ParticleBranch, LineTrailParticleLeaf>)
public:
    void Construct() override;
    void OnFrame() override { leaf->Update(GetDeltaTime(), nullptr); }

private:
    Ptr<LineTrailBranch> _trail;
    /// Seconds.
    float duration = 0;
};

} // namespace Zorvan::Game
