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

/// Tells how the wares of one class are marked.
struct WareClassName {
    Ptr<ClassSkillTree> skillTree;
    CultureText name;
    Color color = Color{0, 0, 0, 0};
    Ptr<Sprite> icon;

    static void Describe(RecordBuilder<WareClassName>& record);
};

/// Gives name, color and icon of each class.
class WareClassNameDefinition : public Asset {
    ZORVAN_CLASS(WareClassNameDefinition, Asset)
public:
    std::vector<WareClassName> classes;
    WareClassName common, element;

    /// Returns an empty entry for a tree that none names.
    WareClassName GetClass(const ClassSkillTree* classTree) const;
};

} // namespace Zorvan::Game::Earlier
