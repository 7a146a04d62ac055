#pragma once

#include <memory>
#include <string>

#include "engine/ui/AnyLabel.h"

namespace Zorvan {

/// Changes the text of a RichLabel before its tags are read.
class TextPreprocessor {
public:
    virtual ~TextPreprocessor() = default;
    virtual std::string Preprocess(const std::string& text) = 0;
};

/// Shows a text, which may contain the tags <color=#RRGGBB>, <b>, <u> and <link=id>.
class RichLabel : public AnyLabel {
    ZORVAN_CLASS(RichLabel, AnyLabel)
public:
    /// Returns the index of the link at a position on the screen, or -1 if there is none.
    int FindLink(Vec2 screenPoint);
    /// Returns the id of a link, as written in its tag <link=id>.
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
