#pragma once

#include <string>
#include <vector>

#include "earlier/items/ItemInfo.h"
#include "earlier/wares/WareSourceCounter.h"

namespace Zorvan::Game::Earlier {

class FinalGenerator;
enum class PickupType;

/// Something that the player has received: either a single ware, or an amount of one kind of ware (displayWare).
struct FinalDropResult {
    Ptr<Ware> ware;
    WareSourceCounter displayWare;
};

/// One of the rewards that the player can buy with wisdom at the end of a run.
class FinalSource : public SourceComponent {
    ZORVAN_CLASS(FinalSource, SourceComponent)
public:
    PickupType pickupType{};
    /// If true, the reward is given twice and costs twice as much. Content calls this field "dualDrop".
    bool isDualDrop = false;

    void Init(FinalGenerator* generator);
    /// Gives the reward to the player, and appends the received items to `results`. Does not take the price from the
    /// player.
    void Generate(std::vector<FinalDropResult>& results);
    int GetWisdomCost() const { return isDualDrop ? 2 * _wisdomCost : _wisdomCost; }
    /// Returns whether the player has enough wisdom to buy the reward.
    bool CanCost() const;

    ItemInfo* GetInfo() const { return Get<ItemInfo>(); }
    const CultureText& GetTitle() const;
    Sprite* GetIcon() const;
    std::string GetDescriptionText() const;

private:
    int _wisdomCost = 0;
    Ptr<FinalGenerator> finalGenerator;
};

} // namespace Zorvan::Game::Earlier
