#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/scene/Component.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The templates from which a RoomPlan builds its rooms. Each part of the dungeon has its own style. The sprites of
/// floor, roof, rim, face and coping are stretched to the required size.
class RoomStyle : public Asset {
    ZORVAN_CLASS(RoomStyle, Asset)
public:
    using Legend = std::map<std::string, std::vector<Ptr<Node>>>;

    /// The floor, the top of the walls, the edge between them, and the visible south side of the walls.
    Ptr<Node> floor, roof, rim, face;
    /// The stones on the top of a wall along its border with the floor. They are one unit wide.
    Ptr<Node> coping;
    /// A template that is copied once to the center of each room. It has the room's light and particles.
    Ptr<Node> air;
    /// The templates for all letters of a plan except '#' and '.'. `things` stand on the floor, and `onWalls` on a
    /// wall. If a letter has several templates, the position of the letter determines which one is used.
    Legend things, onWalls;
};

/// Builds a room from a plan when the file of the room is read. Each letter of the plan represents one square unit: '#'
/// is a wall, '.' is floor, and `style` defines all other letters. The center of the plan is at the component's node.
/// The new nodes are below a child named "Drawing".
class RoomPlan : public Component {
    ZORVAN_CLASS(RoomPlan, Component)
public:
    void OnFieldsRead() override;

    /// Returns true if a position is on the floor, and false if it is inside a wall. `place` is relative to the room's
    /// node.
    bool IsFloor(Vec2 place) const;

private:
    /// An object that blocks roles.
    struct Obstacle {
        Vec2 place, size;
    };
    /// The obstacles of a room. The keys are their columns and rows.
    using Obstacles = std::map<std::pair<int, int>, Obstacle>;

    Ptr<RoomStyle> style;
    /// The rows of the plan, from north to south.
    std::vector<std::string> plan;

    int GetWidth() const { return plan.empty() ? 0 : static_cast<int>(plan.front().size()); }
    int GetHeight() const { return static_cast<int>(plan.size()); }
    /// Returns true if a cell is a wall. All cells outside the plan are walls.
    bool IsWall(int column, int row) const;
    /// Returns the upper left corner of a cell.
    Vec2 GetCorner(int column, int row) const;
    Vec2 GetMiddle(int column, int row) const { return GetCorner(column, row) + Vec2(0.5f, -0.5f); }

    void BuildWalls(Node& drawing) const;
    void BuildEdges(Node& drawing) const;
    void BuildCoping(Node& drawing) const;
    void Furnish(Node& drawing) const;
    /// Blocks the narrow gaps between neighboring obstacles, and between obstacles and walls, because a role could get
    /// stuck there.
    void CloseGaps(Node& drawing, const Obstacles& obstacles) const;
    void BoundCamera(Node& drawing) const;
};

} // namespace Zorvan::Game
