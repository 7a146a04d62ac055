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

/// A line of a description that is written on a plain label, or else on a rich one.
class DescriptionTextBase : public Runtime::Widget {
    ZORVAN_CLASS(DescriptionTextBase, Runtime::Widget)
public:
    /// Empty and white without a label.
    std::string GetText() const;
    void SetText(std::string value);
    Color GetColor() const;
    void SetColor(const Color& value);

protected:
    Ptr<Label> plainText;
    Ptr<RichLabel> _propertyProText;

private:
    AnyLabel* GetLabel() const;
};

/// A line that says what an item does or will do.
class PromoDescriptionText : public DescriptionTextBase {
    ZORVAN_CLASS(PromoDescriptionText, DescriptionTextBase)
};

/// One bonus of an armor suite, with the number of pieces that it takes.
class SuiteDescriptionText : public DescriptionTextBase {
    ZORVAN_CLASS(SuiteDescriptionText, DescriptionTextBase)
public:
    Runtime::CultureTextWidget* GetSuiteNumberText() const { return _suiteNumberText; }

private:
    Ptr<Runtime::CultureTextWidget> _suiteNumberText;
};

} // namespace Zorvan::Game
