#pragma once

#include <string>

#include "game/items/HeroWandGroup.h"

namespace Zorvan::Game {

class CommonItemChunk;
class HeroItemChunk;
class IAttachmentPort;
class ItemParameterPropertyAsset;

/// Defines which skill of the hero a rune changes: the skill of the given item class, or the skill of the main item in
/// the given group. If _parameter is set, the rune changes only the part of the skill with this parameter name.
struct FSkillAddressDefine {
    Ptr<HeroItemChunk> itemClass;
    Ptr<HeroWandGroupAsset> _group;
    Ptr<ItemParameterPropertyAsset> _parameter;

    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    std::string GetParameterName() const;
    bool IsValid() const { return itemClass || _group || _parameter; }
    static void Describe(RecordBuilder<FSkillAddressDefine>& record);
};

/// Finds the skill that an FSkillAddressDefine describes. Searches the hero's inventory in the current run.
class SkillAddressLibrary {
public:
    /// Returns the part of a skill to which the address refers, or null if the hero has no item with this skill. If the
    /// address contains neither a class nor a group, `ownerGroup` is used as the group.
    static IAttachmentPort* GetPort(const FSkillAddressDefine& address,
                                    EHeroItemGroupType ownerGroup = EHeroItemGroupType::None);
    /// Returns the item whose skill is at the given address, or null if the hero has no such item. If the address
    /// contains neither a class nor a group, `ownerGroup` is used as the group.
    static CommonItemChunk* GetItem(const FSkillAddressDefine& address,
                                    EHeroItemGroupType ownerGroup = EHeroItemGroupType::None);
};

} // namespace Zorvan::Game
