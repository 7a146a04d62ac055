#pragma once

#include <span>
#include <vector>

#include "engine/physics/ColliderPiece.h"
#include "engine/scene/Component.h"

namespace Zorvan {

class Body;

/// The shape with which a node touches others. It follows the position, rotation and scale of the node. Solid colliders
/// stop movements that are checked with Physics::Cast. Triggers only report who touches them. All components on the
/// collider's node are told of its contacts through OnTriggerEnter and similar callbacks.
///
/// Colliders on the layer Skill, such as those of bullets and spells, touch colliders on other layers but not each
/// other. Colliders on the layer CameraBounds touch nothing and are found only by the queries of Physics.
class Collider : public Component {
    ZORVAN_CLASS(Collider, Component)
public:
    /// If true, a collider on the layer Skill also touches other colliders on that layer. Needed by bullets that react
    /// to other bullets. Set this only for a few colliders, because it costs time in each physics step.
    bool isMeetingSkills = false;

    ~Collider() override;

    bool IsTrigger() const { return isTrigger; }
    void SetTrigger(bool value);
    /// Returns the center of the shape in local coordinates of the node.
    Vec2 GetOffset() const { return offset; }
    void SetOffset(Vec2 value) { Reshape(offset, value); }

    /// Returns the axis-aligned rectangle around the collider, in world coordinates.
    Rect GetBounds() const;
    /// Returns the body on this node or on its nearest ancestor that has one, or null if there is none.
    Body* GetBody() const;

    void OnCreate() override { Settle(); }
    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override { Settle(); }

protected:
    /// The center of the shape and the node's x and y axes, in world coordinates.
    struct Frame {
        Vec2 center, right, up;
    };

    Collider() { SetPieces({&piece, 1}); }

    /// Sets the corners and the radius of each piece. Called when the node has moved or the shape has changed.
    virtual void Trace(const Frame& frame, std::span<ColliderPiece> pieces) const = 0;
    /// Sets the convex pieces of the shape. By default a collider has one piece, the field `piece`. The array must stay
    /// valid until other pieces are set.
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

    // The fields that every physics step reads come first, so that they are close together in memory.

    bool isTrigger = false;
    bool isOn = false,     ///< True while the collider is enabled and its node is active.
        isPresent = false; ///< True while others can touch the collider: it is on, and its body, if any, is enabled.
    /// True if the shape has changed since `pieces` was last updated.
    mutable bool isReshaped = true;
    /// The result of Node::GetPlaceVersion when the pieces were last updated.
    mutable std::uint32_t placeVersion = 0;
    Vec2 offset = Vec2(0);
    std::span<ColliderPiece> pieces;
    mutable ColliderPiece piece;
    /// Grows by 1 each time the pieces are updated.
    mutable std::uint32_t changes = 0;

    /// Set by ColliderIndex: true if the collider belongs to the swarm. The swarm consists of the many colliders of
    /// bullets and spells, which do not touch each other.
    bool isInSwarm = false;
    /// Set by ColliderIndex: the index of the collider in the list that contains it, or -1 if it is in no list.
    std::int32_t placeInList = -1;
    /// Set by Contacts: true if the collider searches for others that it touches. Not used for colliders of the swarm
    /// (see ColliderIndex), which always search.
    bool isSeeking = false;
    /// Set by Contacts: the number of colliders that this one touches.
    int contactCount = 0;
    /// The node of the collider's body, or the collider's own node if it has no body. Two colliders with the same value
    /// never touch each other.
    const Node* thing = nullptr;

    /// Returns the serial number of the collider. Older colliders have smaller numbers.
    std::uint32_t GetSerial() const { return ObjectSlot::Of(this).serial; }
    /// Looks up the collider's body, and then updates whether others can touch the collider.
    void Settle();
    void Leave();
    /// Updates the pieces if the node has moved or the shape has changed.
    void Follow() const {
        if (GetNode().GetPlaceVersion() != placeVersion || isReshaped) Place();
    }
    void Place() const;
};

/// A rectangle that rotates with its node. Used for walls, trigger areas and long bullets.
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
    /// Returns width and height, including the round ends.
    Vec2 GetSize() const { return size; }
    void SetSize(Vec2 value) { Reshape(size, value); }

private:
    Vec2 size = Vec2(1, 2);
    void Trace(const Frame& frame, std::span<ColliderPiece> pieces) const override;
};

/// A circle. If the node is scaled differently in width and height, the circle uses the larger scale.
class CircleCollider final : public Collider {
    ZORVAN_CLASS(CircleCollider, Collider)
public:
    float GetRadius() const { return radius; }
    void SetRadius(float value) { Reshape(radius, value); }

private:
    float radius = 0.5f;
    void Trace(const Frame& frame, std::span<ColliderPiece> pieces) const override;
};

/// A line without thickness through any number of points, such as the border of a room.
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
