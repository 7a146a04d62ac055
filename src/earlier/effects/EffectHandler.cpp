/*
 * Plays a group of effects by index and works out where each of them appears. The index ties the
 * lists together: _slots[i] is the place of effects[i]. The Play overloads reach Init through
 * GetEffectCount, so they also work on a handler that hasn't been initialised. GetEffectLocation
 * turns a slot into a world position, using the owner's slots and the space recorded by SetSpace.
 */
#include "earlier/effects/EffectHandler.h"

#include "earlier/characters/BattleCharacter.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(EffectSlot, slot, localOffset, localSpace, attachCharacter, characterSlot);
ZORVAN_DESCRIBE(EffectHandler) {
    ZORVAN_OPTIONAL(_effects, _slots);
    type.Method("Play", static_cast<void (EffectHandler::*)(int)>(&EffectHandler::Play));
    ZORVAN_METHODS(Stop);
}

void EffectHandler::Init() {
    const std::vector<EffectPlayer*> own = GetNode().GetAll<EffectPlayer>();
    // The node's own players take the first ids and those from content follow. With two players on
    // the node, _effects[0] gets id 2, so adding a player to the node shifts the later ids and the
    // slots they use.
    effects.assign(own.begin(), own.end());
    effects.insert(effects.end(), _effects.begin(), _effects.end());
    for (EffectPlayer* effect : effects)
        if (effect) effect->Init();
}

int EffectHandler::GetEffectCount() {
    if (effects.empty()) Init();
    return static_cast<int>(effects.size());
}

EffectPlayer* EffectHandler::Find(int id) const {
    return NumberExtention::IsValidIndex(id, effects) ? effects[id].Get() : nullptr;
}

void EffectHandler::Play(int id) {
    if (id == All) {
        for (int each = 0; each < GetEffectCount(); ++each) Play(each);
        return;
    }
    const auto [position, rotation] =
        GetEffectLocation(NumberExtention::IsValidIndex(id, _slots) ? _slots[id] : EffectSlot());
    Play(id, position, rotation);
}

void EffectHandler::Play(int id, Vec3 position, const Quat& rotation) {
    // All is -1 and passes this check. GetEffectCount also fills `effects` here, which Find relies
    // on.
    if (id < All || id >= GetEffectCount()) return Log::Warning(GetNode().GetPath(), " has no effect ", id);
    for (int each = 0; each < GetEffectCount(); ++each)
        if (EffectPlayer* effect = Find(each); effect && (id == All || id == each)) effect->Play(position, rotation);
}

void EffectHandler::Play(Vec3 position, Quat rotation) {
    for (int id = 0; id < GetEffectCount(); ++id) {
        // The parameters are copies, so a slot's place carries over: if only id 0 has a slot, ids
        // 1 and 2 play there too.
        if (NumberExtention::IsValidIndex(id, _slots)) std::tie(position, rotation) = GetEffectLocation(_slots[id]);
        if (EffectPlayer* effect = Find(id)) effect->Play(position, rotation);
    }
}

void EffectHandler::Stop(int id) {
    // Uses the size directly instead of GetEffectCount, so stopping a handler that was never
    // initialised doesn't initialise it.
    for (int each = 0; each < std::ssize(effects); ++each)
        if (EffectPlayer* effect = Find(each); effect && (id == All || id == each)) effect->Stop();
}

void EffectHandler::SetSpace(const Node& space) {
    spacePosition = space.GetPosition();
    spaceRotation = space.GetRotation();
}

void EffectHandler::SetSpeed(int id, float speed) {
    if (EffectPlayer* effect = Find(id)) effect->SetSpeed(speed);
}

void EffectHandler::SetModel(int id, const SpriteModel& model) {
    if (EffectPlayer* effect = Find(id)) effect->SetModel(model);
}

std::pair<Vec3, Quat> EffectHandler::GetEffectLocation(const EffectSlot& slot) const {
    constexpr float InFrontOfHandler = -0.1f;
    // Without an owner, an attached slot falls back to its `slot` node. If no anchor is found at
    // all, the handler's own node is used and localSpace has no effect.
    const Node* anchor =
        slot.attachCharacter && owner ? owner->GetSkillAttachSlot(slot.characterSlot) : slot.slot.Get();
    const Node& place = anchor ? *anchor : GetNode();
    const Quat rotation = place.GetRotation();
    const Vec3 base =
        anchor && slot.localSpace ? spacePosition + spaceRotation * anchor->GetLocalPosition() : place.GetPosition();
    // The depth ignores the z of both the base and the offset. For a handler at z 5, an anchor
    // with local z 0.2 gives 5.2, and no anchor gives 4.9.
    const float depth = (anchor ? anchor->GetLocalPosition().z : InFrontOfHandler) + GetNode().GetPosition().z;
    return {Vec3(Vec2(base + rotation * slot.localOffset), depth), rotation};
}

} // namespace Zorvan::Game::Earlier
