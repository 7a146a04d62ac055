#pragma once

#include <string>

namespace Zorvan::Game {

class RolePropertySlot;
class VesselLeaf;

/// Shows a hero's five elemental roots in the given slots.
namespace FElementalRootCanvasLibrary {

void FillElementalRoot(RolePropertySlot* metalRootBlock, RolePropertySlot* woodRootBlock,
                       RolePropertySlot* waterRootBlock, RolePropertySlot* fireRootBlock,
                       RolePropertySlot* earthRootBlock, VesselLeaf* vessel);
std::string GetElementalRootValueText(float value);

} // namespace FElementalRootCanvasLibrary

} // namespace Zorvan::Game
