/*
 * Plays scenes through the driver and checks what must hold across them: the saved player, the
 * time scale, the loudness of music and sounds, the camera's target and the altar's window. Apart
 * from the first test, each one brings the game to the title or to home before it acts. It then
 * changes state directly and lets time pass before it looks, since fades and triggers need played
 * time to take effect.
 */
#include "earlier/Authored.h"
#include "earlier/EarlierGameTest.h"
#include "earlier/audio/MusicPlayer.h"
#include "earlier/audio/SoundPlayer.h"
#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/dungeon/HomeRoom.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/CameraLookTrigger.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {
namespace {

using ScenesTest = EarlierGameTest;

TEST_F(ScenesTest, InTheLiveGameTheEarlierHomeAndDungeonLoadAndDoNothing) {
    GameLayer::Install(nullptr);
    for (const char* scene : {"earlier_home", "earlier_dungeon"}) {
        Driver::Load(scene);
        Driver::Play(2, 30);
        EXPECT_FALSE(Game_Deprecate::GetInstance()) << scene;
    }
}

TEST_F(ScenesTest, ALogoutLeadsToTheTitleFromEverywhereAndSavesThePlayer) {
    // Each function starts from home: ReachHome leads there before the first round, and the
    // QuickStart at the end of a round before the next.
    const std::pair<const char*, std::function<void()>> places[] = {
        {"at home", [] {}},
        {"on the way to the dungeon", [] { HomeGameMode::GetMain()->OpenBattle(); }},
        {"in the dungeon", [] { EnterDungeon(); }},
        {"on the way home", [] { EnterDungeon().QuitBattle(); }},
    };
    ReachHome();
    int exp = 0;
    for (const auto& [where, goThere] : places) {
        SCOPED_TRACE(where);
        // One point is added in each round and the expected total grows with it, 1 to 4, so a
        // logout that loses the save shows up at the place named by the trace.
        PlayerInventory::GetMain()->AddExp(1);
        goThere();
        LogOut();
        EXPECT_FALSE(AccountProcessorLeaf::Get()->GetCurrent());
        EXPECT_FALSE(Scenes::Find<Character>());
        EXPECT_EQ(Time::GetScale(), 1);
        QuickStart();
        EXPECT_EQ(PlayerInventory::GetMain()->exp, ++exp);
    }
}

TEST_F(ScenesTest, AFadeThatReplacesAnotherLeavesTheMusicAsLoudAsTheSettingsSay) {
    ReachTitle();
    MusicPlayer& music = *MusicPlayer::GetInstance();
    const AudioSource& source = *music.Get<AudioSource>();
    const float full = source.volume;
    Game_Deprecate::GetUserSetting().audioSetting.SetMusicVolume(5);
    EXPECT_FLOAT_EQ(source.volume, full / 2);

    AudioClip* next = Assets::Load<AudioClip>("vengeful.ogg");
    // With the setting at half, the music starts from full / 2; falling below full / 3 within half
    // a second proves that the fade itself lowers it.
    music.ChangeMusic(nullptr, 1, 0);
    Driver::Play(0.5f);
    EXPECT_LT(source.volume, full / 3);
    // This change comes while the fade-out is still under way. The new piece must end at the
    // loudness that the settings give, not at the lowered one found at this moment.
    music.ChangeMusic(next, 1, 0);
    Driver::Play(1.1f);
    EXPECT_EQ(music.GetMusic(), next);
    EXPECT_FLOAT_EQ(source.volume, 0.11375f) << "half of 0.35 of 0.65, the volume of this piece";
}

TEST_F(ScenesTest, SoundsWithAndWithoutAPlayerAreTurnedDownOnce) {
    ReachTitle();
    SoundPlayer& click = *TitleGameMode::GetMain()->GetClickSoundPlayer();
    const AudioSource& source = *click.Get<AudioSource>();
    click.Play();
    const float full = source.volume;
    AudioSetting& levels = Game_Deprecate::GetUserSetting().audioSetting;
    levels.SetGlobalVolume(5);
    levels.SetSoundVolume(2);
    click.Play();
    // The two levels multiply: 5 of 10 and 2 of 10 give 0.5 * 0.2 = 0.1.
    EXPECT_FLOAT_EQ(source.volume, full / 10);
    // The player has already lowered its own source, so its group has to stay at 0 dB. The Sonic
    // group carries the same factor instead: 20 * log10(0.1) = -20 dB.
    EXPECT_EQ(Audio::GetVolume(source.group), 0);
    EXPECT_NEAR(Audio::GetVolume(AudioGroup::Sonic), -20, 0.01f);
}

TEST_F(ScenesTest, ASoundThatBeginsWhileTheLastOneFadesPlaysOn) {
    ReachTitle();
    SoundPlayer& player = *TitleGameMode::GetMain()->GetClickSoundPlayer();
    AudioSource& source = *player.Get<AudioSource>();
    source.SetClip(Assets::Load<AudioClip>("sounds/bowl.ogg"));
    Authored<float>(player, "_fadeOutDuration") = 0.2f;
    player.Play();
    const float full = source.volume;
    player.Stop();
    Driver::Play(0.1f);
    EXPECT_LT(source.volume, full);
    player.Play();
    // The first fade would have ended 0.2 s after Stop, and this point is 0.3 s after it. A fade
    // that survived the second Play would have silenced the source by now.
    Driver::Play(0.2f);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(source.volume, full);
    player.Stop();
    Driver::Play(0.3f);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(ScenesTest, TheCameraLooksAtTheAltarWhileTheRoleIsNearIt) {
    const HomeGameMode& home = ReachHome();
    Node& role = home.GetRole()->GetNode();
    role.SetPosition(Scenes::Find<CameraLookTrigger>()->GetNode().GetPosition() - Vec3(0, 0.9f, 0));
    Driver::Play(0.5f);
    EXPECT_TRUE(home.cameraMovement->IsFreeMode());
    EXPECT_NE(home.cameraMovement->target, &role);
    role.SetPosition(Vec3(-1, 0, 0));
    Driver::Play(0.5f);
    EXPECT_FALSE(home.cameraMovement->IsFreeMode());
    EXPECT_EQ(home.cameraMovement->target, &role);
}

TEST_F(ScenesTest, TheAltarAlsoOpensForARoleThatLeavesItAtThatMoment) {
    const HomeGameMode& home = ReachHome();
    CultivationTrigger& altar = *home.stage->room->GetCultivationiTrigger(CultivationType::gacha);
    Node& role = home.GetRole()->GetNode();
    role.SetPosition(altar.GetNode().GetPosition() - Vec3(0, 0.9f, 0));
    Driver::Play(0.5f);
    // No frame is played between Act and the move, so the opening has to run to its end with the
    // role already away from the altar.
    altar.Act();
    role.SetPosition(Vec3(-1, 0, 0));
    PlayUntil("the altar's window", [&] { return home.canvas->gachaMachineWindow->GetNode().IsActiveInHierarchy(); });
    Driver::Play(1);
    Driver::PressBack();
    // Closing the window must also clear the waiting flag, or the controller would go on waiting
    // after the window has gone.
    PlayUntil("the role to be free", [&] { return !home.playerController->waiting; });
}

} // namespace
} // namespace Zorvan::Game::Earlier
