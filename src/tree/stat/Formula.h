#pragma once

#include <functional>
#include <map>
#include <string>

#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// Passes modifiers to the right attributes. An owner binds each of its attributes to a symbol. When a modifier is
/// added, for example by a rune or a buff, it goes to the attribute with the same symbol. Modifiers with an unbound
/// symbol are ignored.
class FormulaLeaf : public ExpressLeaf {
    ZORVAN_CLASS(FormulaLeaf, ExpressLeaf)
public:
    using AttributeDelegate = std::function<void(AttributeLeaf*, FProbe*)>;
    /// The attribute and the callbacks that are bound to a symbol. Each of them may be null.
    struct FFormulaAction {
        Ptr<AttributeLeaf> entity;
        AttributeDelegate addDelegate, removeDelegate;
    };

    using Bindings = std::map<std::string, FFormulaAction, std::less<>>;

    /// Removes all bindings.
    void Clear(FProbe* probe = nullptr) override;
    void AddAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    void RemoveAttribute(AttributeLeaf* attribute, FProbe* probe = nullptr) override;
    /// Returns the attribute that is bound to `symbol`, or null.
    AttributeLeaf* GetAttribute(const std::string& symbol, FProbe* probe = nullptr) {
        return FindAttribute(symbol, probe);
    }
    template<class T> T* GetAttribute(const std::string& symbol, FProbe* probe = nullptr) {
        return Cast<T>(GetAttribute(symbol, probe));
    }
    /// Tells subclasses to recompute what depends on the attribute that is bound to `symbol`.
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
    /// Override this function to change what GetAttribute returns. An override of GetAttribute itself would hide its
    /// overloads.
    virtual AttributeLeaf* FindAttribute(const std::string& symbol, FProbe* probe);
    /// Override this function to change what UpdateAttribute does. An override of UpdateAttribute itself would hide its
    /// overloads.
    virtual void AttributeUpdated(AttributeLeaf* attribute, FProbe* probe) {}

private:
    Bindings attributeDict;
};

} // namespace Zorvan::Game
