/*
 * Forwards requests for a description to the descriptor of the role's root, and creates the pool
 * entry through the same root. Without a root, nothing is described and no entry is set.
 */
#include "game/roles/CommonPawn.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/CommonDescriptor.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonPawnChunk);

void CommonPawnChunk::Describe(WidgetStream* serializer, FProbe* probe) {
    // Without a suitable descriptor, the view model is left unchanged.
    if (CommonSkillDescriptorLeaf* descriptor = GetDescriptor(probe)) descriptor->Describe(serializer, probe);
}

CommonSkillDescriptorLeaf* CommonPawnChunk::GetDescriptor(FProbe* probe) const {
    return GetRoleRoot() ? Cast<CommonSkillDescriptorLeaf>(GetRoleRoot()->GetDescriptor(probe)) : nullptr;
}

void CommonPawnChunk::CreatePoolEntry() {
    if (GetRoleRoot()) SetActorPoolEntry(GetRoleRoot()->NewLeaf<ActorPoolEntryLeaf>());
}

} // namespace Zorvan::Game
