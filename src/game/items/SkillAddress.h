#pragma once

#include <string>

#include "game/items/HeroWandGroup.h"

namespace Zorvan::Game {

class CommonItemChunk;
class HeroItemChunk;
class IAttachmentPort;
class ItemParameterPropertyAsset;

/// Says which skill of the hero a rune changes: the skill of an item class, or that of the main item of a group. With a
/// parameter the address leads to that parameter's port, and otherwise to the skill itself.
struct FSkillAddressDefine {
    Ptr<HeroItemChunk> itemClass;
    Ptr<HeroWandGroupAsset> _group;
    Ptr<ItemParameterPropertyAsset> _parameter;

    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    std::string GetParameterName() const;
    bool IsValid() const { return itemClass || _group || _parameter; }
    static void Describe(RecordBuilder<FSkillAddressDefine>& record);
};

/// Finds what an address means in the inventory of the current run.
class SkillAddressLibrary {
public:
    /// Returns the port at an address, and null while the hero carries no such item. An address that names neither
    /// class nor group means the given group.
    static IAttachmentPort* GetPort(const FSkillAddressDefine& address,
                                    EHeroItemGroupType ownerGroup = EHeroItemGroupType::None);
    /// Returns the item whose skill is at an address.
    static CommonItemChunk* GetItem(const FSkillAddressDefine& address,
                                    EHeroItemGroupType ownerGroup = EHeroItemGroupType::None);
};

} // namespace Zorvan::Game
