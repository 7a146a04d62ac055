/*
 * Keeps a list of buffs and lines up the child nodes along x. Adding or removing a buff changes
 * both the list and the parent of the buff's node before UpdateSlot runs.
 */
#include "earlier/characters/CharacterHorizontalLayout.h"

#include "earlier/buffs/Buff.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(CharacterHorizontalLayout);

void CharacterHorizontalLayout::AddBuff(Buff& buff) {
    childBuffList.emplace_back(&buff);
    buff.GetNode().SetParent(&GetNode(), false);
    UpdateSlot();
}

void CharacterHorizontalLayout::RemoveBuff(Buff& buff) {
    std::erase(childBuffList, &buff);
    buff.GetNode().SetParent(nullptr);
    UpdateSlot();
}

void CharacterHorizontalLayout::UpdateSlot() {
    float x = -static_cast<float>(std::ssize(childBuffList) - 1) * Spacing / 2;
    // The list is emptied into a temporary first, so that living buffs can be appended again
    // during the loop. Their order stays the same, and null entries are dropped.
    for (Buff* buff : std::exchange(childBuffList, {})) {
        if (!buff) continue;
        if (buff->IsAlive())
            childBuffList.emplace_back(buff);
        else
            buff->GetNode().SetParent(nullptr);
    }
    for (Node* child = GetNode().GetFirstChild(); child; child = child->GetNextSibling(), x += Spacing)
        child->SetLocalPosition({x, 0, 0});
}

} // namespace Zorvan::Game::Earlier
