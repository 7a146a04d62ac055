#pragma once

#include <utility>
#include <vector>

#include "earlier/characters/CharacterSlotType.h"
#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

/// Where an effect player of a handler plays.
struct EffectSlot {
    Ptr<Node> slot;               ///< The anchor; without one the effect plays at the handler.
    Vec3 localOffset = Vec3(0);   ///< From the anchor, turned with it.
    bool localSpace = false;      ///< Places the anchor in the space that SetSpace has recorded.
    bool attachCharacter = false; ///< Takes the anchor from the handler's owner instead.
    CharacterSlotType characterSlot = CharacterSlotType::skillRoot;

    static void Describe(RecordBuilder<EffectSlot>& record);
};

/// Groups the effect players on its node, and further ones that content lists, and plays each at its slot. An effect's
/// id is its place in that order. An id that names no effect does nothing.
class EffectHandler : public ActorComponent {
    ZORVAN_CLASS(EffectHandler, ActorComponent)
public:
    /// The id that stands for every effect.
    static constexpr int All = -1;

    Ptr<BattleCharacter> owner;             ///< Whose slots the effects may be attached to. May be null.
    std::vector<Ptr<EffectPlayer>> effects; ///< Empty until Init.

    /// Gathers the players and initialises them. Playing and counting do so by themselves when nobody has.
    void Init();
    int GetEffectCount();

    /// Plays at the effect's slot.
    void Play(int id);
    void Play(int id, Vec3 position, const Quat& rotation);
    /// Plays all effects. One without a slot plays where the one before it did, and the first at the given place.
    void Play(Vec3 position, Quat rotation);
    void PlayEffect(EffectPlayer& effect, Vec3 position, const Quat& rotation) { effect.Play(position, rotation); }
    void Stop(int id);

    /// Records where a node is now, for the slots with a local space.
    void SetSpace(const Node& space);
    void SetSpeed(int id, float speed);
    void SetModel(int id, const SpriteModel& model);
    std::pair<Vec3, Quat> GetEffectLocation(const EffectSlot& slot) const;

private:
    std::vector<Ptr<EffectPlayer>> _effects;
    std::vector<EffectSlot> _slots;
    Vec3 spacePosition = Vec3(0);
    Quat spaceRotation = Quat(1, 0, 0, 0);

    EffectPlayer* Find(int id) const;
};

} // namespace Zorvan::Game::Earlier
