#pragma once

#include <functional>
#include <string>

#include "engine/scene/Node.h"

namespace Zorvan::Game::Earlier {

class SuiteWare;
class Voyage;
class Ware;

/// What a player does at home with the yield of a run. Each errand walks to its station or opens its menu, expects its
/// outcome, reports a station, and closes its windows.
class Errands {
public:
    explicit Errands(Voyage& voyage) : voyage(voyage) {}

    void RollTen();
    void BuyMaterials();
    SuiteWare& Craft();
    void Upgrade(SuiteWare& piece);
    /// Puts on a piece for the feet.
    void Wear(const SuiteWare& piece);
    /// Gives the role one of the skills that the gacha has brought, and rolls on for a first one. If luck does not come
    /// in time, it is given one and says so.
    void MountSoulSkill();

private:
    using WareTest = std::function<bool(const Ware*)>;

    Voyage& voyage;

    /// Presses a control, and waits for what it opens.
    void Click(const std::string& route);
    void ClickTile(const std::string& route, const WareTest& isWanted);
    /// Presses a tile that is the route's node or lies below it, and returns false when it sees none that fits.
    static bool PressTile(const std::string& route, const WareTest& isWanted);
    /// Returns false, with the list still open, when it offers no skill that was won.
    bool TryToMountSoulSkill();
    void MountGivenSkill();
    void Finish(const std::string& station);
};

} // namespace Zorvan::Game::Earlier
