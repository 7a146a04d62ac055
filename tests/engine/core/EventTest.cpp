#include "engine/core/Event.h"

#include <gtest/gtest.h>

namespace Zorvan {

namespace {

struct Hero {
    std::string heard;
    Event<int> event;
    void Hear(int value) { heard += std::to_string(value); }
    void Note() { heard += "!"; }
    void Leave(int) {
        heard += "x";
        event.RemoveListener(this, &Hero::Leave);
        event.RemoveListener(this, &Hero::Hear);
    }
};

} // namespace

TEST(Event, ListenersHaveAnIdentityAndRaisingWalksASnapshot) {
    Hero hero;
    const Event<int>::Listener closure = [&](int) { hero.heard += "c"; };
    hero.event.AddListener(&hero, &Hero::Leave);
    hero.event.AddListener(&hero, &Hero::Hear);
    hero.event.AddListener(&hero, &Hero::Note);
    hero.event.AddListener(closure);
    hero.event.Invoke(1);
    EXPECT_EQ(hero.heard, "x1!c"); // who was removed while it ran is still called this time
    hero.event.RemoveListener(closure);
    hero.event.Invoke(2);
    EXPECT_EQ(hero.heard, "x1!c!");
    hero.event.RemoveAllListeners();
    EXPECT_EQ(hero.event.GetRuntimeCount(), 0u);
}

} // namespace Zorvan
