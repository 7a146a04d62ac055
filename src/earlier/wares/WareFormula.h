#pragma once

#include <string>
#include <vector>

#include "earlier/wares/WareSourceCounter.h"
#include "framework/actors/SourceComponent.h"
#include "framework/texts/CultureText.h"
#include "game/items/ItemQuality.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

/// Says what a ware is made of.
class WareFormula : public SourceComponent {
    ZORVAN_CLASS(WareFormula, SourceComponent)
public:
    Ptr<WareSource> source; ///< What it makes. Null until Init.
    std::vector<WareSourceCounter> stuffs;
    int level = 0;
    float produceDuration = 0; ///< In seconds. The workshops have a duration of their own.
    /// What the recipe's page says of the affixes to come.
    CultureText mainPropertyDescription, subPropertyDescription, hyperPropertyDescription;

    void Init(WareSource& newSource) { source = &newSource; }
    ItemQuality GetQuality() const;
    Sprite* GetIcon() const;
    std::string GetTitle() const;

    /// Returns whether the player has the materials.
    bool CheckStuff() const;
    void CostStuff(float scale = 1) const;

private:
    CultureText _title; ///< Its placeholder takes the ware's title.
};

/// Lists the recipes of one level.
struct WareFormulaLevelData {
    std::vector<Ptr<WareFormula>> formulas;

    static void Describe(RecordBuilder<WareFormulaLevelData>& record);
};

/// Lists recipes by their levels.
class WareFormulaDataList : public SourceComponent {
    ZORVAN_CLASS(WareFormulaDataList, SourceComponent)
public:
    std::vector<WareFormulaLevelData> levels;
};

} // namespace Zorvan::Game::Earlier
