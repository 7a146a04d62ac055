#pragma once

#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class HeroItemWidgetStream;
class ModifierLeaf;

/// The modifiers that runes have mounted on an item, and the stream into which the item's description is written.
class ModifierBoardLeaf : public SkillLeaf {
    ZORVAN_CLASS(ModifierBoardLeaf, SkillLeaf)
public:
    ModifierBoardLeaf();
    std::vector<Ptr<ModifierLeaf>>& GetAffixes() { return affixList; }
    HeroItemWidgetStream* GetDescribeSerializer() const { return boardDescribeSerializer; }

private:
    std::vector<Ptr<ModifierLeaf>> affixList;
    HeroItemWidgetStream* boardDescribeSerializer;
};

/// Implemented by the parts of items that can carry modifiers.
class IModifierBoardProperty {
public:
    virtual ~IModifierBoardProperty() = default;
    virtual ModifierBoardLeaf* GetModifierBoard() const = 0;

    /// The board of a leaf or a branch; none when it has none.
    static ModifierBoardLeaf* GetBoard(Object* part);
    static bool TryGetBoard(Object* part, ModifierBoardLeaf*& board) { return (board = GetBoard(part)) != nullptr; }
};

} // namespace Zorvan::Game
