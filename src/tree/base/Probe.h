#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// The context that is passed down every call of the tree. It names the object and the leaf on whose behalf the call
/// runs, and leads to the probe of the call above, so that a callee finds what it needs, a transform, a hit, a button,
/// by walking up. Every operation that takes a probe also accepts none. Whoever keeps a probe holds a Ref to it.
class FProbe : public Counted {
    ZORVAN_CLASS(FProbe, Counted)
public:
    virtual ObjectBase* GetObject() const { return thisObject; }
    virtual void SetObject(ObjectBase* value) { thisObject = value; }
    virtual Branch* GetBranch() const;
    virtual IProbeContent* GetContent() const { return thisContent; }
    virtual void SetContent(IProbeContent* value) { thisContent = value; }
    /// The content when it is a leaf of that class.
    template<class T> T* GetContentAs() const { return Cast<T>(GetContent()); }

    FProbe* GetParent() const { return parentProbe; }
    /// Ignored by a plain probe; contexts keep it.
    virtual void SetParent(FProbe* value) {}
    /// A copy for work that outlives the call. Most kinds have none.
    virtual Ref<FProbe> Clone() const { return nullptr; }

    /// The nearest probe of a class, beginning with this one.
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

/// The same for a probe that may be none.
template<class T> T* FindProbe(FProbe* probe) { return probe ? probe->Get<T>() : nullptr; }

/// Whether another probe is this one or stands above it.
inline bool LeadsTo(const FProbe* probe, const FProbe* other) {
    while (probe && probe != other) probe = probe->GetParent();
    return probe != nullptr;
}

/// A probe that can be chained to the one above it. Typed contexts derive from it and add what they carry.
class FProbeContext : public FProbe {
    ZORVAN_CLASS(FProbeContext, FProbe)
public:
    FProbeContext() = default;
    /// Speaks for a leaf and its owner.
    explicit FProbeContext(Leaf* leaf);

    /// Contexts are used again for every call and may come back to where they began: a chain never leads into itself.
    void SetParent(FProbe* value) override;
};

/// Carries one number.
class FIndexProbeContext : public FProbeContext {
    ZORVAN_CLASS(FIndexProbeContext, FProbeContext)
public:
    virtual int GetIndex() const { return index; }
    virtual void SetIndex(int value) { index = value; }

private:
    int index = 0;
};

} // namespace Zorvan::Game
