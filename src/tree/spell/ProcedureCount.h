#pragma once

#include "tree/base/Procedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

// Two spells that sit inside a hook and thin out how often their own play procedure runs: a limit passes on only the
// first plays, a skip passes on one play after each run of skipped ones. Both count anew with each life of their owner,
// and for each object by itself when a builder lends them to many.

/// The numbers of a limit or a skip, shared by all leaves of a source.
class FProcedureCountData : public PlainObject {
    ZORVAN_CLASS(FProcedureCountData, PlainObject)
public:
    int GetCount() const { return count; }
    SpellSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(SpellSourceBranch* value) { sourceBranch = value; }

protected:
    int count = 1;

private:
    Ptr<SpellSourceBranch> sourceBranch;
};

class FProcedureLimitData : public FProcedureCountData {
    ZORVAN_CLASS(FProcedureLimitData, FProcedureCountData)
public:
    int GetExecuteMax() const { return count; }
};
class FProcedureSkipData : public FProcedureCountData {
    ZORVAN_CLASS(FProcedureSkipData, FProcedureCountData)
};

/// What limit and skip have in common: a counter that begins at 0 with each life.
template<class Data> class ProcedureCountLeaf : public SpellConditionLeaf, public IPropertyDescribable {
public:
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
        return DescribeFirst(propertyName, className, probe, OnPlay(), data->GetSource());
    }
    Data* GetData() const { return data; }
    void SetData(Data* value) { data = value; }

protected:
    Data* data = New<Data>();

    /// The count of the object whose hook plays this spell now.
    int& GetCurrentCount() {
        int* lent = FProcedure::FindCount(this);
        return lent ? *lent : executeCount;
    }

private:
    int executeCount = 0;
};

/// Passes on the first plays of a life and no others.
class ProcedureLimitLeaf : public ProcedureCountLeaf<FProcedureLimitData> {
    ZORVAN_CLASS(ProcedureLimitLeaf, ProcedureCountLeaf<FProcedureLimitData>)
public:
    void Play(FProbe* probe) override;
    FProcedureLimitData* GetLimitData() const { return GetData(); }
};
class ProcedureSkipLeaf : public ProcedureCountLeaf<FProcedureSkipData> {
    ZORVAN_CLASS(ProcedureSkipLeaf, ProcedureCountLeaf<FProcedureSkipData>)
public:
    void Play(FProbe* probe) override;
    FProcedureSkipData* GetSkipData() const { return GetData(); }
};

class ProcedureLimitNativeLeaf : public NativeSpell<ProcedureLimitLeaf> {
    ZORVAN_CLASS(ProcedureLimitNativeLeaf, NativeSpell<ProcedureLimitLeaf>)
};
class ProcedureSkipNativeLeaf : public NativeSpell<ProcedureSkipLeaf> {
    ZORVAN_CLASS(ProcedureSkipNativeLeaf, NativeSpell<ProcedureSkipLeaf>)
};

class ProcedureLimitBranch : public SpellConditionBranch {
    ZORVAN_CLASS(ProcedureLimitBranch, SpellConditionBranch)
public:
    ProcedureLimitLeaf* GetLeaf() const { return LeafAs<ProcedureLimitLeaf>(); }
};
class ProcedureSkipBranch : public SpellConditionBranch {
    ZORVAN_CLASS(ProcedureSkipBranch, SpellConditionBranch)
public:
    ProcedureSkipLeaf* GetLeaf() const { return LeafAs<ProcedureSkipLeaf>(); }
};
class ProcedureLimitConcreteBranch : public Concrete<ProcedureLimitBranch, ProcedureLimitLeaf> {
    ZORVAN_CLASS(ProcedureLimitConcreteBranch, Concrete<ProcedureLimitBranch, ProcedureLimitLeaf>)
};
class ProcedureSkipConcreteBranch : public Concrete<ProcedureSkipBranch, ProcedureSkipLeaf> {
    ZORVAN_CLASS(ProcedureSkipConcreteBranch, Concrete<ProcedureSkipBranch, ProcedureSkipLeaf>)
};

/// Makes limits or skips from its data.
template<class L, class Data> class ProcedureCountSource : public SpellSourceBranch, public IPropertyDescribable {
public:
    void DataLoaded() override {
        SpellSourceBranch::DataLoaded();
        onPlay->LoadData();
        data->SetSource(this);
    }
    SpellLeaf* CreateSpell(SkillLeaf* asking, FProbe* probe) override {
        L* leaf = HandTo(asking, NewCounter());
        leaf->SetData(data);
        leaf->SetRoute(IItemRoutable::GetRoute(asking));
        leaf->Construct();
        onPlay->CreateAction(leaf->OnPlay(), asking, probe);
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

class ProcedureLimitSourceBranch : public ProcedureCountSource<ProcedureLimitLeaf, FProcedureLimitData> {
    ZORVAN_CLASS(ProcedureLimitSourceBranch, ProcedureCountSource<ProcedureLimitLeaf, FProcedureLimitData>)
public:
    virtual ProcedureLimitLeaf* NewProcedureLimit() { return New<ProcedureLimitNativeLeaf>(); }
    FProcedureLimitData* GetLimitData() const { return data; }

protected:
    ProcedureLimitLeaf* NewCounter() override { return NewProcedureLimit(); }
};
class ProcedureSkipSourceBranch : public ProcedureCountSource<ProcedureSkipLeaf, FProcedureSkipData> {
    ZORVAN_CLASS(ProcedureSkipSourceBranch, ProcedureCountSource<ProcedureSkipLeaf, FProcedureSkipData>)
public:
    virtual ProcedureSkipLeaf* NewProcedureSkip() { return New<ProcedureSkipNativeLeaf>(); }
    FProcedureSkipData* GetSkipData() const { return data; }

protected:
    ProcedureSkipLeaf* NewCounter() override { return NewProcedureSkip(); }
};

} // namespace Zorvan::Game
