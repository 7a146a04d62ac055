#pragma once

#include "engine/ui/AnyLabel.h"

namespace Zorvan {

/// Shows a text, which may contain the tags <color=#RRGGBB> and <b>. The mesh has exactly one quad for each visible
/// character, in the order of the text. Blanks and tags have no quad.
class Label : public AnyLabel {
    ZORVAN_CLASS(Label, AnyLabel)
protected:
    MarkupTags GetTags() const override { return MarkupTags::Plain; }
};

} // namespace Zorvan
