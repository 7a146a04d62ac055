#pragma once

#include "earlier/characters/BattleCharacter.h"

namespace Zorvan::Game::Earlier {

class BattleCharacterAIController;

/// A summoned fighter on the hero's side, with skill groups like a hero's and a mind like a monster's.
class Servant : public BattleCharacter {
    ZORVAN_CLASS(Servant, BattleCharacter)
public:
    Ptr<BattleCharacterAIController> controller; ///< May be null.
    std::vector<SkillGroup*> skillGroups;        ///< By their numbers, from Init on. Entries may be null.
    bool enableFollow = true;                    ///< Lets its FaceFollowMovement keep it at its master's side.

    void OnCreate() override;
    void InitGroup() override { JoinGroup(CollisionGroup::Hero); }
    void Init() override;
    void Born() override;
    /// Stops its mind, and frees its place beside its master.
    void PlayDeadEffect(Damage& damage) override;

    int GetSkillGroupCount() const { return static_cast<int>(skillGroups.size()); }
    using BattleCharacter::GetSkillGroup;
    SkillGroup* GetSkillGroup(int id) const override;
    /// Gives it a group of its own with the same kinds of items.
    void SetSkillGroup(int id, const SkillGroup& group) override;
    bool Use(int id) override;
    bool Cancel(int id) override;

private:
    std::vector<SkillGroup*> _skillGroups;

    void InitSkillGroup(int id);
};

} // namespace Zorvan::Game::Earlier
