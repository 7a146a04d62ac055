#pragma once

#include <string>

namespace Zorvan::Game {

class RolePropertySlot;
class VesselLeaf;

/// Writes a hero's five elemental roots into their slots.
namespace FElementalRootCanvasLibrary {

void FillElementalRoot(RolePropertySlot* metalRootBlock, RolePropertySlot* woodRootBlock,
                       RolePropertySlot* waterRootBlock, RolePropertySlot* fireRootBlock,
                       RolePropertySlot* earthRootBlock, VesselLeaf* vessel);
std::string GetElementalRootValueText(float value);

} // namespace FElementalRootCanvasLibrary

} // namespace Zorvan::Game
