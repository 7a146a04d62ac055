#pragma once

#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/MonsterInventory.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class BattleCharacterAIController;
class MonsterAIController;

/// The rank of a monster. Some effects work differently on elites and bosses.
enum class MonsterType { normal = 0, elite = 1, midBoss = 2, boss = 3 };

/// The base of fighters that an AI controls, such as enemies. Such a fighter uses one skill at a time. It is hidden
/// until Born, and its AI does nothing until StartControl.
class Monster : public BattleCharacter {
    ZORVAN_CLASS(Monster, BattleCharacter)
public:
    MonsterType monsterType = MonsterType::normal;
    MonsterInventory inventory;
    Ptr<AnimationInstanceEffectPlayer> summonEffect; ///< Plays at the place where the monster will appear. May be null.
    Ptr<BattleCharacterAIController> controller;     ///< May be null.
    Ptr<MonsterSkill> currentSkill;                  ///< The attack that the monster is performing, or null.

    void OnCreate() override;
    void Init() override;
    void Born() override;
    /// Creates the skills for the monster's skill level, and sets its attack range to that of the first skill.
    void BuildSkill();
    /// Starts the monster's AI.
    void StartControl();
    virtual void Kill() { GetNode().Destroy(); }

    MonsterProxySkill* GetProxy() const;
    MonsterAIController* GetMonsterAIController() const;
    bool IsBoss() const { return monsterType == MonsterType::midBoss || monsterType == MonsterType::boss; }

    /// Returns the skill group with this id, or null. Use it instead of GetSkillGroup, which returns null for monsters.
    MonsterSkillGroup* GetMonsterSkillGroup(int id) const { return inventory.GetGroup(id); }
    /// Returns the id of the skill group that is attacking, or -1.
    int GetCurrentSkillId() const { return currentSkill ? currentSkill->GetId() : -1; }
    /// Uses the skill group with this id if CanUse allows it. Returns false if the monster is stunned. In all other
    /// cases returns true, even if the group was not used.
    bool Use(int id) override;
    bool CanUse(int id) override;
    void ImmediateUse(int id) override;
    /// Cancels the present attack. The id is ignored.
    bool Cancel(int id) override;
    void CancelSkill();
    void UnsetCurrentSkill() { currentSkill = nullptr; }
    /// Cancels the present attack and starts its cooldown.
    void BreakSkill();

    void EnterWall(Wall& wall) override;
    /// Turns the monster's picture in the direction in which the monster aims. Does nothing during an attack.
    void UpdateFaceDirection(Node* transform = nullptr) override;
    void UpdateAnimation() override;
    void ResetSprite() override;

protected:
    const Type& GetBodyType() const override;

private:
    /// Playback speed of the walking clip per unit of walking speed. If 0, idleSpeed is used.
    float _runSpeedScale = 1;
    bool _ignoreWall = false; ///< If true, the monster doesn't stop when it touches a wall.

    void HideModel(int) { model.SetEnabled(false); }
};

} // namespace Zorvan::Game::Earlier
