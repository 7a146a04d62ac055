#pragma once

#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class HeroItemWidgetStream;
class ModifierLeaf;

/// Holds the modifiers that runes have added to an item, and the text that describes the item.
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

/// Interface for the parts of items to which runes can add modifiers.
class IModifierBoardProperty {
public:
    virtual ~IModifierBoardProperty() = default;
    virtual ModifierBoardLeaf* GetModifierBoard() const = 0;

    /// Returns the modifier board of `part`, or null if `part` cannot carry modifiers.
    static ModifierBoardLeaf* GetBoard(Object* part);
    static bool TryGetBoard(Object* part, ModifierBoardLeaf*& board) { return (board = GetBoard(part)) != nullptr; }
};

} // namespace Zorvan::Game
