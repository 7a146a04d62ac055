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
        EXPECT_STREQ(error.what(), "the Wand that is used here is missing or was destroyed");
    }
    delete other.Get();
}

TEST(PlainObject, IsSetUpAfterConstructionAndLivesAsLongAsItsHeap) {
    lives.clear();
    {
        PlainHeap heap;
        PlainHeap::Scope scope(heap);
        New<FireRune>();
        EXPECT_EQ(lives, "fire"); // the override, which a constructor would not have reached
    }
    EXPECT_EQ(lives, "fire-");
}

} // namespace Zorvan
