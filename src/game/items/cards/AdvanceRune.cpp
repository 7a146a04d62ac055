/*
 * Mounts a rune that can be taken repeatedly. The first Mount creates a modifier leaf and stores
 * it in the inventory's route under this source; a later Mount gets that leaf back and only
 * upgrades it. A new modifier is added to a skill's port and to the board of that skill's object,
 * and it may bring the rune of a piece card with it.
 */
#include "game/items/cards/AdvanceRune.h"

#include "engine/core/Describe.h"
#include "game/items/cards/Card.h"
#include "game/player/HeroInventory.h"
#include "game/stats/ModifierBoard.h"
#include "tree/item/Rune.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FAdvanceModifierDefine, _asset, _valueRanks, _valueHighRanks, piece, pieceAttachment);
ZORVAN_DESCRIBE(AdvanceRuneSourceBranch) {
    ZORVAN_OPTIONAL(_modifier);
    type.Main("_modifier");
}

CommonRuneSourceBranch* FAdvanceModifierDefine::GetPieceRuneSource() const {
    return piece ? piece->GetRuneSourceBranch() : nullptr;
}

void AdvanceRuneSourceBranch::DataLoaded() {
    CommonRuneSourceBranch::DataLoaded();
    _modifier->runeSourceBranch = this;
    if (_modifier->piece) _modifier->piece->LoadData();
}

void AdvanceRuneSourceBranch::Mount(SkillBranch* parent, FProbe* probe) {
    // Returns before the code below, so a repeated pick neither mounts the piece's rune again nor
    // adds the modifier to a port twice.
    if (auto* mounted = Cast<AdvanceModifierLeaf>(GetMountedLeaf())) return mounted->Upgrade(probe);
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    if (!inventory) return;

    auto* modifier = NewFor<AdvanceModifierLeaf>(parent->GetRootLeaf());
    modifier->SetDefine(_modifier);
    modifier->Construct();
    inventory->GetRoute()->Set(this, modifier);
    modifier->Init(probe);
    // Must come before the port lookup: pieceAttachment can name a skill that this rune creates.
    // Looked up earlier, that port would be null and the modifier would go to _attachment.
    if (CommonRuneSourceBranch* pieceRune = _modifier->GetPieceRuneSource()) {
        pieceRune->Mount(parent, probe);
        modifier->pieceRuneLeaf = Cast<RuneLeaf>(pieceRune->GetMountedLeaf());
    }

    IAttachmentPort* port = SkillAddressLibrary::GetPort(_modifier->_attachment);
    if (port) {
        IAttachmentPort* piecePort = SkillAddressLibrary::GetPort(_modifier->pieceAttachment);
        (piecePort ? piecePort : port)->AddPortElement(modifier, probe);
        const auto* portLeaf = dynamic_cast<Leaf*>(port);
        if (ModifierBoardLeaf* board = portLeaf ? IModifierBoardProperty::GetBoard(portLeaf->GetObject()) : nullptr)
            board->GetAffixes().push_back(modifier);
    }
    // Also runs with a null port, when the hero has no skill at _attachment.
    modifier->Attached(port, probe);
}

ItemQuality AdvanceRuneSourceBranch::GetQuality(FProbe*) {
    return GetCard() ? GetCard()->_baseQuality : ItemQuality::Normal;
}

HeroWandGroupAsset* AdvanceRuneSourceBranch::GetGroupAsset() const {
    const FSkillAddressDefine& attachment = _modifier->_attachment;
    if (attachment._group || !attachment.itemClass) return attachment._group;
    attachment.itemClass->LoadData(); // a card has no group before it is loaded
    return attachment.itemClass->GetGroupAsset();
}

} // namespace Zorvan::Game
