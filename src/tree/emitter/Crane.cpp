/*
 * Passes the content's gadget template to the leaf on construction; if it is null, the leaf keeps
 * the template it has.
 */
#include "tree/emitter/Crane.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CraneBranch, gadgetClass);
ZORVAN_REGISTER(CraneConcreteBranch);

void CraneBranch::Construct() {
    SkillEmitterBranch::Construct();
    if (GetLeaf() && gadgetClass) GetLeaf()->SetClass(gadgetClass);
}

} // namespace Zorvan::Game
