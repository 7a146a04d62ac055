/*
 * Keeps the open scenes and lessons as two separate lists of names. Start adds a name, Finish
 * removes one, and Write and Read copy both lists to and from the save record.
 */
#include "earlier/guide/UserGuide.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(UserGuideArchive, stages, guides);

namespace {

void EraseFirstFlag(std::vector<std::string>& flags, std::string_view flag) {
    // Only the first match goes: of two "enterGate" flags one remains, and HasGuideFlag stays
    // true. An absent flag changes nothing.
    if (const auto found = std::ranges::find(flags, flag); found != flags.end()) flags.erase(found);
}

} // namespace

bool UserGuide::HasStageFlag(std::string_view key) const { return std::ranges::count(stageList, key) > 0; }
bool UserGuide::HasGuideFlag(std::string_view key) const { return std::ranges::count(guideList, key) > 0; }
void UserGuide::FinishStage(std::string_view stage) { EraseFirstFlag(stageList, stage); }
void UserGuide::FinishGuide(std::string_view stage) { EraseFirstFlag(guideList, stage); }

void UserGuide::InitNewUser() {
    *this = {};
    StartStage(FirstBattle);
    StartGuide(FirstBattle);
    // SelectItem is not set here, because BattleCinema::GateEntered adds it after the lesson on
    // gates.
    StartGuide(EnterGate);
}

void UserGuide::Write(UserGuideArchive& data) const { data = {stageList, guideList}; }

void UserGuide::Read(const UserGuideArchive& data) {
    stageList = data.stages;
    guideList = data.guides;
}

} // namespace Zorvan::Game::Earlier
