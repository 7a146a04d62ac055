#pragma once

#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Formula.h"

namespace Zorvan::Game {

/// The formula of anything that runes, cards and equipment can change. Each of its attributes has a symbol, under which
/// operands are added to it. A range of attack is split into "attack" and "attackHigh".
class CommonFormulaLeaf : public FormulaLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(CommonFormulaLeaf, FormulaLeaf)
public:
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// An operand that knows itself to which attribute of a formula it belongs.
class IFormulaCombinable {
public:
    virtual ~IFormulaCombinable() = default;
    virtual void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) = 0;
};

} // namespace Zorvan::Game
