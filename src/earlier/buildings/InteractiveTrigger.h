#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class CharacterPlayerController;

/// An area in which the interact button has an action, as long as the player's character stands there.
class InteractiveTrigger : public Actor {
    ZORVAN_CLASS(InteractiveTrigger, Actor)
public:
    VoidEvent interactiveAction; ///< Raised when the player presses the interact button.
    VoidEvent onEnter, onExit;

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    /// Enables or disables the area. In a dungeon, the hero's interact button also gets or loses the area's action at
    /// once, even if the hero stands elsewhere.
    void SetActive(bool value);
    void SetControllerInteractive(CharacterPlayerController& controller, bool value);
    /// Gives this area's action to the interact button of the dungeon's hero, or takes it away. Does nothing outside a
    /// dungeon.
    void SetHeroInteractive(bool value);
    /// Raises interactiveAction. Nothing calls this function.
    void Play(FProbe* probe = nullptr) { interactiveAction.Invoke(); }

protected:
    virtual void SetInteractiveAction(CharacterPlayerController& controller);
    virtual void UnsetInteractiveAction(CharacterPlayerController& controller);

private:
    bool triggerActive = true;
};

/// An area in which the interact button makes a character, such as a device in the room, use one of its skills.
class CastSkillTrigger : public InteractiveTrigger {
    ZORVAN_CLASS(CastSkillTrigger, InteractiveTrigger)
public:
    void OnCreate() override;
    /// Presses the button of the skill and releases it at once.
    void Use();

private:
    Ptr<BattleCharacter> _owner; ///< The character that uses the skill. If null, the character on this node uses it.
    int _skillId = 0;
};

} // namespace Zorvan::Game::Earlier
