#include "game/dungeon/rooms/RoomPlan.h"

#include "engine/content/FieldReport.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(RoomStyle) {
    ZORVAN_REQUIRED(floor, roof, rim, face);
    ZORVAN_OPTIONAL(coping, air, things, onWalls);
}
ZORVAN_DESCRIBE(RoomPlan) { ZORVAN_REQUIRED(style, plan); }

namespace {

// All constants below are in units.
constexpr float FaceHeight = 0.8f, RimWidth = 0.1f;
/// How much thicker the outermost walls are than in the plan. Fast objects could get through thinner walls.
constexpr float OuterWall = 3;
/// How far the view can extend beyond the plan. It extends farther at the top and bottom, because the health bar and
/// other widgets would otherwise hide a hero who stands at the wall.
constexpr float ViewBeside = 0.6f, ViewAbove = 1.7f, ViewBelow = 1.2f;

Node& PlaceCopy(const Node& original, Node& parent, Vec2 place) {
    Node& copy = CopyTree(original, parent.GetScene(), &parent);
    copy.SetLocalPosition(Vec3(place, 0));
    return copy;
}

/// Places a part of the room and stretches its sprites to the given size. If the height is 0, the sprites keep their
/// own height.
void PlaceStretched(const Node& original, Node& parent, Vec2 middle, Vec2 size) {
    Node& copy = PlaceCopy(original, parent, middle);
    for (SpriteRenderer* sprite : copy.GetAllBelow<SpriteRenderer>())
        sprite->SetSize(Vec2(size.x, size.y > 0 ? size.y : sprite->GetSize().y));
}

/// Returns the size of the area in which an object blocks roles. Returns 0 if it does not block them.
Vec2 MeasureObstacle(const Node& thing) {
    Vec2 size(0);
    for (const Collider* collider : thing.GetAllBelow<Collider>()) {
        const int layer = collider->GetNode().layer;
        if (!collider->IsTrigger() && (layer == Layers::Block || layer == Layers::Wall))
            size = glm::max(size, collider->GetBounds().GetSize());
    }
    return size;
}

/// Finds all sequences of consecutive indexes for which `holds(index)` is true. Calls `take(begin, end)` for each of
/// them.
template<class Holds, class Take> void ForEachRun(int count, Holds holds, Take take) {
    for (int begin = 0; begin < count; ++begin) {
        int end = begin;
        while (end < count && holds(end)) ++end;
        if (end > begin) take(begin, end);
        begin = end;
    }
}

} // namespace

void RoomPlan::OnFieldsRead() {
    if (Node* inherited = GetNode().FindChild("Drawing")) inherited->DestroyNow();
    if (!style || plan.empty() || !FindUnsetFields(*style).empty()) return;
    for (std::size_t row = 0; row < plan.size(); ++row)
        if (plan[row].size() != plan.front().size())
            return ReportField(
                *this, "plan",
                Concat("expected ", GetWidth(), " letters, as many as the first row has, found ", plan[row].size()),
                row);

    Node& drawing = Node::Make("Drawing", &GetNode());
    PlaceStretched(*style->floor, drawing, Vec2(0), Vec2(GetWidth() - 1, GetHeight() - 1));
    if (style->air) PlaceCopy(*style->air, drawing, Vec2(0));
    BuildWalls(drawing);
    BuildEdges(drawing);
    if (style->coping) BuildCoping(drawing);
    Furnish(drawing);
    BoundCamera(drawing);
}

bool RoomPlan::IsFloor(Vec2 place) const {
    const Vec2 way = place - GetCorner(0, 0);
    return !IsWall(static_cast<int>(std::floor(way.x)), static_cast<int>(std::floor(-way.y)));
}

bool RoomPlan::IsWall(int column, int row) const {
    if (column < 0 || row < 0 || column >= GetWidth() || row >= GetHeight()) return true;
    const char letter = plan[row][column];
    return letter == '#' || (style && style->onWalls.contains(std::string(1, letter)));
}

Vec2 RoomPlan::GetCorner(int column, int row) const {
    return Vec2(column - GetWidth() / 2.0f, GetHeight() / 2.0f - row);
}

void RoomPlan::BuildWalls(Node& drawing) const {
    Node& walls = Node::Make("Walls", &drawing);
    walls.layer = Layers::Wall;
    // Combines wall cells into blocks. A block begins with a sequence of wall cells in one row. It includes the rows
    // directly below, as long as they have the same sequence.
    auto hasRun = [&](int row, int begin, int end) {
        if (row < 0 || row >= GetHeight()) return false;
        bool isFound = false;
        ForEachRun(
            GetWidth(), [&](int column) { return IsWall(column, row); },
            [&](int from, int to) { isFound |= from == begin && to == end; });
        return isFound;
    };
    for (int row = 0; row < GetHeight(); ++row)
        ForEachRun(
            GetWidth(), [&](int column) { return IsWall(column, row); },
            [&](int begin, int end) {
                if (hasRun(row - 1, begin, end)) return;
                int below = row + 1;
                while (hasRun(below, begin, end)) ++below;
                const Vec2 first = GetCorner(begin, row) + OuterWall * Vec2(-(begin == 0), row == 0);
                const Vec2 last = GetCorner(end, below) + OuterWall * Vec2(end == GetWidth(), -(below == GetHeight()));
                auto& block = walls.Add<BoxCollider>();
                block.SetOffset((first + last) / 2.0f);
                block.SetSize(glm::abs(last - first));
                PlaceStretched(*style->roof, walls, (first + last) / 2.0f, glm::abs(last - first));
            });
}

void RoomPlan::BuildEdges(Node& drawing) const {
    Node& edges = Node::Make("Edges", &drawing);
    // The rim runs along the edge of a wall's top. Where the south side of the wall is visible, the rim is above this
    // side.
    auto isOpen = [&](int column, int row) { return !IsWall(column, row); };
    for (int row = 0; row < GetHeight(); ++row)
        for (const bool looksSouth : {true, false})
            ForEachRun(
                GetWidth(),
                [&](int column) { return isOpen(column, row) && IsWall(column, looksSouth ? row - 1 : row + 1); },
                [&](int begin, int end) {
                    const int line = looksSouth ? row : row + 1;
                    const Vec2 middle = (GetCorner(begin, line) + GetCorner(end, line)) / 2.0f;
                    if (looksSouth) PlaceStretched(*style->face, edges, middle, Vec2(end - begin, 0));
                    PlaceStretched(*style->rim, edges, middle + Vec2(0, looksSouth ? FaceHeight : 0),
                                   Vec2(end - begin + RimWidth, RimWidth));
                });
    for (int column = 0; column < GetWidth(); ++column)
        for (const int side : {-1, 1})
            ForEachRun(
                GetHeight(), [&](int row) { return isOpen(column, row) && IsWall(column + side, row); },
                [&](int begin, int end) {
                    const int line = side < 0 ? column : column + 1;
                    const Vec2 top = GetCorner(line, begin) + Vec2(0, IsWall(column, begin - 1) ? FaceHeight : 0);
                    const Vec2 bottom = GetCorner(line, end) + Vec2(0, isOpen(column + side, end) ? FaceHeight : 0);
                    PlaceStretched(*style->rim, edges, (top + bottom) / 2.0f,
                                   Vec2(RimWidth, top.y - bottom.y + RimWidth));
                });
}

void RoomPlan::BuildCoping(Node& drawing) const {
    Node& coping = Node::Make("Coping", &drawing);
    auto bordersOnFloor = [&](int column, int row) {
        for (const int down : {-1, 0, 1})
            for (const int right : {-1, 0, 1})
                if (!IsWall(column + right, row + down)) return true;
        return false;
    };
    for (int row = 0; row < GetHeight(); ++row)
        ForEachRun(
            GetWidth(), [&](int column) { return IsWall(column, row) && bordersOnFloor(column, row); },
            [&](int begin, int end) {
                const Vec2 middle = (GetCorner(begin, row) + GetCorner(end, row + 1)) / 2.0f;
                PlaceStretched(*style->coping, coping, middle, Vec2(end - begin, 1));
            });
}

void RoomPlan::Furnish(Node& drawing) const {
    Node& things = Node::Make("Things", &drawing);
    std::map<std::string, bool> isReported;
    Obstacles obstacles;
    for (int row = 0; row < GetHeight(); ++row)
        for (int column = 0; column < GetWidth(); ++column) {
            const std::string letter(1, plan[row][column]);
            if (letter == "." || letter == "#") continue;
            const RoomStyle::Legend& legend = IsWall(column, row) ? style->onWalls : style->things;
            const auto meaning = legend.find(letter);
            if (meaning == legend.end() || meaning->second.empty()) {
                if (!std::exchange(isReported[letter], true))
                    ReportField(*this, "plan",
                                Concat("expected '#', '.' or a letter that ", style->GetPath(), " lists among its ",
                                       IsWall(column, row) ? "onWalls" : "things", ", found \"", letter, "\""),
                                static_cast<std::size_t>(row));
                continue;
            }
            // Picks a template by the position and not at random, so that a room always looks the same.
            const std::size_t choice = static_cast<std::size_t>(column * 7 + row * 13 + column * row);
            const Node* thing = meaning->second[choice % meaning->second.size()];
            if (!thing) continue;
            const Vec2 place = GetMiddle(column, row) + Vec2(thing->GetLocalPosition());
            const Vec2 size = MeasureObstacle(PlaceCopy(*thing, things, place));
            if (size != Vec2(0)) obstacles[{column, row}] = {place, size};
        }
    CloseGaps(drawing, obstacles);
}

void RoomPlan::CloseGaps(Node& drawing, const Obstacles& obstacles) const {
    Node& gaps = Node::Make("Gaps", &drawing);
    gaps.layer = Layers::Block;
    for (const auto& [cell, obstacle] : obstacles)
        for (const auto& [right, down] : {std::pair(1, 0), {0, 1}, {-1, 0}, {0, -1}}) {
            const int column = cell.first + right, row = cell.second + down;
            const int axis = right ? 0 : 1;
            const auto neighbor = obstacles.find({column, row});
            Vec2 end = obstacle.place, size = obstacle.size;
            if (IsWall(column, row)) {
                end[axis] = GetMiddle(column, row)[axis];
            } else if (neighbor != obstacles.end() && right + down > 0) { // handles each pair of obstacles only once
                end = neighbor->second.place;
                size = glm::min(size, neighbor->second.size);
            } else {
                continue;
            }
            size[axis] = 0; // along this axis, the collider is as long as the distance between the two centers
            auto& gap = gaps.Add<BoxCollider>();
            gap.SetOffset((obstacle.place + end) / 2.0f);
            gap.SetSize(glm::max(glm::abs(end - obstacle.place), size));
        }
}

void RoomPlan::BoundCamera(Node& drawing) const {
    Node& bounds = Node::Make("Camera Bounds", &drawing);
    bounds.layer = Layers::CameraBounds;
    const Vec2 first = GetCorner(0, 0) + Vec2(-ViewBeside, ViewAbove);
    const Vec2 last = GetCorner(GetWidth(), GetHeight()) + Vec2(ViewBeside, -ViewBelow);
    bounds.Add<EdgeCollider>().SetPoints({first, Vec2(last.x, first.y), last, Vec2(first.x, last.y), first});
}

} // namespace Zorvan::Game
