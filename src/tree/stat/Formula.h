#pragma once

#include <functional>
#include <map>
#include <string>

#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// Brings modifiers to the attributes they are meant for. An owner binds its attributes under symbols; a rune, a buff
/// or an equipment affix that is added goes to the attribute bound under the modifier's own symbol. Modifiers with a
/// symbol that nobody has bound are ignored.
class FormulaLeaf : public ExpressLeaf {
    ZORVAN_CLASS(FormulaLeaf, ExpressLeaf)
public:
    using AttributeDelegate = std::function<void(AttributeLeaf*, FProbe*)>;
    /// Holds what a symbol stands for: an attribute, callbacks, or both.
    struct FFormulaAction {
        Ptr<AttributeLeaf> entity;
        AttributeDelegate addDelegate, removeDelegate;
    };

    using Bindings = std::map<std::string, FFormulaAction, std::less<>>;

    /// Removes all bindings.
    void Clear(FProbe* probe = nullptr) override;
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    /// Returns the attribute that is bound under a symbol, or null.
    AttributeLeaf* GetAttribute(const std::string& symbol, FProbe* probe = nullptr) {
        return FindAttribute(symbol, probe);
    }
    template<class T> T* GetAttribute(const std::string& symbol, FProbe* probe = nullptr) {
        return Cast<T>(GetAttribute(symbol, probe));
    }
    /// Recomputes what depends on an attribute.
    void UpdateAttribute(const std::string& symbol, FProbe* probe) {
        UpdateAttribute(GetAttribute(symbol, probe), probe);
    }
    void UpdateAttribute(AttributeLeaf* attribute, FProbe* probe) { AttributeUpdated(attribute, probe); }

    void BindAttribute(const std::string& symbol, AttributeLeaf* attribute);
    void BindDelegate(const std::string& symbol, AttributeDelegate add, AttributeDelegate remove);
    void BindDelegate(const std::string& symbol, AttributeLeaf* attribute, AttributeDelegate add,
                      AttributeDelegate remove);
    void InsertAttribute(const std::string& symbol, AttributeLeaf* attribute, FProbe* probe);
    void EraseAttribute(const std::string& symbol, AttributeLeaf* attribute, FProbe* probe);
    bool ConstainsAttribute(const std::string& symbol) const { return attributeDict.contains(symbol); }
    const Bindings& GetBindings() const { return attributeDict; }

protected:
    /// Does the work of GetAttribute. It has a name of its own, since an override of that would hide its other forms.
    virtual AttributeLeaf* FindAttribute(const std::string& symbol, FProbe* probe);
    /// Does the work of UpdateAttribute. It has a name of its own, since an override of that would hide its other
    /// forms.
    virtual void AttributeUpdated(AttributeLeaf* attribute, FProbe* probe) {}

private:
    Bindings attributeDict;
};

} // namespace Zorvan::Game
