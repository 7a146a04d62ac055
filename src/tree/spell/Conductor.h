#pragma once

#include <map>
#include <string>
#include <vector>

#include "tree/base/Procedure.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Performs procedures when it is told to.
class ConductorBranch : public SpellBranch {
    ZORVAN_CLASS(ConductorBranch, SpellBranch)
};

/// A procedure with a name.
struct ProcedureTrack {
    std::string name;
    FProcedure* action = New<FProcedure>();
    static void Describe(RecordBuilder<ProcedureTrack>& record);
};

/// Holds named procedures that authored events call by number or by name.
class TrackConductorBranch : public ConductorBranch {
    ZORVAN_CLASS(TrackConductorBranch, ConductorBranch)
public:
    void Construct() override;
    /// A number that no track has is reported and performs nothing.
    void ExecuteTrack(int index, FProbe* probe = nullptr);
    void ExecuteTrack(const std::string& name, FProbe* probe = nullptr);

private:
    std::vector<ProcedureTrack> tracks;
    std::vector<FProcedure*> trackList;
    std::map<std::string, FProcedure*, std::less<>> trackDict;

    void ExecuteTrackNumber(int index) { ExecuteTrack(index); }
    void ExecuteTrackName(const std::string& name) { ExecuteTrack(name); }
};

} // namespace Zorvan::Game
