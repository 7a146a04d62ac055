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

/// Shows one line of a description on a plain label, or on a rich one if there is no plain one.
class DescriptionTextBase : public Runtime::Widget {
    ZORVAN_CLASS(DescriptionTextBase, Runtime::Widget)
public:
    /// Without any label the text is empty and the color white.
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

/// Says what an item does, or will do once it is improved.
class PromoDescriptionText : public DescriptionTextBase {
    ZORVAN_CLASS(PromoDescriptionText, DescriptionTextBase)
};

/// Shows one bonus of an armor suite, and how many pieces of the suite it takes.
class SuiteDescriptionText : public DescriptionTextBase {
    ZORVAN_CLASS(SuiteDescriptionText, DescriptionTextBase)
public:
    Runtime::CultureTextWidget* GetSuiteNumberText() const { return _suiteNumberText; }

private:
    Ptr<Runtime::CultureTextWidget> _suiteNumberText;
};

} // namespace Zorvan::Game
