#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Sprite;
class Texture;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// Describes a sheet of floor tiles. Nothing uses this record.
struct FloorTexture {
    Ptr<Texture> texture;
    int cellRow = 1, cellColumn = 1;
    int prior = 1;
    std::vector<Ptr<Sprite>> sprites;

    static void Describe(RecordBuilder<FloorTexture>& record);
};

/// Marks the node whose children make up a floor. No code looks for this component.
class FloorComposer : public ActorComponent {
    ZORVAN_CLASS(FloorComposer, ActorComponent)
};

/// Marks one piece of a floor, below the node with the FloorComposer. No code looks for this component.
class FloorTransform : public ActorComponent {
    ZORVAN_CLASS(FloorTransform, ActorComponent)
};

} // namespace Zorvan::Game::Earlier
