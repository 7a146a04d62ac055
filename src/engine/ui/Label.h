#pragma once

#include "engine/ui/AnyLabel.h"

namespace Zorvan {

/// A plain text. It understands <color=#RRGGBB> and <b>, and its mesh has exactly four corners for each character that
/// can be seen, in the order of the text: none for blanks and tags.
class Label : public AnyLabel {
    ZORVAN_CLASS(Label, AnyLabel)
protected:
    MarkupTags GetTags() const override { return MarkupTags::Plain; }
};

} // namespace Zorvan
