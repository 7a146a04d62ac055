#pragma once

#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

class CommonRoleSourceChunkBase;
class CommonSkillDescriptorLeaf;
class WidgetStream;

/// Base class for the top components of all roles. Each kind of role has a template, and the roles in a scene are
/// copies of it.
class CommonPawnChunk : public RolePawn {
    ZORVAN_CLASS(CommonPawnChunk, RolePawn)
public:
    /// Returns the view model that shows the role on screens, or null if the role has none.
    virtual WidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) { return nullptr; }
    /// Returns the data that all roles of this kind share.
    virtual CommonRoleSourceChunkBase* GetSource() const { return nullptr; }

    /// Fills the role's own view model with its description.
    void Describe(FProbe* probe = nullptr) { Describe(GetDescribeSerializer(probe), probe); }
    /// Fills the given view model with the role's description.
    void Describe(WidgetStream* serializer, FProbe* probe);
    CommonSkillDescriptorLeaf* GetDescriptor(FProbe* probe) const;

protected:
    /// Makes the pawn return to a pool at its end instead of being destroyed.
    void CreatePoolEntry();
};

} // namespace Zorvan::Game
