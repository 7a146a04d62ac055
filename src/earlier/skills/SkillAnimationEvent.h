#pragma once

#include <vector>

#include "earlier/spells/AnimationSpellGroup.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Sits beside a fighter's animator and passes the calls of its clips on to the fighter's body. An act or a frame that
/// has no entry in its lists plays nothing.
class SkillAnimationEvent : public ActorComponent {
    ZORVAN_CLASS(SkillAnimationEvent, ActorComponent)
public:
    std::vector<Ptr<EffectHandler>> frameEffects; ///< By the number that a clip passes to Effect.
    Ptr<BattleCharacter> owner;

    /// The owner must know its body by now.
    void Init(BattleCharacter& newOwner);
    /// Withdraws the spells of all acts.
    void PlayEnd();

    // Clips call these.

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
    std::vector<AnimationSpellGroup> _actSpells; ///< By act.
    std::vector<AnimationSpellGroup> _endSpells; ///< Content may keep spells here; they are never played.

    ProxySkill* GetProxy() const;
    void DefectAct(int id);
};

} // namespace Zorvan::Game::Earlier
