/*
 * Checks whom an Event calls, in which order and with what argument. Authored listeners name an
 * object, a method and perhaps an argument of their own; runtime listeners are added in code and
 * called after them. The helper classes append to a string on each call, so one comparison shows
 * both order and arguments.
 */
#include "engine/core/Event.h"

#include <gtest/gtest.h>

#include "LogCapture.h"
#include "engine/core/Describe.h"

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

struct Knight : Hero {};

class Bard : public Object {
    ZORVAN_CLASS(Bard, Object)
public:
    std::string song;
    void Sing(const std::string& line) { song += line; }
    void Repeat(std::string line) { song += line; }
    void Hum() { song += "~"; }
};
ZORVAN_DESCRIBE(Bard) {
    type.Method("Sing", &Bard::Sing);
    type.Method("Repeat", &Bard::Repeat);
    type.Method("Hum", &Bard::Hum);
}

} // namespace

TEST(Event, AuthoredListenersComeFirstAndGetTheArgumentOrTheirOwn) {
    LogCapture log;
    Ptr<Bard> bard = new Bard, gone = new Bard;
    Event<std::string> byValue;
    Event<const std::string&> byReference;
    byValue.AddListener([&](const std::string&) { bard->song += "|"; });
    // Empty braces pass on the event's argument, while "la" replaces it. The first Invoke adds
    // "do", skips the destroyed object without an error, then adds "la" and the closure's "|".
    byValue.GetAuthored() = {{bard, "Sing", {}}, {gone, "Sing", {}}, {bard, "Sing", std::string("la")}};
    byReference.GetAuthored() = {{bard, "Repeat", {}}, {bard, "Hum", {}}};
    delete gone.Get();
    byValue.Invoke("do");
    byValue.RemoveAllListeners(); // spares the authored ones
    byReference.Invoke("re");
    byValue.Invoke("mi");
    EXPECT_EQ(bard->song, "dola|re~mila");
    EXPECT_EQ(log.GetErrors(), "");
    delete bard.Get();
}

TEST(Event, AMethodIsTheSameThroughEveryClassOfItsObject) {
    Knight knight;
    knight.event.AddListener(&knight, &Hero::Hear);
    // The listener was added through a Knight pointer and must be found through a Hero pointer to
    // the same object.
    knight.event.RemoveListener(static_cast<Hero*>(&knight), &Hero::Hear);
    EXPECT_EQ(knight.event.GetRuntimeCount(), 0u);
}

TEST(Event, ListenersHaveAnIdentityAndRaisingWalksASnapshot) {
    Hero hero;
    const Event<int>::Listener closure = [&](int) { hero.heard += "c"; };
    // Leave runs first and removes itself and Hear, yet Hear still adds "1" in this round. The
    // second Invoke reaches Note alone, since the closure is removed in between.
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
