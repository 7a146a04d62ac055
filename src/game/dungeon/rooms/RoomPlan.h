#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/scene/Component.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The building material for the rooms of one part of the dungeon. Floor, roof, rim, face and coping are templates
/// whose sprites are stretched to fit.
class RoomStyle : public Asset {
    ZORVAN_CLASS(RoomStyle, Asset)
public:
    using Legend = std::map<std::string, std::vector<Ptr<Node>>>;

    /// The ground, the top of the walls, the edge between the two, and the side of a wall that the player sees from the
    /// south.
    Ptr<Node> floor, roof, rim, face;
    /// The stones along the edge of a wall, one letter wide, wherever the wall borders on the floor.
    Ptr<Node> coping;
    /// A template that every room gets once, in its middle: its light, and what drifts through its air.
    Ptr<Node> air;
    /// The templates for the other letters of a plan, on the floor and on a wall. If a letter has several, each place
    /// gets one of them at random.
    Legend things, onWalls;
};

/// Builds a room from a plan of letters, as soon as its file is read. The parts appear below a child named "Drawing".
/// Each letter is one square unit, and the middle of the plan is at the node. '#' is wall and '.' is floor; the style
/// says what the other letters mean.
class RoomPlan : public Component {
    ZORVAN_CLASS(RoomPlan, Component)
public:
    void OnFieldsRead() override;

    /// Returns false for a place inside a wall. The place is relative to the room's node.
    bool IsFloor(Vec2 place) const;

private:
    /// A thing that stands in the way of those who walk.
    struct Obstacle {
        Vec2 place, size;
    };
    /// The obstacles of a room by column and row.
    using Obstacles = std::map<std::pair<int, int>, Obstacle>;

    Ptr<RoomStyle> style;
    /// The rows of the plan, from north to south.
    std::vector<std::string> plan;

    int GetWidth() const { return plan.empty() ? 0 : static_cast<int>(plan.front().size()); }
    int GetHeight() const { return static_cast<int>(plan.size()); }
    /// Tells whether a cell is wall. Everything outside the plan is.
    bool IsWall(int column, int row) const;
    /// Returns the upper left corner of a cell.
    Vec2 GetCorner(int column, int row) const;
    Vec2 GetMiddle(int column, int row) const { return GetCorner(column, row) + Vec2(0.5f, -0.5f); }

    void BuildWalls(Node& drawing) const;
    void BuildEdges(Node& drawing) const;
    void BuildCoping(Node& drawing) const;
    void Furnish(Node& drawing) const;
    /// Blocks the way between neighboring obstacles, and between an obstacle and the wall next to it. Whoever squeezed
    /// in there would hardly find out again.
    void CloseGaps(Node& drawing, const Obstacles& obstacles) const;
    void BoundCamera(Node& drawing) const;
};

} // namespace Zorvan::Game
