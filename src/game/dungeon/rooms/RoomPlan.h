#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/scene/Component.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// What the rooms of one part of the dungeon are built of. Floor, roof, rim, face and coping are templates whose
/// sprites are stretched to fit.
class RoomStyle : public Asset {
    ZORVAN_CLASS(RoomStyle, Asset)
public:
    using Legend = std::map<std::string, std::vector<Ptr<Node>>>;

    /// The ground, the top of the walls, the edge between the two, and a wall as one sees it from the south.
    Ptr<Node> floor, roof, rim, face;
    /// The masonry that covers the walls, one letter deep, wherever they border on the floor.
    Ptr<Node> coping;
    /// Stands once in the middle of each room: its light, what drifts in its air.
    Ptr<Node> air;
    /// What the letters of a plan stand for, on the floor and on a wall. Of several templates each place takes one.
    Legend things, onWalls;
};

/// Builds a room from a plan of letters as soon as its file is read, below a child named "Drawing". A letter is one
/// unit square and the middle of the plan lies at the node: '#' is wall, '.' is floor, the rest is up to the style.
class RoomPlan : public Component {
    ZORVAN_CLASS(RoomPlan, Component)
public:
    void OnFieldsRead() override;

    /// Whether a place, seen from the room's node, is no wall.
    bool IsFloor(Vec2 place) const;

private:
    Ptr<RoomStyle> style;
    /// Its rows from north to south.
    std::vector<std::string> plan;

    int GetWidth() const { return plan.empty() ? 0 : static_cast<int>(plan.front().size()); }
    int GetHeight() const { return static_cast<int>(plan.size()); }
    /// Everything beyond the plan is wall.
    bool IsWall(int column, int row) const;
    /// The upper left corner of a cell.
    Vec2 GetCorner(int column, int row) const;

    void BuildWalls(Node& drawing) const;
    void BuildEdges(Node& drawing) const;
    void BuildCoping(Node& drawing) const;
    void Furnish(Node& drawing) const;
    void BoundCamera(Node& drawing) const;
};

} // namespace Zorvan::Game
