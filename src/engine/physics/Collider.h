#pragma once

#include <span>
#include <vector>

#include "engine/physics/ColliderPiece.h"
#include "engine/scene/Component.h"

namespace Zorvan {

class Body;

/// The shape with which a node meets others. It follows its node, however that is moved, turned and scaled. Moves stop
/// at solid colliders; triggers only notice who touches them. All components on the collider's own node hear of its
/// contacts, through OnTriggerEnter and the callbacks beside it.
///
/// What lies on the layer Skill, bullets, spells and whatever else looks for targets, meets colliders of other layers
/// but not its own kind. What lies on the layer CameraBounds is met by casts only.
class Collider : public Component {
    ZORVAN_CLASS(Collider, Component)
public:
    /// Lets the collider meet those on the layer Skill although it lies there itself. Others of that layer pass through
    /// each other. A shield or a sweep that catches bullets needs it, but each of them costs as much as a role's.
    bool isMeetingSkills = false;

    ~Collider() override;

    bool IsTrigger() const { return isTrigger; }
    void SetTrigger(bool value);
    /// Returns where the middle of the shape lies, seen from the node.
    Vec2 GetOffset() const { return offset; }
    void SetOffset(Vec2 value) { Reshape(offset, value); }

    /// Returns the upright rectangle around the collider in the world.
    Rect GetBounds() const;
    /// Returns the body that the collider belongs to, on its node or on the nearest one above that has one, or null.
    Body* GetBody() const;

    void OnCreate() override { Settle(); }
    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override { Settle(); }

protected:
    /// The middle of the shape in the world, and how far one unit to the right and one up lead there.
    struct Frame {
        Vec2 center, right, up;
    };

    Collider() { SetPieces({&piece, 1}); }

    /// Writes the corners and the rounding of each piece.
    virtual void Trace(const Frame& frame, std::span<ColliderPiece> pieces) const = 0;
    /// Most shapes have the one piece that every collider brings along; others own theirs.
    void SetPieces(std::span<ColliderPiece> value);
    template<class T> void Reshape(T& member, T value) {
        member = std::move(value);
        isReshaped = true;
    }

private:
    friend class Body;
    friend class ColliderIndex;
    friend class Contacts;
    friend class Physics;

    // What every step reads stands together at the beginning.

    bool isTrigger = false;
    /// Whether it is enabled on an active node, and whether others can meet it: its body must be enabled too.
    bool isOn = false, isPresent = false;
    /// Whether the shape has changed since the pieces were made, and where the node stood then.
    mutable bool isReshaped = true;
    mutable std::uint32_t placeVersion = 0;
    Vec2 offset = Vec2(0);
    std::span<ColliderPiece> pieces;
    mutable ColliderPiece piece;
    /// How often the pieces have changed.
    mutable std::uint32_t changes = 0;

    /// Kept by the index: the list in which it stands, and its place there.
    bool isInSwarm = false;
    std::int32_t placeInList = -1;
    /// Kept by the contacts: whether it looks for others, and how many it touches.
    bool isSeeking = false;
    int contactCount = 0;
    /// The node of the body, or else the collider's own. Colliders with the same one never meet.
    const Node* thing = nullptr;

    /// Smaller for the older one of two colliders.
    std::uint32_t GetSerial() const { return ObjectSlot::Of(this).serial; }
    /// Finds its body, and enters or leaves the world as that and its own switch want it.
    void Settle();
    void Leave();
    /// Brings the pieces to where the node stands now.
    void Follow() const {
        if (GetNode().GetPlaceVersion() != placeVersion || isReshaped) Place();
    }
    void Place() const;
};

/// A rectangle that turns with its node: walls, areas that notice who enters, long bullets.
class BoxCollider final : public Collider {
    ZORVAN_CLASS(BoxCollider, Collider)
public:
    Vec2 GetSize() const { return size; }
    void SetSize(Vec2 value) { Reshape(size, value); }

private:
    Vec2 size = Vec2(1);
    void Trace(const Frame& frame, std::span<ColliderPiece> pieces) const override;
};

/// A box whose shorter sides are round.
class CapsuleCollider final : public Collider {
    ZORVAN_CLASS(CapsuleCollider, Collider)
public:
    /// Width and height, the round ends included.
    Vec2 GetSize() const { return size; }
    void SetSize(Vec2 value) { Reshape(size, value); }

private:
    Vec2 size = Vec2(1, 2);
    void Trace(const Frame& frame, std::span<ColliderPiece> pieces) const override;
};

/// A disc, for what reaches equally far in all directions. It stays round on a node that is stretched.
class CircleCollider final : public Collider {
    ZORVAN_CLASS(CircleCollider, Collider)
public:
    float GetRadius() const { return radius; }
    void SetRadius(float value) { Reshape(radius, value); }

private:
    float radius = 0.5f;
    void Trace(const Frame& frame, std::span<ColliderPiece> pieces) const override;
};

/// A thin line from point to point, such as the border of a room.
class EdgeCollider final : public Collider {
    ZORVAN_CLASS(EdgeCollider, Collider)
public:
    EdgeCollider() { SetPoints({Vec2(-0.5f, 0), Vec2(0.5f, 0)}); }

    const std::vector<Vec2>& GetPoints() const { return points; }
    void SetPoints(std::vector<Vec2> value);

private:
    std::vector<Vec2> points;
    std::vector<ColliderPiece> edges;
    void Trace(const Frame& frame, std::span<ColliderPiece> pieces) const override;
};

} // namespace Zorvan
