#pragma once

#include <functional>

#include "earlier/characters/BattleCharacter.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class BulletTrailEffectPlayer;
class EarlierHeroCameraMovement;
class HeroController;
class HeroLifeEffectPlayer;

/// The fighter that the player steers. Its skills lie in its inventory. It flies into each room and out of it, and may
/// be reborn after its death.
class Hero : public BattleCharacter {
    ZORVAN_CLASS(Hero, BattleCharacter)
public:
    Ptr<HeroController> controller;
    Ptr<HeroInventory> inventory;                 ///< Null until Init.
    Ptr<Role> role;                               ///< Null for a hero that no role has spawned.
    Ptr<BulletTrailEffectPlayer> dashTrailEffect; ///< May be null.
    Ptr<EarlierHeroCameraMovement> cameraMovement;

    void PossessController(Controller& newController) override;
    void InitGroup() override { JoinGroup(CollisionGroup::Hero); }
    void Init() override;
    /// It stays invisible until it has flown in.
    void Born() override;
    void ApplyProperties() override;
    HeroProxySkill* GetProxy() const;

    /// These take the number of a button: the four spells, and then the treasures.
    bool Use(int id) override;
    bool Cancel(int id) override;
    using BattleCharacter::GetSkillGroup;
    SkillGroup* GetSkillGroup(int id) const override;
    /// Returns the first treasure group that holds no item, or null.
    SkillGroup* GetEmptyTreasureGroup() const;

    /// The player cannot steer it until it has arrived.
    void FlyIn();
    /// Calls the action, which may be empty, once it has vanished.
    void FlyOut(std::function<void()> action = {});
    /// Says that it lacks mana, at most twice a second.
    void ShowManaOut();
    void UpdateAnimation() override;

    // The steps of its death and of its rebirth, in their order.

    void PlayDeadStunAnimation() override;
    void PlayDeadAnimation() override;
    void DeadAnimationFinished() override;
    void PlayRebornEffect();
    void PlayRebornAnimation();
    void Reborn();
    void Kill() { GetNode().Destroy(); }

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
