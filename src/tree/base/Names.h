#pragma once

namespace Zorvan::Runtime {}

/// The live game and the tree of objects it is made of.
namespace Zorvan::Game {

/// Lets the live game use the names of the framework, such as RandFloat and CultureText, without a prefix.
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
