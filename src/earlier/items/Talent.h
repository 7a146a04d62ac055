#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item of a talent book. It joins no group: its affix acts while it is active.
class Talent : public Item {
    ZORVAN_CLASS(Talent, Item)
public:
    void Init() override;
    void Refresh() override;
    void Mount() override;
    void Unload() override;

    /// Returns its place in its talent group.
    int GetId() const override { return _id; }
    void SetId(int value) override { _id = value; }
    bool IsActive() const { return _active; }
    void SetActive(bool value);

private:
    int _id = 0;
    bool _active = false;
};

} // namespace Zorvan::Game::Earlier
