#pragma once

#include <memory>
#include <string>

#include "engine/ui/AnyLabel.h"

namespace Zorvan {

/// Rewrites the text of a rich label before it is read.
class TextPreprocessor {
public:
    virtual ~TextPreprocessor() = default;
    virtual std::string Preprocess(const std::string& text) = 0;
};

/// A text with <color=#RRGGBB>, <b>, <u> and <link=id>.
class RichLabel : public AnyLabel {
    ZORVAN_CLASS(RichLabel, AnyLabel)
public:
    /// Returns the link under a point of the screen, or -1.
    int FindLink(Vec2 screenPoint);
    /// Returns what the tag of a link names.
    std::string GetLinkId(int link);
    /// Returns the text that a link shows.
    std::string GetLinkText(int link);

    TextPreprocessor* GetPreprocessor() const { return preprocessor.get(); }
    void SetPreprocessor(std::unique_ptr<TextPreprocessor> value);

protected:
    std::string GetShownText() const override;
    MarkupTags GetTags() const override { return MarkupTags::Rich; }

private:
    std::unique_ptr<TextPreprocessor> preprocessor;
};

} // namespace Zorvan
