#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// The context that is passed down through the calls of game objects. It names the object and the leaf on whose behalf
/// a call runs. Its parent is the probe of the caller, so a function can search upwards for a transform, a hit or a
/// button. Functions that take a probe also accept null. To keep a probe after the call, hold a Ref.
class FProbe : public Counted {
    ZORVAN_CLASS(FProbe, Counted)
public:
    virtual ObjectBase* GetObject() const { return thisObject; }
    virtual void SetObject(ObjectBase* value) { thisObject = value; }
    /// Returns the probe's object as a Branch, or null if the object is of another class.
    virtual Branch* GetBranch() const;
    virtual IProbeContent* GetContent() const { return thisContent; }
    virtual void SetContent(IProbeContent* value) { thisContent = value; }
    /// Returns the probe's content as a T, or null if the content is of another class.
    template<class T> T* GetContentAs() const { return Cast<T>(GetContent()); }

    FProbe* GetParent() const { return parentProbe; }
    /// Sets the parent, which is the probe of the caller. A plain FProbe ignores the call; an FProbeContext stores the
    /// parent.
    virtual void SetParent(FProbe* value) {}
    /// Returns a copy that can be kept after the call. Most classes cannot be copied and return null.
    virtual Ref<FProbe> Clone() const { return nullptr; }

    /// Searches this probe and then its parents. Returns the first one that is a T, or null if there is none.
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

/// Searches `probe` and then its parents. Returns the first one that is a T, or null if there is none. `probe` may be
/// null.
template<class T> T* FindProbe(FProbe* probe) { return probe ? probe->Get<T>() : nullptr; }

/// Returns true if `other` is `probe` itself or one of its parents.
inline bool LeadsTo(const FProbe* probe, const FProbe* other) {
    while (probe && probe != other) probe = probe->GetParent();
    return probe != nullptr;
}

/// A probe that stores its parent. Subclasses add the data that they carry.
class FProbeContext : public FProbe {
    ZORVAN_CLASS(FProbeContext, FProbe)
public:
    FProbeContext() = default;
    /// Creates a context that names `leaf` and the leaf's object. `leaf` may be null.
    explicit FProbeContext(Leaf* leaf);

    /// Sets the parent. Does nothing if this context is `value` or a parent of `value`, because the chain of parents
    /// would then form a loop.
    void SetParent(FProbe* value) override;
};

/// A probe that carries a whole number, such as the index of a button.
class FIndexProbeContext : public FProbeContext {
    ZORVAN_CLASS(FIndexProbeContext, FProbeContext)
public:
    virtual int GetIndex() const { return index; }
    virtual void SetIndex(int value) { index = value; }

private:
    int index = 0;
};

} // namespace Zorvan::Game
