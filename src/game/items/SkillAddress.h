#pragma once

#include <string>

#include "game/items/ItemTag.h"

namespace Zorvan::Game {

class CommonItemChunk;
class HeroItemChunk;
class IAttachmentPort;
class ItemParameterPropertyAsset;

/// Names a port of a skill that the hero carries: the item by its class or as the master of a group, and one of its
/// parameters. Without a parameter the skill itself is meant.
struct FSkillAddressDefine {
    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    std::string GetParameterName() const;
    bool IsValid() const { return itemClass || _group || _parameter; }

    Ptr<HeroItemChunk> itemClass;
    Ptr<HeroWandGroupAsset> _group;
    Ptr<ItemParameterPropertyAsset> _parameter;
    static void Describe(RecordBuilder<FSkillAddressDefine>& record);
};

/// Follows addresses into the hero's inventory.
class SkillAddressLibrary {
public:
    /// The owner's group counts where the address names neither class nor group. None while no such item is carried.
    static IAttachmentPort* GetPort(const FSkillAddressDefine& address,
                                    EHeroItemGroupType ownerGroup = EHeroItemGroupType::None);
    /// The item whose leaf the port is.
    static CommonItemChunk* GetItem(const FSkillAddressDefine& address,
                                    EHeroItemGroupType ownerGroup = EHeroItemGroupType::None);
};

} // namespace Zorvan::Game
