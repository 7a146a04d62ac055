#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item that the hero buys in a TalentBook. It belongs to no skill group. While it is active, its affix works.
class Talent : public Item {
    ZORVAN_CLASS(Talent, Item)
public:
    void Init() override;
    void Refresh() override;
    void Mount() override;
    void Unload() override;

    /// Returns the index of the talent in its TalentGroup.
    int GetId() const override { return _id; }
    void SetId(int value) override { _id = value; }
    bool IsActive() const { return _active; }
    void SetActive(bool value);

private:
    int _id = 0;
    bool _active = false;
};

} // namespace Zorvan::Game::Earlier
