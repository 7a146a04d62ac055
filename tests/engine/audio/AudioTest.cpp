/*
 * Tests playback in two ways: by the state of sources and sounds after steps of fixed length, and
 * by a wave file into which the audio library writes what it plays. A recording needs an order of
 * calls: open the recording speakers, play while PlayFrames lets real time pass, close the
 * speakers, and only then read the file. MakeTone writes the sounds into the temporary folder that
 * the fixture has added to Assets. The tests that count sounds in a recording rely on silences
 * between them, which ListStretches uses as borders.
 */
#include "engine/audio/Audio.h"

#include <chrono>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <numbers>
#include <thread>

#include "SceneTest.h"
#include "TemporaryFolder.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioMixer.h"
#include "engine/audio/SoundFile.h"
#include "engine/content/Assets.h"
#include "engine/scene/ScreenRoot.h"

namespace Zorvan {

namespace {

class AudioTest : public SceneTest {
protected:
    const TemporaryFolder folder;

    AudioTest() { Assets::AddFolder(folder.GetPath()); }
    // Sources in the scenes point to clips that came from Assets, so the scenes are cleared first.
    ~AudioTest() override {
        Scenes::Clear();
        Assets::Clear();
    }

    /// The library can write what it plays into a file, which is given back, instead of sending it to a sound card.
    static std::string OpenRecordingSpeakers() {
        // Being static, the folder stays the same for the whole process, so each call gives back
        // the same path. A recording has to be read before the speakers are opened for the next
        // one.
        static const TemporaryFolder studio; // it reads its settings once in a process
        studio.Write("openal.conf", "[general]\ndrivers = wave\n[wave]\nfile = " + studio / "out.wav" + "\n");
        // The variable must be set before the speakers are opened, since the library looks for its
        // settings when it starts.
        setenv("ALSOFT_CONF", (studio / "openal.conf").c_str(), 1);
        Audio::OpenSpeakers();
        return studio / "out.wav";
    }

    /// Lets frames of ten milliseconds pass at their own pace.
    static void PlayFrames(double seconds) {
        // The library plays by real time while Step moves the engine by the time it is given, so
        // each step of 0.01 s goes with a sleep of the same length. Without the sleep hardly
        // anything would get into the recording.
        for (double time = 0; time < seconds; time += 0.01) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            Step(1, 0.01f);
        }
    }

    /// What was heard between two silences: its loudest sample and its seconds.
    struct Stretch {
        int peak = 0;
        double length = 0;
    };
    // Reads blocks of 0.05 s and joins neighbouring blocks that have a sample other than 0.
    // Lengths are therefore multiples of 0.05: a tone of 0.2 s that begins inside a block touches
    // five of them and counts as 0.25. A silence that doesn't fill a whole block doesn't part two
    // sounds.
    static std::vector<Stretch> ListStretches(const std::string& recording) {
        SoundFile out(recording);
        std::vector<Stretch> stretches;
        bool wasSilent = true;
        for (auto samples = out.Read(0.05); !samples.empty(); samples = out.Read(0.05)) {
            int peak = 0;
            for (const int sample : samples) peak = std::max(peak, std::abs(sample));
            if (peak > 0) {
                // Since wasSilent starts as true, the first loud block adds an entry before back()
                // is used on the list.
                if (wasSilent) stretches.emplace_back();
                stretches.back().peak = std::max(stretches.back().peak, peak);
                stretches.back().length += 0.05;
            }
            wasSilent = peak == 0;
        }
        return stretches;
    }

    /// Makes a clip with a tone of 500 Hz at a quarter of full volume.
    AudioClip& MakeTone(const std::string& name, double seconds, std::uint16_t channels = 1) const {
        constexpr std::uint32_t rate = 8000;
        // Counts the samples of all channels together: 0.5 s with one channel gives 4000, 0.2 s
        // with two gives 1600 * 2 = 3200.
        const auto count = static_cast<std::uint32_t>(seconds * rate) * channels;
        std::ofstream file(folder / name, std::ios::binary);
        // Writes the raw bytes of each value, so the type of an argument decides how many bytes it
        // takes in the file. The casts to 16 bits in the header are needed for that reason.
        const auto write = [&](auto... values) {
            (file.write(reinterpret_cast<const char*>(&values), sizeof values), ...);
        };
        file << "RIFF";
        // This size covers what follows it: 36 more bytes of header and two bytes for each sample.
        write(36 + count * 2);
        file << "WAVEfmt ";
        write(16u, std::uint16_t(1), channels, rate, rate * 2 * channels, std::uint16_t(2 * channels),
              std::uint16_t(16));
        file << "data";
        write(count * 2);
        // Whole division by channels gives both samples of a moment the same value, so with two
        // channels the sides are equal. One wave takes 8000 / 500 = 16 moments.
        for (std::uint32_t i = 0; i < count; ++i)
            write(static_cast<std::int16_t>(8192 * std::sin(2 * std::numbers::pi * 500 * (i / channels) / rate)));
        // Closing flushes the last samples to the disk before the clip is loaded from there.
        file.close();
        return *Assets::Load<AudioClip>(name);
    }
};

} // namespace

TEST_F(AudioTest, SoundsRunByTheRealClockWithoutASoundCard) {
    AudioClip &hit = MakeTone("hit.wav", 0.5), &song = MakeTone("song.wav", 2);
    EXPECT_EQ(hit.GetLength(), 0.5f);
    AudioSource& source = Node::Make("Source").Add<AudioSource>();
    source.Play();
    EXPECT_FALSE(source.IsPlaying()) << "without a clip there is nothing to play";

    // Game time stands still from here on, yet the sounds must advance by the full length of each
    // step.
    Time::SetScale(0);
    source.SetClip(&song);
    source.PlayDelayed(0.25f);
    Step(1, 0.25f);
    // The step has used up just the delay: the source counts as playing, but the clip is still at
    // its start.
    EXPECT_EQ(source.GetTime(), 0);
    EXPECT_TRUE(source.IsPlaying());
    Step(1, 0.5f);
    EXPECT_EQ(source.GetTime(), 0.5f);
    source.pitch = 2;
    Step(2, 0.25f);
    // If pitch 2 acts at once, the time is 0.5 + 2 * 0.5 = 1.5; if it acts one frame later, it is
    // 0.5 + 0.25 + 0.5 = 1.25. The tolerance admits both.
    EXPECT_NEAR(source.GetTime(), 1.25f, 0.26f) << "a new pitch may act from the next frame";
    Step(2, 0.5f);
    EXPECT_FALSE(source.IsPlaying());

    source.pitch = 1;
    source.SetTime(1.5f);
    source.isLooping = true;
    source.Play();
    Step(1, 1);
    // 1.5 + 1 = 2.5 is past the end of the clip of 2 s, so the loop goes on at 0.5.
    EXPECT_EQ(source.GetTime(), 0.5f);
    source.SetClip(&hit);
    // Giving a playing source another clip stops it.
    EXPECT_FALSE(source.IsPlaying());
    source.PlayOneShot(song);
    EXPECT_TRUE(source.IsPlaying());
    source.GetNode().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    // On a node that is switched off, Play has no effect.
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
}

// Marks its node as the root of a screen; a source below it is heard at full loudness wherever it
// is.
class Board final : public Component, public ScreenRoot {
    ZORVAN_CLASS(Board, Component)
};

TEST_F(AudioTest, ASoundOnTheScreenIsHeardWhereverTheListenerIs) {
    AudioClip& click = MakeTone("click.wav", 0.5);
    Node::Make("Ear").Add<AudioListener>();
    // Puts a source at the same far place each time, so only the parent decides between loudness 0
    // and 1. The loudness is read after a frame has passed.
    auto hear = [&](Node* parent) {
        AudioSource& source = Node::Make("Source", parent).Add<AudioSource>();
        source.GetNode().SetPosition({640, 360, 0});
        source.SetClip(&click);
        source.Play();
        Step();
        return Audio::FindOwn(source)->loudness;
    };
    EXPECT_EQ(hear(nullptr), 0);
    EXPECT_EQ(hear(&Node::Make("Canvas").Add<Board>().GetNode()), 1);
}

TEST_F(AudioTest, AClipWithTwoChannelsComesFromItsPlaceAndOnTheScreenKeepsItsSides) {
    AudioClip& hit = MakeTone("hit.wav", 0.2, 2);
    Node& ear = Node::Make("Ear");
    ear.Add<AudioListener>();
    // Gives the part of the sound that is on the left, from 0 to 1, where 0.5 is the middle. The
    // samples of the two sides alternate in the recording, with the left one at the even indexes.
    const auto hearLeftShare = [](const std::function<void()>& play) {
        const std::string recording = OpenRecordingSpeakers();
        play();
        PlayFrames(0.4);
        Audio::CloseSpeakers();
        SoundFile out(recording);
        const std::vector<std::int16_t> samples = out.Read(out.GetLength());
        double left = 0, all = 0;
        for (std::size_t i = 0; i < samples.size(); ++i) {
            all += std::abs(samples[i]);
            if (i % 2 == 0) left += std::abs(samples[i]);
        }
        return left / all;
    };
    EXPECT_GT(hearLeftShare([&] { AudioSource::PlayAt(hit, Vec3(-15, 0, 0)); }), 0.7);
    EXPECT_NEAR(hearLeftShare([&] { Node::Make("Jingle", &ear).Add<AudioSource>().PlayOneShot(hit); }), 0.5, 0.01);
}

TEST_F(AudioTest, BrokenFilesGetOneLine) {
    folder.Write("broken.ogg", "this is no sound");
    LogCapture log;
    EXPECT_EQ(Assets::Load<AudioClip>("broken.ogg"), nullptr);
    EXPECT_EQ(Assets::Load<AudioClip>("broken.ogg"), nullptr);
    const std::string errors = log.GetErrors();
    EXPECT_NE(errors.find("broken.ogg: "), std::string::npos);
    // The file was asked for twice, but its failure may be logged only once.
    EXPECT_EQ(std::count(errors.begin(), errors.end(), '\n'), 1) << errors;
}

TEST_F(AudioTest, TheLengthOfAPackedFileIsTheOneThatItsDecoderFinds) {
    int files = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ZORVAN_ART_FOLDER)) {
        if (entry.path().extension() != ".ogg") continue;
        // ReadLength gets the length from the path alone, and must agree with an opened SoundFile
        // to within a millisecond.
        EXPECT_NEAR(SoundFile::ReadLength(entry.path()), SoundFile(entry.path()).GetLength(), 0.001) << entry.path();
        ++files;
    }
    // Without this check the test would pass if the folder held no .ogg file at all.
    EXPECT_GT(files, 0);
}

TEST_F(AudioTest, WhatIsPlayedComesOutOfTheSpeakers) {
    AudioClip &hit = MakeTone("hit.wav", 0.2), &music = MakeTone("music.wav", 12);
    AudioMixer& mixer = *new AudioMixer;
    Assets::Add("mixer", mixer);

    const std::string recording = OpenRecordingSpeakers();
    // In turns of half a second: one hit, 300 at once, one that is switched off, then music, which is read in pieces.
    AudioSource::PlayAt(hit, Vec3(0));
    PlayFrames(0.5);
    for (int i = 0; i < 300; ++i) AudioSource::PlayAt(hit, Vec3(0));
    PlayFrames(0.5);
    // SetFloat tells by its result whether the mixer has a value of that name. The hit that
    // follows at -80 must leave no stretch in the recording.
    EXPECT_TRUE(mixer.SetFloat("sonicVolume", -80));
    EXPECT_FALSE(mixer.SetFloat("volume", -80));
    AudioSource::PlayAt(hit, Vec3(0));
    PlayFrames(0.5);
    AudioSource& source = Node::Make("Music").Add<AudioSource>();
    source.group = AudioGroup::Music;
    source.SetClip(&music);
    // Only 0.1 s of the 12 s is left, so the loop has to return to the start within the next
    // frames.
    source.SetTime(11.9f);
    source.isLooping = true;
    source.Play();
    PlayFrames(0.5);
    // No frames, as when the window is out of sight.
    Audio::Hush();
    // The pause must be longer than the blocks of ListStretches, or the music before and after it
    // would count as one stretch.
    std::this_thread::sleep_for(std::chrono::milliseconds(400));
    PlayFrames(0.4);
    mixer.SetFloat("sonicVolume", 0);
    Audio::CloseSpeakers();

    const std::vector<Stretch> heard = ListStretches(recording);
    // One for the single hit, one for the 300 together, and two for the music.
    ASSERT_EQ(heard.size(), 4u) << "the music pauses while it is hushed, and comes back";
    EXPECT_GT(heard[0].peak, 2000);
    EXPECT_NEAR(heard[1].peak, heard[0].peak, heard[0].peak * 0.1)
        << "equal sounds that begin together are heard as one";
    EXPECT_NEAR(heard[2].peak, heard[0].peak, heard[0].peak * 0.1);
    EXPECT_GT(heard[2].length, 0.2) << "the music ends after 0.1 s and begins again";
}

TEST_F(AudioTest, AClickIsHeardInAFrameThatIsLongerThanIt) {
    AudioClip& click = MakeTone("click.wav", 0.06);
    const std::string recording = OpenRecordingSpeakers();
    AudioSource& button = Node::Make("Button").Add<AudioSource>();
    button.SetClip(&click);
    PlayFrames(0.3);
    button.Play();
    // The step of 0.1 s is longer than the click of 0.06 s, so the click begins and ends within a
    // single frame.
    Step(1, 0.1f);
    PlayFrames(0.3);
    // A sound started this way must be heard to its end although its node is switched off before
    // the next frame.
    button.PlayAlone();
    button.GetNode().SetActive(false); // as when it closes its own window
    Step(1, 0.1f);
    PlayFrames(0.3);
    Audio::CloseSpeakers();
    EXPECT_EQ(ListStretches(recording).size(), 2u);
}

TEST_F(AudioTest, MusicEndsAlsoWhereASoundWasRepeatedBefore) {
    AudioClip &hum = MakeTone("hum.wav", 0.1), &music = MakeTone("music.wav", 12);
    const std::string recording = OpenRecordingSpeakers();
    AudioSource& source = Node::Make("Source").Add<AudioSource>();
    source.SetClip(&hum);
    source.isLooping = true;
    source.Play();
    PlayFrames(0.3);
    source.Stop();
    PlayFrames(0.3);
    source.SetClip(&music);
    // The loop of the hum must not carry over to the music. PlayFrames then runs for 0.8 s, long
    // enough for a repetition to show as a longer stretch.
    source.isLooping = false;
    source.SetTime(11.9f);
    source.Play();
    PlayFrames(0.8);
    Audio::CloseSpeakers();

    const std::vector<Stretch> heard = ListStretches(recording);
    ASSERT_EQ(heard.size(), 2u);
    EXPECT_LT(heard[1].length, 0.3) << "only 0.1 s of the music was left";
}

TEST_F(AudioTest, ALoudSoundComesThroughAStormOfQuietOnes) {
    OpenRecordingSpeakers();
    std::vector<AudioSource*> sources;
    // The result is a copy of the pointer and not a reference into the list, so it stays valid
    // when the list grows.
    const auto play = [&](AudioClip& clip, float volume) {
        AudioSource& source = Node::Make("Source").Add<AudioSource>();
        source.SetClip(&clip);
        source.volume = volume;
        source.Play();
        return sources.emplace_back(&source);
    };
    // A sound can exist without being heard; it is heard only while it holds a voice, whose number
    // is 0 or more.
    const auto isHeard = [](const AudioSource* source) {
        const Sound* sound = Audio::FindOwn(*source);
        return sound && sound->voice >= 0;
    };
    AudioClip &hit = MakeTone("hit.wav", 2), &cry = MakeTone("cry.wav", 2);
    const AudioSource* music = play(MakeTone("music.wav", 11), 0.05f);

    for (int i = 0; i < 30; ++i) play(hit, 0.2f);
    const AudioSource* nearHit = play(hit, 0.5f);
    Step();
    // Of the 31 hits only the one with volume 0.5 is heard; the music is the second.
    EXPECT_EQ(std::ranges::count_if(sources, isHeard), 2) << "of those that begin together only the loudest";
    EXPECT_TRUE(isHeard(nearHit));
    // Steps of 0.06 s keep these hits far enough apart to count as separate ones, so now the limit
    // for one clip decides.
    for (int i = 0; i < 10; ++i) {
        Step(1, 0.06f);
        play(hit, 0.2f);
    }
    Step();
    EXPECT_EQ(std::ranges::count_if(sources, isHeard), 5) << "four of one clip, and the music";
    EXPECT_TRUE(isHeard(sources.back())) << "a new one takes the place of an old one";

    for (AudioSource* source : sources)
        if (source != music) source->Stop();
    // Forty different clips, so the limit for one clip doesn't apply. With the cry and the music
    // 42 sources want a voice, and 32 get one.
    for (int i = 0; i < 40; ++i) play(MakeTone(std::to_string(i) + ".wav", 0.5), 0.2f);
    const AudioSource* hurt = play(cry, 0.6f);
    Step();
    EXPECT_EQ(std::ranges::count_if(sources, isHeard), 32);
    EXPECT_TRUE(isHeard(hurt)) << "although all voices were taken in this very frame";
    EXPECT_TRUE(isHeard(music)) << "although it is the quietest";
    Audio::CloseSpeakers();
}

TEST_F(AudioTest, ASourceMayPlayEachTimeThatItIsSwitchedOn) {
    MakeTone("bell.wav", 0.5);
    folder.Write("bell.json", R"({"AudioSource": {"clip": "bell.wav", "playsOnEnable": true}})");
    const AudioSource& original = *Assets::Load<AudioSource>("bell.json");
    // The loaded original is a template and stays silent; only its copy plays.
    EXPECT_FALSE(original.IsPlaying());
    AudioSource& bell = Instantiate(original);
    Step();
    EXPECT_TRUE(bell.IsPlaying());
    Step(1, 0.6f);
    EXPECT_FALSE(bell.IsPlaying());
    bell.GetNode().SetActive(false);
    bell.GetNode().SetActive(true);
    // Switching the node on starts the sound at once, without a step in between.
    EXPECT_TRUE(bell.IsPlaying());
}

TEST_F(AudioTest, AMachineWithoutASoundCardIsNoError) {
    // In this style the test program is started afresh for the child, so the library hasn't looked
    // for sound cards there yet.
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // the library looks for sound cards once in a process
    const auto play = [this] {
        setenv("ALSOFT_DRIVERS", "oss", 1); // there has been no such device for years
        Audio::OpenSpeakers();
        AudioSource& source = Node::Make("Source").Add<AudioSource>();
        source.PlayOneShot(MakeTone("hit.wav", 0.5));
        Step();
        // std::exit doesn't run the destructor of the fixture, so the child deletes its folder
        // itself.
        std::filesystem::remove_all(folder.GetPath());
        // Exit code 0 stands for both: the source plays on without a device, and nothing was
        // logged as an error.
        std::exit(source.IsPlaying() && Log::GetErrorCount() == 0 ? 0 : 1);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "");
}

} // namespace Zorvan
