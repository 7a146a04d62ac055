#pragma once

#include "earlier/wares/Ware.h"

namespace Zorvan::Game::Earlier {

struct StuffWareArchive;

/// Names the currencies of the home.
enum class CurrencyType { none, exp, wisdom, fate };

/// A stack of one material.
class StuffWare : public Ware {
    ZORVAN_CLASS(StuffWare, Ware)
public:
    WareGroupId GetGroupId() const override { return WareGroupId::stuff; }
    int GetStack() const override { return _stack; }
    void SetStack(int value) override { _stack = value; }
    void FillDescriptionStream(WareDescriptionStream& stream) override;
    virtual void Read(const StuffWareArchive& archive);
    virtual void Write(StuffWareArchive& archive) const;

private:
    int _stack = 1;
};

/// Stands for a currency where a material is expected, as in drops. The inventory keeps only the amount.
class CurrencyStuffWare : public StuffWare {
    ZORVAN_CLASS(CurrencyStuffWare, StuffWare)
public:
    CurrencyType currencyType = CurrencyType::none;

    void Read(const StuffWareArchive&) override {}
    void Write(StuffWareArchive&) const override {}
};

} // namespace Zorvan::Game::Earlier
