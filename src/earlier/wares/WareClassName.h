#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/content/Assets.h"
#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

class ClassSkillTree;

/// How screens mark the wares that belong to one class of roles.
struct WareClassName {
    Ptr<ClassSkillTree> skillTree;
    CultureText name;
    Color color = Color{0, 0, 0, 0}; ///< Content may set it, but nothing uses it.
    Ptr<Sprite> icon;

    static void Describe(RecordBuilder<WareClassName>& record);
};

/// The names and icons with which screens mark the wares of each class of roles.
class WareClassNameDefinition : public Asset {
    ZORVAN_CLASS(WareClassNameDefinition, Asset)
public:
    std::vector<WareClassName> classes;
    WareClassName common, element;

    /// Returns the entry for the given class, or an empty one if there is none.
    WareClassName GetClass(const ClassSkillTree* classTree) const;
};

} // namespace Zorvan::Game::Earlier
