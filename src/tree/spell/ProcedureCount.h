#pragma once

#include "tree/base/Procedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// The settings of a ProcedureLimitLeaf or ProcedureSkipLeaf. All leaves that one source creates share them.
class FProcedureCountData : public PlainObject {
    ZORVAN_CLASS(FProcedureCountData, PlainObject)
public:
    int count = 1;
    Ptr<SpellSourceBranch> sourceBranch; ///< The component that contains these settings, or null.
};

/// Base class for ProcedureLimitLeaf and ProcedureSkipLeaf. These spells count how often they are played, and do not
/// take effect every time. The count starts at 0 in each life of the owner. If a builder adds the spell to the hooks of
/// many objects, each object has its own count.
template<class Data> class ProcedureCountLeaf : public SpellConditionLeaf, public IPropertyDescribable {
public:
    Data* data = New<Data>();

    void Init(FProbe* probe = nullptr) override {
        SpellConditionLeaf::Init(probe);
        executeCount = 0;
    }
    void ProcedureCombined(FProcedure* procedure, FProcedure* parent) override {
        SpellConditionLeaf::ProcedureCombined(procedure, parent);
        executeCount = 0;
        if (parent) parent->KeepCount(this);
    }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return DescribeFirst(propertyName, className, probe, onPlay, data->sourceBranch.Get());
    }

protected:
    /// Returns the count for the object whose hook is playing this spell now.
    int& GetCurrentCount() {
        int* lent = FProcedure::FindCount(this);
        return lent ? *lent : executeCount;
    }

private:
    int executeCount = 0;
};

/// Base class for components that create ProcedureLimitLeaf or ProcedureSkipLeaf spells with the settings in `data`.
template<class L, class Data> class ProcedureCountSource : public SpellSourceBranch, public IPropertyDescribable {
public:
    void DataLoaded() override {
        SpellSourceBranch::DataLoaded();
        onPlay->LoadData();
        data->sourceBranch = this;
    }
    SpellLeaf* CreateSpell(SkillLeaf* asking, FProbe* probe) override {
        L* leaf = HandTo(asking, NewCounter());
        leaf->data = data;
        leaf->SetRoute(IItemRoutable::GetRoute(asking));
        leaf->Construct();
        onPlay->CreateAction(leaf->onPlay, asking, probe);
        return leaf;
    }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return onPlay->DescribeProperty(propertyName, className, probe);
    }

protected:
    Data* data = New<Data>();
    FProcedureSourceData* onPlay = New<FProcedureSourceData>();
    virtual L* NewCounter() = 0;
};

} // namespace Zorvan::Game
