#pragma once

#include "tree/base/Procedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// The number of a limit or a skip, shared by all leaves of a source.
class FProcedureCountData : public PlainObject {
    ZORVAN_CLASS(FProcedureCountData, PlainObject)
public:
    int count = 1;
    Ptr<SpellSourceBranch> sourceBranch; ///< The source that holds the record, or null.
};

/// The common part of limits and skips: spells that sit inside a hook and thin out how often their own play procedure
/// runs. Both count anew with each life of their owner, and for each object by itself when a builder lends them to
/// many.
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
    /// Returns the count of the object whose hook plays this spell now.
    int& GetCurrentCount() {
        int* lent = FProcedure::FindCount(this);
        return lent ? *lent : executeCount;
    }

private:
    int executeCount = 0;
};

/// Makes limits or skips from its data.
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
