#pragma once

#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/MonsterInventory.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class BattleCharacterAIController;
class MonsterAIController;

/// The rank of a monster. Some effects work differently on those above the normal rank.
enum class MonsterType { normal = 0, elite = 1, midBoss = 2, boss = 3 };

/// A fighter that has a mind of its own and uses one skill at a time. It is hidden from Init until Born, and stands
/// still until StartControl.
class Monster : public BattleCharacter {
    ZORVAN_CLASS(Monster, BattleCharacter)
public:
    MonsterType monsterType = MonsterType::normal;
    MonsterInventory inventory;
    Ptr<AnimationInstanceEffectPlayer> summonEffect; ///< Plays where it is about to appear. May be null.
    Ptr<BattleCharacterAIController> controller;     ///< May be null.
    Ptr<MonsterSkill> currentSkill;                  ///< Null unless it is busy with an attack.

    void OnCreate() override;
    void Init() override;
    void Born() override;
    /// Builds the skills of its level, and takes its attack range from the first one.
    void BuildSkill();
    void StartControl();
    virtual void Kill() { GetNode().Destroy(); }

    MonsterProxySkill* GetProxy() const;
    MonsterAIController* GetMonsterAIController() const;
    bool IsBoss() const { return monsterType == MonsterType::midBoss || monsterType == MonsterType::boss; }

    /// Returns one of its own groups, or null. It has none of the kind that GetSkillGroup returns.
    MonsterSkillGroup* GetMonsterSkillGroup(int id) const { return inventory.GetGroup(id); }
    /// Returns the number of the group whose attack runs, or -1.
    int GetCurrentSkillId() const { return currentSkill ? currentSkill->GetId() : -1; }
    /// Returns false only while it is stunned; CanUse tells whether the group would be used.
    bool Use(int id) override;
    bool CanUse(int id) override;
    void ImmediateUse(int id) override;
    /// Breaks off its attack, whichever group that is of.
    bool Cancel(int id) override;
    void CancelSkill();
    void UnsetCurrentSkill() { currentSkill = nullptr; }
    /// Cancels its attack, whose cooldown begins.
    void BreakSkill();

    void EnterWall(Wall& wall) override;
    /// Does nothing during an attack.
    void UpdateFaceDirection(Node* transform = nullptr) override;
    void UpdateAnimation() override;
    void ResetSprite() override;

private:
    float _runSpeedScale = 1; ///< The speed of its walking clip for each unit a second; 0 is the idle speed.
    bool _ignoreWall = false; ///< It walks on when it meets a wall.

    void HideModel(int) { model.SetEnabled(false); }
};

} // namespace Zorvan::Game::Earlier
