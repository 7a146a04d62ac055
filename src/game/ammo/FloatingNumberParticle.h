#pragma once

#include "tree/ammo/Particle.h"

namespace Zorvan {
class WorldText;
} // namespace Zorvan

namespace Zorvan::Game {

class FloatingNumberAffectorLeaf;
class FloatingNumberEffectLeaf;

/// A number or a word that rises above a role. The FloatingNumberEffectLeaf that emits it sets its text, colors and
/// motion.
class FloatingNumberParticleLeaf : public ParticleLeaf {
    ZORVAN_CLASS(FloatingNumberParticleLeaf, ParticleLeaf)
public:
    Ptr<WorldText> textRenderComponent;

    FloatingNumberParticleLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Removes the text, and returns the object to the pool.
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return GetText().empty(); }
    void Spawned(FProbe* probe) override;
    void InitNumber(FProbe* probe);

    const std::string& GetText() const;
    void SetText(const std::string& value);
    /// Returns the effect that has emitted the number, or null.
    FloatingNumberEffectLeaf* GetCreatorEffect() const;

private:
    FloatingNumberAffectorLeaf* floatingAffectorLeaf;
};

/// The root branch of a floating number.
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

} // namespace Zorvan::Game
