#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// The context that is passed down every call of the tree. It names the object and the leaf on whose behalf the call
/// runs, and leads to the probe of the call above, so that a callee finds what it needs, a transform, a hit, a button,
/// by walking up. Every operation that takes a probe also accepts null. Whoever keeps a probe holds a Ref to it.
class FProbe : public Counted {
    ZORVAN_CLASS(FProbe, Counted)
public:
    virtual ObjectBase* GetObject() const { return thisObject; }
    virtual void SetObject(ObjectBase* value) { thisObject = value; }
    /// Returns the probe's object, or null if that is no branch.
    virtual Branch* GetBranch() const;
    virtual IProbeContent* GetContent() const { return thisContent; }
    virtual void SetContent(IProbeContent* value) { thisContent = value; }
    /// Returns the content, or null if it is of another class.
    template<class T> T* GetContentAs() const { return Cast<T>(GetContent()); }

    FProbe* GetParent() const { return parentProbe; }
    /// Hangs the probe below the one of the call above. A plain probe ignores this; contexts keep it.
    virtual void SetParent(FProbe* value) {}
    /// Returns a copy for work that outlives the call, or null for the many kinds that cannot be copied.
    virtual Ref<FProbe> Clone() const { return nullptr; }

    /// Returns the nearest probe of a class, beginning with this one, or null.
    template<class T> T* Get() {
        for (FProbe* probe = this; probe; probe = probe->parentProbe)
            if (T* found = probe->As<T>()) return found;
        return nullptr;
    }
    template<class T> bool TryGet(T*& result) { return (result = Get<T>()) != nullptr; }

protected:
    Ref<FProbe> parentProbe;

private:
    Ptr<ObjectBase> thisObject;
    Ptr<IProbeContent> thisContent;
};

/// Returns the nearest probe of a class, beginning with the given one. Accepts null.
template<class T> T* FindProbe(FProbe* probe) { return probe ? probe->Get<T>() : nullptr; }

/// Returns true if the other probe is the first one or one of its parents.
inline bool LeadsTo(const FProbe* probe, const FProbe* other) {
    while (probe && probe != other) probe = probe->GetParent();
    return probe != nullptr;
}

/// A probe that can be chained to the one above it. Typed contexts derive from it and add what they carry.
class FProbeContext : public FProbe {
    ZORVAN_CLASS(FProbeContext, FProbe)
public:
    FProbeContext() = default;
    /// Makes a context that names a leaf and the leaf's object. Accepts null.
    explicit FProbeContext(Leaf* leaf);

    /// Hangs the context below another probe, unless that one leads back to it: contexts are used again for every call,
    /// and a chain must never lead into itself.
    void SetParent(FProbe* value) override;
};

/// Carries one whole number down a call, such as the number of a button.
class FIndexProbeContext : public FProbeContext {
    ZORVAN_CLASS(FIndexProbeContext, FProbeContext)
public:
    virtual int GetIndex() const { return index; }
    virtual void SetIndex(int value) { index = value; }

private:
    int index = 0;
};

} // namespace Zorvan::Game
