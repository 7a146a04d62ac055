#pragma once

#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Formula.h"

namespace Zorvan::Game {

/// The formula of everything in the game that runes, cards and equipment can change. It is a port for attributes, and
/// takes a range of attack apart into "attack" and "attackHigh".
class CommonFormulaLeaf : public FormulaLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(CommonFormulaLeaf, FormulaLeaf)
public:
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Something that knows by itself where in a formula it belongs.
class IFormulaCombinable {
public:
    virtual ~IFormulaCombinable() = default;
    virtual void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) = 0;
};

} // namespace Zorvan::Game
