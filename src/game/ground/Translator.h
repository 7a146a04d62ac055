#pragma once

#include <string>

#include "framework/widgets/Widget.h"

namespace Zorvan::Runtime {
class StringTable;
}

namespace Zorvan::Game {

/// Chooses the language for all translated texts below its node.
class Translator final : public Runtime::Widget {
    ZORVAN_CLASS(Translator, Runtime::Widget)
public:
    /// The text of a row of its table; the id itself when there is none.
    const std::string& GetText(const std::string& id) const;

    /// From English to Chinese and back.
    void SwitchLanguage();
    void Refresh() override;

private:
    Ptr<Runtime::StringTable> table;
    bool isChinese = false;
};

/// Shows a text of the translator above it on the label of its node.
class TranslatedText final : public Runtime::Widget {
    ZORVAN_CLASS(TranslatedText, Runtime::Widget)
public:
    void OnEnable() override { Refresh(); }
    void Refresh() override;

private:
    std::string id;
};

} // namespace Zorvan::Game
