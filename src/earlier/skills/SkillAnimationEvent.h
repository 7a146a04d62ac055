#pragma once

#include <vector>

#include "earlier/spells/AnimationSpellGroup.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Receives the calls that a fighter's animation clips make, and passes them on to the fighter's body. The component
/// sits next to the animator.
class SkillAnimationEvent : public ActorComponent {
    ZORVAN_CLASS(SkillAnimationEvent, ActorComponent)
public:
    /// The effects that Effect and StopEffect control. The index is the number that the clip passes.
    std::vector<Ptr<EffectHandler>> frameEffects;
    Ptr<BattleCharacter> owner;

    /// Initialises the spells and effects for the given fighter, who must already have a proxySkill.
    void Init(BattleCharacter& newOwner);
    /// Ends the effects of all spells in _actSpells.
    void PlayEnd();

    // The functions below are called by animation clips.

    void Cast();
    void Act(int id);
    void ActEnd(int id);
    void End();
    void Fade();
    void CastFade();
    void Scale(float speed);
    void Pause();
    void Effect(int frame);
    void StopEffect(int frame);
    void DeadEffect();
    void DeadFinished();

private:
    /// The spells that Act plays. The index is the id that the clip passes.
    std::vector<AnimationSpellGroup> _actSpells;
    std::vector<AnimationSpellGroup> _endSpells; ///< Content may set it, but these spells are never played.

    ProxySkill* GetProxy() const;
    void DefectAct(int id);
};

} // namespace Zorvan::Game::Earlier
