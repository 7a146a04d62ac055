#include "TreeTest.h"
#include "tree/spell/Cooldown.h"
#include "tree/spell/DelaySpell.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

namespace {

/// Makes a ticker of which each phase is noted.
PeriodTickerLeaf* MakeTicker(ObjectBase& owner, const FPeriodTickerData& numbers) {
    auto* data = New<FPeriodTickerData>();
    data->delay = numbers.delay;
    data->duration = numbers.duration;
    data->period = numbers.period;
    data->stay = numbers.stay;
    data->tickMax = numbers.tickMax;
    auto* ticker = New<PeriodTickerNativeLeaf>();
    ticker->SetObject(&owner);
    ticker->tickerData = data;
    ticker->Construct();
    auto note = [](FProcedure* procedure, const char* name) {
        procedure->NativeData().Add([name](FProbe*) { played += name; });
    };
    note(ticker->onPlay, "p");
    note(ticker->onStart, "s");
    note(ticker->onTick, "t");
    note(ticker->onFinish, "f");
    note(ticker->onStop, "e");
    ticker->Init();
    return ticker;
}

} // namespace

TEST_F(TreeTest, ATickerRunsThroughItsPhasesAtAnyFrameLength) {
    struct Case {
        const char* what;
        float delay, duration, period, stay;
        int tickMax;
        float frame;
        int frames;
        const char* expected;
    };
    const Case cases[] = {
        {"all phases", 0.5f, 1, 0.25f, 0.2f, 0, 0.1f, 30, "psttttfe"},
        {"long frames catch up", 0, 1, 0.2f, 0, 0, 0.5f, 6, "psttttttfe"},
        {"the budget ends it", 0, 1, 0.2f, 0, 2, 0.1f, 30, "psttfe"},
        {"no duration: ticks on", 0, 0, 0.2f, 0, 0, 0.1f, 10, "pstttt"},
        {"neither: ends at once", 0, 0, 0, 0.3f, 0, 0.1f, 1, "psf"},
        {"waits to be started", -1, 0.1f, 0, 0, 0, 0.1f, 10, "p"},
    };
    for (const Case& c : cases) {
        FPeriodTickerData numbers;
        numbers.delay = c.delay;
        numbers.duration = c.duration;
        numbers.period = c.period;
        numbers.stay = c.stay;
        numbers.tickMax = c.tickMax;
        Step(1, c.frame);
        PeriodTickerLeaf* ticker = MakeTicker(*pool, numbers);
        ticker->Play(nullptr);
        Step(c.frames, c.frame);
        EXPECT_EQ(TakePlayed(), c.expected) << c.what;
        ticker->Clear();
        EXPECT_TRUE(ticker->IsCleared());
        Step(3, c.frame);
        EXPECT_EQ(TakePlayed(), "") << c.what;
    }
}

TEST_F(TreeTest, OperandsChangeEachNumberOfATicker) {
    using Numbers = ExpressPeriodTickerPropertyLeaf;
    struct Case {
        AccumulateIncreaseExpressLeaf* const Numbers::*number;
        float operand;
        const char* expected;
    };
    for (const Case& c :
         {Case{&Numbers::durationAttributeLeaf, 0, "psttfe"}, Case{&Numbers::durationAttributeLeaf, 1, "psttttfe"},
          Case{&Numbers::frequencyAttributeLeaf, 1, "pstttfe"}, Case{&Numbers::tickMaxAttributeLeaf, 1, "pstfe"},
          Case{&Numbers::delayAttributeLeaf, 10, "p"}, Case{&Numbers::stayAttributeLeaf, 10, "psttf"}}) {
        FPeriodTickerData data;
        data.duration = 1;
        data.period = 0.5f;
        PeriodTickerLeaf* ticker = MakeTicker(*pool, data);
        auto* numbers = New<Numbers>();
        numbers->SetTicker(ticker);
        numbers->Construct();
        (numbers->*c.number)->AddAttribute(New<FloatAttributeLeaf>(c.operand));
        Step(1, 0.125f);
        ticker->Play(nullptr);
        Step(30, 0.125f);
        EXPECT_EQ(TakePlayed(), c.expected);
        ticker->Clear();
    }
}

TEST_F(TreeTest, TheNumbersOfATickerAreAlsoRanges) {
    FPeriodTickerData data;
    data.SetPeriodRand({3, 1});
    EXPECT_EQ(data.GetPeriodRand(), RandFloat(3, 3));
    data.delay = -1;
    data.high.delay = 5;
    EXPECT_EQ(data.GetDelayRand(), RandFloat(-1, -1)) << "a negative number is fixed";
}

TEST_F(TreeTest, ATickerMayBePausedAndEndedFromItsOwnTick) {
    FPeriodTickerData numbers;
    numbers.period = 0.1f;
    PeriodTickerLeaf* ticker = MakeTicker(*pool, numbers);
    int ticks = 0;
    ticker->onTick->NativeData().Add([&](FProbe*) {
        if (++ticks == 3) ticker->Clear();
    });
    ticker->Play(nullptr);
    ticker->Pause(nullptr);
    const int before = ticks;
    Step(20, 0.1f);
    EXPECT_EQ(ticks, before);
    ticker->Resume(nullptr);
    Step(20, 0.1f);
    EXPECT_EQ(ticks, 3);
    ticker->Play(nullptr); // and lives again
    Step(2, 0.1f);
    EXPECT_GT(ticks, 3);
    ticker->onStop->Native().Add([&](FProbe*) { ticker->Play(nullptr); });
    ticker->Stop(nullptr);
    ticks = 10;
    Step(2, 0.1f);
    EXPECT_GT(ticks, 10) << "what its stop hook begins goes on";
    TakePlayed();
}

TEST_F(TreeTest, ATickerThatAHookHasClearedIsSilentFromThenOn) {
    struct Case {
        const char* what;
        FProcedure* PeriodTickerLeaf::*hook;
        const char* expected;
    };
    for (const Case& c :
         {Case{"start", &PeriodTickerLeaf::onStart, "ps"}, Case{"tick", &PeriodTickerLeaf::onTick, "pst"},
          Case{"finish", &PeriodTickerLeaf::onFinish, "pstttf"}}) {
        FPeriodTickerData numbers;
        numbers.duration = 0.5f;
        numbers.period = 0.2f;
        Step(1, 0.5f);
        PeriodTickerLeaf* ticker = MakeTicker(*pool, numbers);
        (ticker->*c.hook)->NativeData().Add([&](FProbe*) { ticker->Clear(); });
        ticker->Play(nullptr);
        Step(4, 0.5f);
        EXPECT_EQ(TakePlayed(), c.expected) << c.what;
        EXPECT_TRUE(ticker->IsCleared()) << c.what;
    }
}

TEST_F(TreeTest, APeriodThatShrinksToNothingDoesNotHoldUpTheFrame) {
    FPeriodTickerData numbers;
    numbers.period = 0.2f;
    PeriodTickerLeaf* ticker = MakeTicker(*pool, numbers);
    ticker->onTick->NativeData().Add([&](FProbe*) { ticker->tickerData->period = 0; });
    Step(1, 0.1f);
    ticker->Play(nullptr);
    Step(3, 0.1f);
    EXPECT_EQ(TakePlayed(), "pstttt");
}

TEST_F(TreeTest, EachTickOfAMachineKnowsItsNumber) {
    FPeriodTickerData numbers;
    numbers.period = 0.1f;
    numbers.tickMax = 3;
    PeriodTickerLeaf* ticker = MakeTicker(*pool, numbers);
    std::string frames;
    ticker->onTick->NativeData().Add(
        [&](FProbe* probe) { frames += std::to_string(FindProbe<FFrameProbeContext>(probe)->frame); });
    ticker->Play(MakeRef<FFrameProbeContext>());
    Step(20, 0.1f);
    EXPECT_EQ(frames, "012");
    TakePlayed();
}

TEST_F(TreeTest, ADelayWaitsOnceHoweverOftenItIsPlayed) {
    auto* delay = New<DelaySpellNativeLeaf>();
    delay->SetObject(pool);
    delay->durationValue = 1;
    delay->Construct();
    delay->Init();
    delay->onStop->NativeData().Add([](FProbe*) { played += "stop"; });
    delay->Play(nullptr);
    Step(2, 0.25f);
    delay->Play(nullptr);
    Step(3, 0.25f);
    EXPECT_EQ(TakePlayed(), "");
    Step(3, 0.25f);
    EXPECT_EQ(TakePlayed(), "stop");
    EXPECT_FALSE(delay->IsPlaying());
    delay->Play(nullptr);
    delay->Clear();
    Step(8, 0.25f);
    EXPECT_EQ(TakePlayed(), "");
}

TEST_F(TreeTest, ACooldownRefusesUntilItHasRunOut) {
    auto* data = New<FCooldownData>();
    SetField(*data, "duration", 1.0f);
    SetField(*data, "autoUpdate", true);
    auto* cooldown = New<CooldownLeaf>();
    cooldown->SetObject(pool);
    cooldown->defineData = data;
    cooldown->onPlay = cooldown->NewProcedure();
    cooldown->Construct();
    cooldown->onPlay->NativeData().Add([](FProbe*) { played += "fire "; });
    cooldown->onFinish->NativeData().Add([](FProbe*) { played += "ready "; });
    EXPECT_TRUE(cooldown->CanUse());
    Step(1, 0.25f);
    cooldown->Play(nullptr); // the frame in which it is played counts
    cooldown->Play(nullptr);
    Step(2, 0.25f);
    EXPECT_FALSE(cooldown->CanUse());
    EXPECT_NEAR(cooldown->GetProgress().GetFraction(), 0.75f, 0.01f);
    Step(2, 0.25f);
    EXPECT_TRUE(cooldown->CanUse());
    EXPECT_EQ(TakePlayed(), "fire ready ");
}

} // namespace Zorvan::Game
