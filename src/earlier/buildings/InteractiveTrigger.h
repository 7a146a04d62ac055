#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class CharacterPlayerController;

/// An area that gives the interact button something to do for as long as the player's character stands in it.
class InteractiveTrigger : public Actor {
    ZORVAN_CLASS(InteractiveTrigger, Actor)
public:
    VoidEvent interactiveAction; ///< What the button raises.
    VoidEvent onEnter, onExit;

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    /// Also hands the action to the hero or takes it away, wherever the hero stands.
    void SetActive(bool value);
    void SetControllerInteractive(CharacterPlayerController& controller, bool value);
    /// Does the same for the hero of the dungeon, if there is one.
    void SetHeroInteractive(bool value);
    /// Raises the action. Its form lets it serve as a hook of the live game.
    void Play(FProbe* probe = nullptr) { interactiveAction.Invoke(); }

protected:
    virtual void SetInteractiveAction(CharacterPlayerController& controller);
    virtual void UnsetInteractiveAction(CharacterPlayerController& controller);

private:
    bool triggerActive = true;
};

/// Lets a character, such as a device in a room, use one of its skills when the player interacts with it.
class CastSkillTrigger : public InteractiveTrigger {
    ZORVAN_CLASS(CastSkillTrigger, InteractiveTrigger)
public:
    void OnCreate() override;
    /// Presses the skill's button and lets go of it at once.
    void Use();

private:
    Ptr<BattleCharacter> _owner; ///< Null stands for the character on its node.
    int _skillId = 0;
};

} // namespace Zorvan::Game::Earlier
