#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Sprite;
class Texture;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// A sheet of tiles for a floor, with its weight among the other sheets.
struct FloorTexture {
    Ptr<Texture> texture;
    int cellRow = 1, cellColumn = 1;
    int prior = 1;
    std::vector<Ptr<Sprite>> sprites;

    static void Describe(RecordBuilder<FloorTexture>& record);
};

/// Marks the node below which a floor is put together.
class FloorComposer : public ActorComponent {
    ZORVAN_CLASS(FloorComposer, ActorComponent)
};

/// Marks one piece of a floor, below the node with the FloorComposer.
class FloorTransform : public ActorComponent {
    ZORVAN_CLASS(FloorTransform, ActorComponent)
};

} // namespace Zorvan::Game::Earlier
