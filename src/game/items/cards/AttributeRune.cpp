/*
 * Prepares a rune that consists of fixed attributes: loading puts them into the define that the
 * base class mounts, and descriptions are answered from the same list.
 */
#include "game/items/cards/AttributeRune.h"

#include "engine/core/Describe.h"
#include "game/stats/Modifier.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(AttributeRuneSourceBranch) {
    type.Field("rune", &AttributeRuneSourceBranch::define).Main("rune");
    ZORVAN_OPTIONAL(route, attributes);
}

void AttributeRuneSourceBranch::DataLoaded() {
    PortRuneSourceBranch::DataLoaded();
    define.attributeList = attributes;
    // The loops here and BuilderRuneLeaf::Mount dereference the entries without a check, so null
    // ones must go first.
    std::erase(define.attributeList, nullptr);
    for (const FAttributeModifierDefine* attribute : define.attributeList) attribute->_attribute.LoadData();
}

std::string AttributeRuneSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                        FProbe* probe) {
    if (propertyName == AttachTitle) return GetAttachSkillTitle(probe);
    // The first attribute that knows the property answers.
    for (const FAttributeModifierDefine* attribute : define.attributeList)
        if (std::string answer = attribute->_attribute.DescribeProperty(propertyName, className, probe);
            answer != NoProperty)
            return answer;
    return std::string(NoProperty);
}

} // namespace Zorvan::Game
