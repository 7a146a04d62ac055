/*
 * Keeps the procedure of each track in a list for lookup by index and in a map for lookup by name.
 * Construct fills both, so no track can be played before it has run.
 */
#include "tree/spell/Conductor.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game {

ZORVAN_RECORD(ProcedureTrack, name, action);
ZORVAN_REGISTER(ConductorBranch);
ZORVAN_DESCRIBE(TrackConductorBranch) {
    ZORVAN_OPTIONAL(tracks);
    type.Method("ExecuteTrack", &TrackConductorBranch::ExecuteTrackNumber);
    ZORVAN_METHODS(ExecuteTrackName);
}

void TrackConductorBranch::Construct() {
    ConductorBranch::Construct();
    for (const ProcedureTrack& track : tracks) {
        trackList.push_back(track.action);
        // If two tracks share a name, the later one replaces the earlier one here. The earlier one
        // can still be played by its index.
        trackDict[track.name] = track.action;
    }
}

void TrackConductorBranch::ExecuteTrack(int index, FProbe* probe) {
    if (index < 0 || index >= static_cast<int>(trackList.size()))
        return Log::Error(GetNode().GetPath(), ": there is no track ", index, "; there are ", trackList.size());
    trackList[static_cast<std::size_t>(index)]->Perform(probe);
}

void TrackConductorBranch::ExecuteTrack(const std::string& name, FProbe* probe) {
    const auto found = trackDict.find(name);
    if (found != trackDict.end()) found->second->Perform(probe);
}

} // namespace Zorvan::Game
