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

/// The data of a suite of armor. Content sets the pieces. The other fields are filled in when the armor table is
/// loaded.
struct FSuiteData {
    std::vector<Ptr<ArmorChunk>> _armors;
    Ptr<SuiteSourceBranch> sourceBranch;
    const FSuiteDescribeDefine* descriptionData = nullptr;
    int tableIndexValue = 0;

    static void Describe(RecordBuilder<FSuiteData>& record);
};

/// The affixes of one suite. The player's armor bag contains one SuiteLeaf for each suite of which the player has ever
/// had a piece.
class SuiteLeaf : public CultivateItemLeaf {
    ZORVAN_CLASS(SuiteLeaf, CultivateItemLeaf)
public:
    Ptr<SuiteSourceBranch> sourceBranch;
    std::vector<SuiteAffixLeaf*> suiteAffixList;

    void Describe(CultivateItemWidgetStream* stream, FProbe* probe = nullptr) const;
};

/// The settings of a suite, which is a set of armor. A hero who wears two pieces of it gets the suite's first affix. A
/// hero who wears four pieces gets both affixes.
class SuiteSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(SuiteSourceBranch, ItemSourceBranch)
public:
    static constexpr int firstArmorRequire = 2, secondArmorRequire = 4;

    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Creates a leaf that contains the affixes of this suite. Called by the player's armor bag.
    SuiteLeaf* CreateSuite(FProbe* probe = nullptr);
    /// Compares the positions of two suites in the armor table. Returns a negative number if this suite comes first,
    /// and 0 if both suites are the same.
    int CompareTo(const SuiteSourceBranch* other) const {
        return _suite.tableIndexValue - other->_suite.tableIndexValue;
    }
    /// Returns a random piece of the suite, or null if it has none.
    ArmorChunk* RandArmor() const;
    const std::vector<Ptr<ArmorChunk>>& GetArmors() const { return _suite._armors; }
    FSuiteData* GetSuite() { return &_suite; }
    FSuiteDescribeDefine* GetDescription() { return &_description; }

private:
    FSuiteData _suite;
    std::vector<Ptr<SuiteAffixSourceBranch>> _affixes;
    FSuiteDescribeDefine _description;
};

/// The template of a suite. Content can name a suite instead of a piece of armor. The player then gets a random piece
/// of the suite.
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
