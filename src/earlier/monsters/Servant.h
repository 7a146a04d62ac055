#pragma once

#include "earlier/characters/BattleCharacter.h"

namespace Zorvan::Game::Earlier {

class BattleCharacterAIController;

/// A fighter that was summoned by the hero's side. It has skill groups like a hero and an AI like a monster.
class Servant : public BattleCharacter {
    ZORVAN_CLASS(Servant, BattleCharacter)
public:
    Ptr<BattleCharacterAIController> controller; ///< May be null.
    std::vector<SkillGroup*> skillGroups;        ///< The skill groups by id. Empty until Init. Entries may be null.
    bool enableFollow = true; ///< If true, the servant's FaceFollowMovement keeps it beside its master.

    void OnCreate() override;
    void InitGroup() override { JoinGroup(CollisionGroup::Hero); }
    void Init() override;
    void Born() override;
    /// Stops the AI, frees the servant's place beside its master, and plays the effects of death.
    void PlayDeadEffect(Damage& damage) override;

    int GetSkillGroupCount() const { return static_cast<int>(skillGroups.size()); }
    using BattleCharacter::GetSkillGroup;
    SkillGroup* GetSkillGroup(int id) const override;
    /// Creates a new skill group for this servant, with the same items as the given group.
    void SetSkillGroup(int id, const SkillGroup& group) override;
    bool Use(int id) override;
    bool Cancel(int id) override;

protected:
    const Type& GetBodyType() const override;

private:
    std::vector<SkillGroup*> _skillGroups;

    void InitSkillGroup(int id);
};

} // namespace Zorvan::Game::Earlier
