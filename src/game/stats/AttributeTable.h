#pragma once

#include <map>

#include "game/damage/Elemental.h"
#include "game/stats/AttributeSource.h"

namespace Zorvan::Game {

class VesselAttributeSourceAsset;

/// Another symbol for an attribute that is there already.
struct FBattleAttributeSourceSymbolDefine {
    std::string symbol;
    Ptr<CommonAttributeSourceAsset> asset;

    static void Describe(RecordBuilder<FBattleAttributeSourceSymbolDefine>& record);
};

/// Lists every attribute of the game and finds one by its symbol, or an element's root by the element. Of two entries
/// with one symbol the later holds: primary attributes come first, then battle attributes, then other symbols.
class CommonAttributeTableAsset : public DataAsset {
    ZORVAN_CLASS(CommonAttributeTableAsset, DataAsset)
public:
    std::vector<Ptr<VesselAttributeSourceAsset>> _cultivates;
    Ptr<CultivateAttributeSourceAsset> _metalElementalRoot, _woodElementalRoot, _waterElementalRoot, _fireElementalRoot,
        _earthElementalRoot;
    std::vector<Ptr<BattleAttributeSourceAsset>> _battles;
    std::vector<FBattleAttributeSourceSymbolDefine> _battleSymbols;

    /// The table of the game's registry, loaded; none while there is no game.
    static CommonAttributeTableAsset* Get();
    void DataLoaded() override;

    /// None for what the table does not hold.
    CommonAttributeSourceAsset* GetSource(std::string_view symbol) const;
    CultivateAttributeSourceAsset* GetSource(EElemental elemental) const;
    template<class T> T* GetSource(std::string_view symbol) const { return Cast<T>(GetSource(symbol)); }

private:
    std::map<std::string, Ptr<CommonAttributeSourceAsset>, std::less<>> symbolDict;
    std::map<EElemental, Ptr<CultivateAttributeSourceAsset>> elementalDict;
};

} // namespace Zorvan::Game
