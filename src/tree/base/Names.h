#pragma once

namespace Zorvan::Runtime {}

/// The live game and the tree of objects it is made of.
namespace Zorvan::Game {

/// It speaks the framework's vocabulary: RandFloat, VoidEvent, CultureText.
using namespace Runtime;

class Ability;
class AffixBranch;
class AffixLeaf;
class AffixSourceBranch;
class Branch;
class Chunk;
class DescriptorLeaf;
class FProbe;
class FProcedure;
class FProcedureSourceData;
class ItemRouteLeaf;
class Leaf;
class ObjectBase;
class RolePawn;
class SkillBranch;
class SkillLeaf;
class SkillRootBranch;
class SpellBranch;
class SpellLeaf;
class SpellSourceBranch;

} // namespace Zorvan::Game
