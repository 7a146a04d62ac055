/*
 * Checks how long objects live under three schemes. An Object goes by an explicit delete, after
 * which each Ptr to it reads as empty. A PlainObject made by New goes at a PlainHeap::Sweep once
 * no living owner holds it, and a counted object goes with its last Ref. The global string lives
 * records set-ups and destructions of runes, so a test that reads it must first sweep leftovers
 * and then clear it.
 */
#include "engine/core/Object.h"

#include <gtest/gtest.h>

#include "engine/core/Describe.h"

namespace Zorvan {

namespace {

class Wand : public Object {
    ZORVAN_CLASS(Wand, Object)
public:
    int power = 3;
};

class LongWand : public Wand {
    ZORVAN_CLASS(LongWand, Wand)
};

std::string lives;

class Rune : public PlainObject {
    ZORVAN_CLASS(Rune, PlainObject)
public:
    ~Rune() override { lives += "-"; }
    virtual std::string GetSign() const { return "rune"; }

protected:
    void SetUp() override { lives += GetSign(); }
};

class FireRune : public Rune {
    ZORVAN_CLASS(FireRune, Rune)
public:
    std::string GetSign() const override { return "fire"; }
};

class Ring : public PlainObject {
    ZORVAN_CLASS(Ring, PlainObject)
public:
    // Made while the ring is being constructed, so the rune belongs to the ring and shares its
    // fate.
    Rune* set = New<Rune>();
    int calls = 0;
    void Call() { ++calls; }
};

} // namespace

TEST(Ptr, KnowsThatItsObjectIsGoneEvenWhenTheMemoryIsUsedAgain) {
    Ptr<Wand> wand = new LongWand;
    const Ptr<Object> base = wand;
    EXPECT_EQ(wand->power, 3);
    EXPECT_TRUE(base->Is<LongWand>());
    delete wand.Get();
    Ptr<Wand> other = new LongWand; // takes the same place
    EXPECT_FALSE(wand);
    EXPECT_EQ(wand, nullptr);
    EXPECT_NE(wand, other);
    EXPECT_EQ(wand, base);
    try {
        wand->power = 5;
        FAIL();
    } catch (const MissingObject& error) {
        // The message names the pointer's declared class, not the LongWand that was there.
        EXPECT_STREQ(error.what(), "the Wand that is used here is missing or was destroyed");
    }
    delete other.Get();
}

TEST(PlainObject, IsSetUpAfterConstructionAndGoesWhenNobodyOwnsIt) {
    PlainHeap::Sweep();
    lives.clear();
    New<FireRune>();
    EXPECT_EQ(lives, "fire"); // the override, which a constructor would not have reached
    PlainHeap::Sweep();
    EXPECT_EQ(lives, "fire-");
}

TEST(PlainObject, GoesWithTheFirstOneItWasGivenTo) {
    Wand* lasting = new Wand;
    Wand* passing = new Wand;
    const Ptr<Ring> kept = NewOwned<Ring>(lasting);
    const Ptr<Rune> ofKept = kept->set;
    ofKept->GiveTo(passing); // too late: it was made in the ring's constructor
    Ptr<Ring> lent, given;
    {
        // Lending makes lasting the owner for now but leaves the objects free to be given away
        // once: lent stays with lasting, given moves to passing.
        const OwnerScope scope(lasting, OwnerScope::Lends);
        lent = New<Ring>();
        given = New<Ring>();
    }
    given->GiveTo(passing);
    const Ptr<Rune> ofGiven = given->set;
    const Callback<> call(given.Get(), &Ring::Call);
    // These two own each other and nothing else owns them, so the sweep must take both in spite of
    // the circle.
    const Ptr<Ring> one = New<Ring>(), other = NewOwned<Ring>(one);
    one->GiveTo(other);

    delete passing;
    PlainHeap::Sweep();
    EXPECT_TRUE(kept && ofKept && lent);
    EXPECT_FALSE(given || ofGiven || one || other);
    call(); // the sanitizer would notice if it reached the ring
    delete lasting;
    PlainHeap::Sweep();
    EXPECT_FALSE(kept || ofKept || lent);
}

TEST(Weak, DoesNotKeepItsObjectAlive) {
    Ref<Counted> held = MakeRef<Counted>();
    Weak<Counted> first = held, last;
    {
        const Weak<Counted> middle = first;
        // The copy in last must keep working after middle, from which it was made, has ended.
        last = middle;
    }
    EXPECT_EQ(last.Get(), held.Get());
    held = nullptr;
    EXPECT_FALSE(first || last);
}

} // namespace Zorvan
