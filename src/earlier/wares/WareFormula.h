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

/// The recipe for a ware. It lists the materials from which the player can make the ware.
class WareFormula : public SourceComponent {
    ZORVAN_CLASS(WareFormula, SourceComponent)
public:
    Ptr<WareSource> source; ///< The kind of ware that the recipe makes. Null until Init.
    std::vector<WareSourceCounter> stuffs;
    int level = 0;             ///< Content may set it, but nothing uses it.
    float produceDuration = 0; ///< Content may set it, but nothing uses it.
    /// Texts on the page of the recipe. They describe the bonuses that the new ware can have.
    CultureText mainPropertyDescription, subPropertyDescription, hyperPropertyDescription;

    void Init(WareSource& newSource) { source = &newSource; }
    /// Returns the quality of the ware that the recipe makes. Nothing calls this function.
    ItemQuality GetQuality() const;
    Sprite* GetIcon() const;
    std::string GetTitle() const;

    /// Returns whether the player has the materials for this recipe.
    bool CheckStuff() const;
    /// Takes the materials for this recipe from the player. `scale` multiplies their amounts.
    void CostStuff(float scale = 1) const;

private:
    CultureText _title; ///< The title of the recipe. {0} is replaced by the title of the ware that the recipe makes.
};

/// The recipes of one level. Only WareFormulaDataList uses this record.
struct WareFormulaLevelData {
    std::vector<Ptr<WareFormula>> formulas;

    static void Describe(RecordBuilder<WareFormulaLevelData>& record);
};

/// Lists recipes by their levels. Nothing uses this class.
class WareFormulaDataList : public SourceComponent {
    ZORVAN_CLASS(WareFormulaDataList, SourceComponent)
public:
    std::vector<WareFormulaLevelData> levels;
};

} // namespace Zorvan::Game::Earlier
