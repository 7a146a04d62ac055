#pragma once

#include <initializer_list>
#include <string>
#include <vector>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class FHeroItemDescribeProbeContext;
class FormulaLeaf;
class HeroCultivationDescriptorLeaf;
class HeroCultivationWidgetStream;
class RoleCultivateWindow;
class SuiteAffixDescribeView;

/// Shows a name and a value.
class RolePropertySlot : public Runtime::Widget {
    ZORVAN_CLASS(RolePropertySlot, Runtime::Widget)
public:
    void SetProperty(std::string name, std::string value);

private:
    Ptr<AnyLabel> _name, _value;
};

/// Shows the main attributes of the selected hero, his five elemental roots and the bonuses of his armor.
class RolePropertyView : public Runtime::Widget {
    ZORVAN_CLASS(RolePropertyView, Runtime::Widget)
public:
    RolePropertyView();
    ~RolePropertyView() override;

    void InitRoot(RoleCultivateWindow* window);
    void ShowVesselState();
    /// Opens the window with all attributes.
    void ShowDetailWindow();

protected:
    Ptr<RolePropertySlot> _metalRootBlock, _woodRootBlock, _waterRootBlock, _fireRootBlock, _earthRootBlock;
    Ptr<Node> _propertyList, _battleAttributeLayout, _suiteAffixLayout;
    Ptr<RolePropertySlot> _slotSourct;
    Ptr<SuiteAffixDescribeView> _suiteAffixDescribeBlockSource;
    Ptr<Button> _detailButton;

    Ptr<RoleCultivateWindow> _cultivateWindow;
    HeroCultivationDescriptorLeaf* cultivationDescriptor;
    HeroCultivationWidgetStream* cultivationSerializer;
    Ref<FHeroItemDescribeProbeContext> describeProbeContext;

    /// Adds a row for each attribute with one of the given symbols. Skips symbols that the table of attributes does not
    /// contain.
    void FillAttributes(FormulaLeaf& formula, std::initializer_list<const char*> symbols, Node& layout);
    void FillSuiteAffixes();
    void DescribeCultivation();
};

} // namespace Zorvan::Game
