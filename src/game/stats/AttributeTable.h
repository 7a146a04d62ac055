#pragma once

#include <map>

#include "game/damage/Elemental.h"
#include "game/stats/AttributeSource.h"

namespace Zorvan::Game {

class VesselAttributeSourceAsset;

/// An additional symbol for an attribute.
struct FBattleAttributeSourceSymbolDefine {
    std::string symbol;
    Ptr<CommonAttributeSourceAsset> asset;

    static void Describe(RecordBuilder<FBattleAttributeSourceSymbolDefine>& record);
};

/// Lists all attributes of the game and finds them by their symbol. If two entries have the same symbol, the later
/// entry is used. Primary attributes come first, then battle attributes, then additional symbols.
class CommonAttributeTableAsset : public DataAsset {
    ZORVAN_CLASS(CommonAttributeTableAsset, DataAsset)
public:
    std::vector<Ptr<VesselAttributeSourceAsset>> _cultivates;
    /// The attributes for the hero's roots. A root is the factor for the hero's power in one element.
    Ptr<CultivateAttributeSourceAsset> _metalElementalRoot, _woodElementalRoot, _waterElementalRoot, _fireElementalRoot,
        _earthElementalRoot;
    std::vector<Ptr<BattleAttributeSourceAsset>> _battles;
    std::vector<FBattleAttributeSourceSymbolDefine> _battleSymbols;

    /// Returns the table of the running game, or null if there is no game.
    static CommonAttributeTableAsset* Get();
    void DataLoaded() override;

    /// Returns the attribute with the given symbol, or null if the table does not contain it.
    CommonAttributeSourceAsset* GetSource(std::string_view symbol) const;
    /// Returns the attribute for the hero's root in an element, such as fire. Returns null if the element has no root.
    CultivateAttributeSourceAsset* GetSource(EElemental elemental) const;
    template<class T> T* GetSource(std::string_view symbol) const { return Cast<T>(GetSource(symbol)); }

private:
    std::map<std::string, Ptr<CommonAttributeSourceAsset>, std::less<>> symbolDict;
    std::map<EElemental, Ptr<CultivateAttributeSourceAsset>> elementalDict;
};

} // namespace Zorvan::Game
