/*
 * Turns a node by a random angle about the z axis. The source does the building itself:
 * CreateSpell hands out an agent, while Build aims the source's one spell leaf at the node of each
 * new component and plays it at once.
 */
#include "game/spells/RandomRotate.h"

#include "engine/core/Describe.h"
#include "framework/basics/Utility.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRandomRotateBuilderData, localRotate, beginAngle, endAngle);
ZORVAN_FIELDS(RandomRotateSpellBranch, _node);
ZORVAN_DESCRIBE(RandomRotateBuilderSourceBranch) {
    ZORVAN_OPTIONAL(randomRotate);
    type.Main("randomRotate");
}

void RandomRotateSpellLeaf::Play(FProbe* probe) {
    IntentSpellLeaf::Play(probe);
    if (!nodeObject) return;
    const FRandomRotateBuilderData& data = randomRotateData;
    // A local turn starts from the present rotation: with limits of -10 and 10, a node at 90
    // degrees ends between 80 and 100. Otherwise the present rotation has no influence.
    nodeObject->SetRotation(data.localRotate ? RandRotation(nodeObject->GetRotation(), data.beginAngle, data.endAngle)
                                             : RandRotation());
}

Quat RandomRotateSpellLeaf::RandRotation() { return RandRotation(Quat(1, 0, 0, 0), 0, 360); }

Quat RandomRotateSpellLeaf::RandRotation(const Quat& start, float beginAngle, float endAngle) {
    return start * RotationAbout(Vec3(0, 0, 1), Utility::Rand(beginAngle, endAngle));
}

void RandomRotateSpellBranch::Construct() {
    leaf->nodeObject = _node;
    Concrete::Construct();
}

SpellLeaf* RandomRotateBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    return CreateAgent(asking, probe);
}

void RandomRotateBuilderSourceBranch::Build(SkillBranch* component, FProbe* probe) {
    if (!component) return;
    randomRotateSpellLeaf->nodeObject = &component->GetNode();
    randomRotateSpellLeaf->randomRotateData = randomRotate;
    randomRotateSpellLeaf->Play(probe);
}

} // namespace Zorvan::Game
