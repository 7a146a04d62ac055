#pragma once

#include <vector>

#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/CultivateItem.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class ArmorChunk;
class CultivateItemWidgetStream;
class SuiteAffixLeaf;
class SuiteAffixSourceBranch;
class SuiteSourceBranch;

/// The data of a suite of armor. Content lists the pieces; the other fields are filled in when the armor table loads.
struct FSuiteData {
    std::vector<Ptr<ArmorChunk>> _armors;
    Ptr<SuiteSourceBranch> sourceBranch;
    const FSuiteDescribeDefine* descriptionData = nullptr;
    int tableIndexValue = 0;

    static void Describe(RecordBuilder<FSuiteData>& record);
};

/// Holds the affixes of one suite. The player's armor bag has such a leaf for each suite of which the player has had a
/// piece.
class SuiteLeaf : public CultivateItemLeaf {
    ZORVAN_CLASS(SuiteLeaf, CultivateItemLeaf)
public:
    Ptr<SuiteSourceBranch> sourceBranch;
    std::vector<SuiteAffixLeaf*> suiteAffixList;

    void Describe(CultivateItemWidgetStream* stream, FProbe* probe = nullptr) const;
};

/// The source of a suite: pieces of armor that belong together. A hero who wears two of them gets the suite's first
/// affix, and one who wears four gets both.
class SuiteSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(SuiteSourceBranch, ItemSourceBranch)
public:
    static constexpr int firstArmorRequire = 2, secondArmorRequire = 4;

    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Creates the affixes of the suite for the player's armor bag.
    SuiteLeaf* CreateSuite(FProbe* probe = nullptr);
    /// Returns a negative number when this suite comes before the other one in the armor table, and 0 for the same
    /// suite.
    int CompareTo(const SuiteSourceBranch* other) const {
        return _suite.tableIndexValue - other->_suite.tableIndexValue;
    }
    /// Returns one of the pieces, picked at random.
    ArmorChunk* RandArmor() const;
    const std::vector<Ptr<ArmorChunk>>& GetArmors() const { return _suite._armors; }
    FSuiteData* GetSuite() { return &_suite; }
    FSuiteDescribeDefine* GetDescription() { return &_description; }

private:
    FSuiteData _suite;
    std::vector<Ptr<SuiteAffixSourceBranch>> _affixes;
    FSuiteDescribeDefine _description;
};

/// Stands for any piece of a suite where content names an item class.
class SuiteChunk : public CultivateItemChunk {
    ZORVAN_CLASS(SuiteChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    SuiteSourceBranch* GetSource() const { return suiteSource; }
    FSuiteData* GetSuite() const { return suiteSource->GetSuite(); }

private:
    Ptr<SuiteSourceBranch> suiteSource;
};

} // namespace Zorvan::Game
