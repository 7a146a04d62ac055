/*
 * Lists the fields of the label records by name and writes a widget's texts into its labels. The
 * root branch lends its label data to the behavior and then calls Localize, which skips entries
 * without a label.
 */
#include "tree/widget/WidgetRoot.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(EngineWidgetBranch, WidgetChildChunk);
void CultureTextWidgetDefine::Describe(RecordBuilder<CultureTextWidgetDefine>& record) {
    record.Field("_textBlock", &CultureTextWidgetDefine::textBlock);
    record.Field("_cultureText", &CultureTextWidgetDefine::cultureText);
}
void CultureLabelDefine::Describe(RecordBuilder<CultureLabelDefine>& record) {
    record.Field("_labels", &CultureLabelDefine::labels);
}
ZORVAN_FIELDS(WidgetRootBranch, cultureLabel);

void CultureLabelBehavior::Localize() {
    for (const CultureTextWidgetDefine& label : cultureLabelData->labels)
        if (label.textBlock) label.textBlock->SetText(label.cultureText.GetText());
}

void WidgetRootBranch::Construct() {
    SkillRootBranch::Construct();
    // Localize reads through this pointer without a check, so it has to be set first.
    cultureLabelBehavior->cultureLabelData = &cultureLabel;
    cultureLabelBehavior->Localize();
}

} // namespace Zorvan::Game
