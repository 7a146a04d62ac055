#pragma once

#include <functional>

#include "earlier/characters/BattleCharacter.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class BulletTrailEffectPlayer;
class EarlierHeroCameraMovement;
class HeroController;
class HeroLifeEffectPlayer;

/// The fighter that the player controls in the dungeon. Its skills are in its inventory. It flies into and out of each
/// room, and can be reborn after its death.
class Hero : public BattleCharacter {
    ZORVAN_CLASS(Hero, BattleCharacter)
public:
    Ptr<HeroController> controller;
    Ptr<HeroInventory> inventory;                  ///< Null until Init.
    Ptr<Role> role;                                ///< The player's role that this hero comes from. May be null.
    Ptr<BulletTrailEffectPlayer> dashTrailEffect;  ///< The trail behind a dash. May be null.
    Ptr<EarlierHeroCameraMovement> cameraMovement; ///< Written, but never read.

    void PossessController(Controller& newController) override;
    void InitGroup() override { JoinGroup(CollisionGroup::Hero); }
    void Init() override;
    /// Starts the hero's life in a room. The hero stays invisible until FlyIn has ended.
    void Born() override;
    void ApplyProperties() override;
    HeroProxySkill* GetProxy() const;

    /// Uses the skills behind a button. Ids 0 to 3 are the spells, and 4 to 6 the treasures.
    bool Use(int id) override;
    bool Cancel(int id) override;
    using BattleCharacter::GetSkillGroup;
    SkillGroup* GetSkillGroup(int id) const override;
    /// Returns the first treasure group that holds no item, or null.
    SkillGroup* GetEmptyTreasureGroup() const;

    /// Plays the arrival of the hero. The player can't move the hero until the arrival has ended.
    void FlyIn();
    /// Plays the hero's departure, and then calls the action, which may be empty.
    void FlyOut(std::function<void()> action = {});
    /// Tells the player with a text above the hero that mana is missing. Appears at most twice a second.
    void ShowManaOut();
    void UpdateAnimation() override;

    // The steps of death and rebirth, in the order in which they are called.

    void PlayDeadStunAnimation() override;
    void PlayDeadAnimation() override;
    void DeadAnimationFinished() override;
    void PlayRebornEffect();
    void PlayRebornAnimation();
    void Reborn();
    void Kill() { GetNode().Destroy(); }

protected:
    const Type& GetBodyType() const override;

private:
    Ptr<AnimationInstanceEffectPlayer> _flyInEffect, _flyOutEffect;
    Ptr<HeroLifeEffectPlayer> lifeEffectPlayer;
    Ptr<EffectHandler> flyInEffectHandler, flyOutEffectHandler;
    std::function<void()> flyOutFinishAction;
    bool _deadStuning = false, _deadFading = false;
    bool _playManaOutGuard = false;

    EffectHandler* InitFlight(AnimationInstanceEffectPlayer* effect, void (Hero::*onAct)(int));
    void SetWaiting(bool value);
    void FlyInFinished(int);
    void FlyOutFinished(int);
    void RebornFinished(int) { PlayRebornAnimation(); }
};

} // namespace Zorvan::Game::Earlier
