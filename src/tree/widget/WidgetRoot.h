#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan {
class AnyLabel;
}

namespace Zorvan::Game {

/// Base class for components that belong to a part of a screen.
class EngineWidgetBranch : public SkillBranch {
    ZORVAN_CLASS(EngineWidgetBranch, SkillBranch)
};
/// Base class for the top component of a part of a screen.
class WidgetChildChunk : public Chunk {
    ZORVAN_CLASS(WidgetChildChunk, Chunk)
};

/// A label and the text that it shows in the player's language.
struct CultureTextWidgetDefine {
    Ptr<AnyLabel> textBlock;
    CultureText cultureText;
    static void Describe(RecordBuilder<CultureTextWidgetDefine>& record);
};
/// The labels of a widget and their texts.
struct CultureLabelDefine {
    std::vector<CultureTextWidgetDefine> labels;
    static void Describe(RecordBuilder<CultureLabelDefine>& record);
};

/// Writes the texts in the player's language into a widget's labels.
class CultureLabelBehavior : public SkillLeaf {
    ZORVAN_CLASS(CultureLabelBehavior, SkillLeaf)
public:
    const CultureLabelDefine* cultureLabelData = nullptr;

    void Localize();
};

/// The root branch of a part of a screen. It writes the texts into its labels when it is constructed.
class WidgetRootBranch : public SkillRootBranch {
    ZORVAN_CLASS(WidgetRootBranch, SkillRootBranch)
public:
    void Construct() override;

private:
    CultureLabelDefine cultureLabel;
    CultureLabelBehavior* cultureLabelBehavior = New<CultureLabelBehavior>();
};

} // namespace Zorvan::Game
