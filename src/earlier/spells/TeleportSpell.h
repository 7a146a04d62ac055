#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;

/// Moves its owner next to the target or a stretch ahead, or pulls the target next to itself. The move happens when the
/// clip of the start effect ends, and whoever was moved is held until the clip of the finish effect ends.
class TeleportSpell : public Spell {
    ZORVAN_CLASS(TeleportSpell, Spell)
public:
    void OnDisable() override { Release(); }
    void Init() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    using Spell::Affect;
    /// Does nothing to a boss.
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

    void StartTeleport();
    void PlayFinish(Vec3 point);
    void FinishTeleport() { Release(); }

private:
    Ptr<AnimationInstanceEffectPlayer> _startEffect, _finishEffect;
    Ptr<EffectHandler> _emitEffect;
    float _teleportStartDistance = 0; ///< A nearer target is left alone.
    float _teleportMaxDistance = 0;   ///< How far the owner gets. Towards a target, 0 is no limit.
    bool _teleportSelf = false;
    bool _controlDirection = false; ///< The owner goes where it aims or is steered, not to the target.
    bool _hideTarget = false;

    Ptr<Skill> teleportTarget;
    Ptr<BattleCharacter> hiddenCharacter;
    Ptr<ProxySkill> heldBody;

    // The three ways to move. Each returns where the moved one lands.

    Vec3 JumpAhead(BattleCharacter& owner);
    Vec3 JumpToTarget(BattleCharacter& owner) const;
    Vec3 Pull(BattleCharacter& victim);
    void Hold(BattleCharacter& character);
    /// Shows and frees whoever it holds, and forgets the target.
    void Release();
};

} // namespace Zorvan::Game::Earlier
