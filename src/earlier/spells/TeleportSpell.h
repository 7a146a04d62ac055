#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;

/// Moves its owner next to the target or some distance forward, or moves the target next to the owner. The move happens
/// when the animation of _startEffect ends.
class TeleportSpell : public Spell {
    ZORVAN_CLASS(TeleportSpell, Spell)
public:
    void OnDisable() override { Release(); }
    void Init() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    using Spell::Affect;
    /// Starts the teleport. Does nothing if the target is a boss.
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

    /// Moves the owner or the target. Called when the start effect has ended.
    void StartTeleport();
    /// Shows the finish effect at the point where the fighter has landed.
    void PlayFinish(Vec3 point);
    void FinishTeleport() { Release(); }

private:
    Ptr<AnimationInstanceEffectPlayer> _startEffect, _finishEffect;
    Ptr<EffectHandler> _emitEffect;
    float _teleportStartDistance = 0; ///< If the target is nearer than this, in units, the spell does nothing.
    /// How far the owner is moved, in units. If the owner moves to a target, this is only the maximum, and 0 means no
    /// maximum.
    float _teleportMaxDistance = 0;
    bool _teleportSelf = false; ///< If true, the owner is moved, and otherwise the target.
    /// If true, the owner isn't moved to the target, but in the direction in which the player steers or the owner aims.
    bool _controlDirection = false;
    bool _hideTarget = false; ///< If true, the target is invisible until the teleport ends.

    Ptr<Skill> teleportTarget;
    Ptr<BattleCharacter> hiddenCharacter;
    Ptr<ProxySkill> heldBody;

    // The three ways to move. Each function returns the point of landing.

    Vec3 JumpAhead(BattleCharacter& owner);
    Vec3 JumpToTarget(BattleCharacter& owner) const;
    Vec3 Pull(BattleCharacter& victim);
    /// Stuns the character until Release.
    void Hold(BattleCharacter& character);
    /// Ends the teleport: shows the hidden target again, and ends the stun of the fighter who was moved.
    void Release();
};

} // namespace Zorvan::Game::Earlier
