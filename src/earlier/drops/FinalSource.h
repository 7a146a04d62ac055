#pragma once

#include <string>
#include <vector>

#include "earlier/items/ItemInfo.h"
#include "earlier/wares/WareSourceCounter.h"

namespace Zorvan::Game::Earlier {

class FinalGenerator;
enum class PickupType;

/// One thing that the player has received: a ware, or else so many of a kind.
struct FinalDropResult {
    Ptr<Ware> ware;
    WareSourceCounter displayWare;
};

/// One of the rewards that the player can buy with wisdom at the end of a run.
class FinalSource : public SourceComponent {
    ZORVAN_CLASS(FinalSource, SourceComponent)
public:
    PickupType pickupType{};
    bool isDualDrop = false; ///< It drops twice, for twice the price. Content calls it "dualDrop".

    void Init(FinalGenerator* generator);
    /// Gives the player the reward, and appends what that was. The caller takes the wisdom.
    void Generate(std::vector<FinalDropResult>& results);
    int GetWisdomCost() const { return isDualDrop ? 2 * _wisdomCost : _wisdomCost; }
    bool CanCost() const;

    ItemInfo* GetInfo() const { return Get<ItemInfo>(); }
    const CultureText& GetTitle() const;
    Sprite* GetIcon() const;
    std::string GetDescriptionText() const;
    /// Returns lines that tell what it costs and how much it brings.
    std::vector<std::string> GetTerms() const;

private:
    int _wisdomCost = 0;
    Ptr<FinalGenerator> finalGenerator;
};

} // namespace Zorvan::Game::Earlier
