#pragma once

#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

class CommonRoleSourceChunkBase;
class CommonSkillDescriptorLeaf;
class WidgetStream;

/// The base of the objects of all roles. A template is the class of a role, and its copies are the roles in a scene.
class CommonPawnChunk : public RolePawn {
    ZORVAN_CLASS(CommonPawnChunk, RolePawn)
public:
    /// Returns the view model that shows the role on screens. Null when the role has none.
    virtual WidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) { return nullptr; }
    /// Returns the data that all roles of this kind share.
    virtual CommonRoleSourceChunkBase* GetSource() const { return nullptr; }

    /// Describes the role into its own view model, or into the given one.
    void Describe(FProbe* probe = nullptr) { Describe(GetDescribeSerializer(probe), probe); }
    void Describe(WidgetStream* serializer, FProbe* probe);
    CommonSkillDescriptorLeaf* GetDescriptor(FProbe* probe) const;

protected:
    /// Lets the pawn go back to a pool at its end, instead of being destroyed.
    void CreatePoolEntry();
};

} // namespace Zorvan::Game
