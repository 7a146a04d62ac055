#pragma once

#include <utility>
#include <vector>

#include "earlier/characters/CharacterSlotType.h"
#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

/// The place at which an EffectHandler plays one of its effects.
struct EffectSlot {
    Ptr<Node> slot;             ///< The node at which the effect plays. If null, the handler's own node.
    Vec3 localOffset = Vec3(0); ///< Offset from the slot, rotated with it.
    /// If true, the slot's position is relative to the position and rotation that SetSpace has recorded.
    bool localSpace = false;
    /// If true, the effect plays at the owner's slot `characterSlot`, and the member `slot` is ignored.
    bool attachCharacter = false;
    CharacterSlotType characterSlot = CharacterSlotType::skillRoot;

    static void Describe(RecordBuilder<EffectSlot>& record);
};

/// Groups several effect players, and plays each of them at its slot. It uses all effect players on its node and those
/// that content adds. An effect's id is its index in `effects`.
class EffectHandler : public ActorComponent {
    ZORVAN_CLASS(EffectHandler, ActorComponent)
public:
    /// Pass this id to play or stop all effects.
    static constexpr int All = -1;

    Ptr<BattleCharacter> owner;             ///< The fighter to whose slots effects may be attached. May be null.
    std::vector<Ptr<EffectPlayer>> effects; ///< All effects of the handler. Empty until Init.

    /// Collects and initialises the effect players. Play and GetEffectCount call this function if `effects` is empty.
    void Init();
    int GetEffectCount();

    /// Plays the effect with this id at its slot, or all effects if the id is All.
    void Play(int id);
    void Play(int id, Vec3 position, const Quat& rotation);
    /// Plays all effects, each at its slot. An effect without a slot plays where the previous effect played. If the
    /// first effect has no slot, it plays at `position`.
    void Play(Vec3 position, Quat rotation);
    /// Plays the given effect. Nothing calls this.
    void PlayEffect(EffectPlayer& effect, Vec3 position, const Quat& rotation) { effect.Play(position, rotation); }
    void Stop(int id);

    /// Records the present position and rotation of a node. Slots whose localSpace is true are placed relative to this
    /// position and rotation.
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
