#pragma once

#include <string>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Label;
class RichLabel;
} // namespace Zorvan

namespace Zorvan::Runtime {
class CultureTextWidget;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

/// Shows one line of a description. Uses the plain label or, if there is none, the rich label.
class DescriptionTextBase : public Runtime::Widget {
    ZORVAN_CLASS(DescriptionTextBase, Runtime::Widget)
public:
    /// If there is no label, GetText returns an empty text and GetColor returns white.
    std::string GetText() const;
    void SetText(std::string value);
    Color GetColor() const;
    void SetColor(const Color& value);
    /// Returns the label that shows the line, or null.
    AnyLabel* GetLabel() const;

protected:
    Ptr<Label> plainText;
    Ptr<RichLabel> _propertyProText;
};

/// A line that describes the effect of an item, or its effect after an upgrade.
class PromoDescriptionText : public DescriptionTextBase {
    ZORVAN_CLASS(PromoDescriptionText, DescriptionTextBase)
};

/// A line that describes a bonus of an armor suite and the number of pieces that it needs.
class SuiteDescriptionText : public DescriptionTextBase {
    ZORVAN_CLASS(SuiteDescriptionText, DescriptionTextBase)
public:
    Runtime::CultureTextWidget* GetSuiteNumberText() const { return _suiteNumberText; }

private:
    Ptr<Runtime::CultureTextWidget> _suiteNumberText;
};

} // namespace Zorvan::Game
