#pragma once

#include <array>
#include <string_view>

namespace Zorvan {

/// The collision layers. Each node is on one of them. In a mask of layers, each layer has the bit 1 << layer.
struct Layers {
    static constexpr int Default = 0;
    static constexpr int Sprite = 8;
    static constexpr int Block = 9;
    static constexpr int Wall = 10;
    static constexpr int Skill = 11;
    static constexpr int CameraBounds = 12;
    static constexpr int All = -1;

    struct Name {
        std::string_view name;
        int layer;
    };
    /// The names of the layers in content.
    static constexpr std::array<Name, 6> Names = {{{"default", Default},
                                                   {"sprite", Sprite},
                                                   {"block", Block},
                                                   {"wall", Wall},
                                                   {"skill", Skill},
                                                   {"cameraBounds", CameraBounds}}};
};

} // namespace Zorvan
