#pragma once

#include "earlier/wares/Ware.h"

namespace Zorvan::Game::Earlier {

struct StuffWareArchive;

/// The currencies that the player keeps between runs: experience, wisdom and fate.
enum class CurrencyType { none, exp, wisdom, fate };

/// A stack of one material that the player owns.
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

/// A currency that drops like a material. The inventory only adds the amount to the player's money, and doesn't keep
/// this object.
class CurrencyStuffWare : public StuffWare {
    ZORVAN_CLASS(CurrencyStuffWare, StuffWare)
public:
    CurrencyType currencyType = CurrencyType::none;

    void Read(const StuffWareArchive&) override {}
    void Write(StuffWareArchive&) const override {}
};

} // namespace Zorvan::Game::Earlier
