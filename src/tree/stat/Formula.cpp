/*
 * Keeps one binding for each symbol and passes modifiers on through it. AddAttribute and
 * RemoveAttribute take the symbol from the modifier itself; InsertAttribute and EraseAttribute let
 * the caller choose it. Both ways end in the same lookup, where an unbound symbol stops the call
 * without a message.
 */
#include "tree/stat/Formula.h"

#include "engine/core/Log.h"

namespace Zorvan::Game {

void FormulaLeaf::Clear(FProbe* probe) {
    attributeDict.clear();
    ExpressLeaf::Clear(probe);
}

void FormulaLeaf::AddAttribute(AttributeLeaf* attribute, FProbe* probe) {
    if (!attribute) return Log::Error("an attribute that is none was added to a formula; it is left out");
    InsertAttribute(attribute->GetSymbol(), attribute, probe);
}

void FormulaLeaf::RemoveAttribute(AttributeLeaf* attribute, FProbe* probe) {
    if (attribute) EraseAttribute(attribute->GetSymbol(), attribute, probe);
}

AttributeLeaf* FormulaLeaf::FindAttribute(const std::string& symbol, FProbe*) {
    const auto found = attributeDict.find(symbol);
    // A symbol that has only callbacks also gives null, so null does not prove that the symbol is
    // unbound.
    return found == attributeDict.end() ? nullptr : found->second.entity.Get();
}

void FormulaLeaf::BindAttribute(const std::string& symbol, AttributeLeaf* attribute) {
    // Replaces the whole binding, including callbacks set by BindDelegate. Modifiers that were
    // already passed to the old attribute are not moved to the new one.
    attributeDict[symbol] = {attribute, nullptr, nullptr};
}

void FormulaLeaf::BindDelegate(const std::string& symbol, AttributeDelegate add, AttributeDelegate remove) {
    BindDelegate(symbol, nullptr, std::move(add), std::move(remove));
}

void FormulaLeaf::BindDelegate(const std::string& symbol, AttributeLeaf* attribute, AttributeDelegate add,
                               AttributeDelegate remove) {
    attributeDict[symbol] = {attribute, std::move(add), std::move(remove)};
}

void FormulaLeaf::InsertAttribute(const std::string& symbol, AttributeLeaf* attribute, FProbe* probe) {
    const auto found = attributeDict.find(symbol);
    if (found == attributeDict.end()) return;
    if (!attribute) return Log::Error("an attribute that is none was inserted as \"", symbol, "\"; it is left out");
    // Without the copy, a callback that rebinds or clears this symbol would destroy the function
    // that is running.
    const FFormulaAction action = found->second; // a copy, because a callback may change the binding
    if (action.entity) action.entity->AddAttribute(attribute, probe);
    if (action.addDelegate) action.addDelegate(attribute, probe);
}

void FormulaLeaf::EraseAttribute(const std::string& symbol, AttributeLeaf* attribute, FProbe* probe) {
    const auto found = attributeDict.find(symbol);
    if (found == attributeDict.end()) return;
    // Copied for the same reason as in InsertAttribute. The attribute again comes before the
    // callback, so the callback sees it after the change.
    const FFormulaAction action = found->second;
    if (action.entity) action.entity->RemoveAttribute(attribute, probe);
    if (action.removeDelegate) action.removeDelegate(attribute, probe);
}

} // namespace Zorvan::Game
