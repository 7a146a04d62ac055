#pragma once

#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Formula.h"

namespace Zorvan::Game {

/// Base class for the formulas that runes, cards and equipment can change. An operand is added to the attribute with
/// the same symbol. If the operand is an AttackAttributeLeaf, its lower end is added to "attack" and its upper end to
/// "attackHigh".
class CommonFormulaLeaf : public FormulaLeaf, public IPropertyDescribable, public IAttachmentPort {
    ZORVAN_CLASS(CommonFormulaLeaf, FormulaLeaf)
public:
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Interface for operands that choose to which attribute of a formula they are added.
class IFormulaCombinable {
public:
    virtual ~IFormulaCombinable() = default;
    virtual void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) = 0;
};

} // namespace Zorvan::Game
