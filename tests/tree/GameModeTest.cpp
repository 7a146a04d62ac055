/*
 * Loads whole scenes from content and checks in which order the game, its mode, the rules and the
 * controller come to life. The noting classes write each step down, and TakeSteps returns and
 * empties that record, so each check sees just what happened since the last one. The fixture loads
 * the home scene before each test; the tests then change scenes, share a mode or drive a possessed
 * pawn through Input.
 */
#include "ContentFolder.h"
#include "NotingParts.h"
#include "SceneTest.h"
#include "TestHero.h"
#include "engine/core/Describe.h"
#include "engine/input/Input.h"
#include "engine/render/Material.h"
#include "framework/widgets/Joystick.h"
#include "tree/domain/DirectorScriptLibrary.h"
#include "tree/domain/EngineConfig.h"
#include "tree/domain/GameInstanceRoot.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/domain/PlayerController.h"
#include "tree/pawn/RolePawn.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

namespace {

// Adds nothing but a name to the noted steps, as the three classes below do. Registering them lets
// content name them as a type.
class TestGame : public NotingUse<GameInstanceRootBranch> {
    ZORVAN_CLASS(TestGame, NotingUse<GameInstanceRootBranch>)
};
ZORVAN_REGISTER(TestGame);
class TestMode : public NotingUse<GameModeRootBranch> {
    ZORVAN_CLASS(TestMode, NotingUse<GameModeRootBranch>)
};
ZORVAN_REGISTER(TestMode);
class TestRules : public NotingUse<SkillBranch> {
    ZORVAN_CLASS(TestRules, NotingUse<SkillBranch>)
};
ZORVAN_REGISTER(TestRules);
class TestController : public NotingUse<PlayerControllerRootBranch> {
    ZORVAN_CLASS(TestController, NotingUse<PlayerControllerRootBranch>)
};
ZORVAN_REGISTER(TestController);

class GameModeTest : public SceneTest {
protected:
    ContentFolder content;

    GameModeTest() {
        content.Write("config.json", R"({"type": "EngineConfigAsset", "debug": {"showDebugInfo": false}})");
        content.Write("game.json", R"({"components": [{"type": "TestGame", "engineConfig": "config.json"}]})");
        content.Write("controller.json",
                      R"({"components": [{"type": "PlayerControllerChunk"}, {"type": "TestController"}]})");
        // The module stands last and still comes first.
        content.Write("scenes/home.json", R"({"children": [
            {"name": "Mode", "components": [
                {"type": "GameModeChunk"}, {"type": "TestRules"},
                {"type": "TestMode", "playerControllerClass": "controller.json", "actorPool": "#Pool"}],
             "children": [{"name": "Pool", "components": [{"type": "ActorPool"}]}]},
            {"name": "Engine", "components": [{"type": "EngineModule", "gameInstance": "game.json", "gameMode": "#Mode"}]}
        ]})");
        // This scene has neither a pool nor a controller, but names the same game, which has to be
        // kept.
        content.Write("scenes/away.json", R"({"children": [
            {"name": "Away", "components": [{"type": "GameModeChunk", "gameMode": "#Rules"}],
             "children": [{"name": "Rules", "components": [{"type": "TestMode"}]}]},
            {"name": "Engine", "components": [{"type": "EngineModule", "gameInstance": "game.json", "gameMode": "#Rules"}]}
        ]})");
        // Drops what was noted earlier, so that the first check sees only the steps of the home
        // scene.
        TakeSteps();
        Scenes::LoadNow("home");
    }
    // The state of the input is global; a button or stick still held would reach the next test.
    ~GameModeTest() override { Input::ReleaseAll(); }
};

} // namespace

TEST_F(GameModeTest, TheGameStartsOnceAndEachSceneBringsItsMode) {
    LogCapture log;
    // The controller is made while the mode is constructed, which is why its two steps stand
    // between those of the mode and the rules.
    EXPECT_EQ(TakeSteps(), "TestGame.edit TestGame.construct "
                           "TestRules.edit TestMode.edit "
                           "TestMode.construct TestController.edit TestController.construct TestRules.construct ");
    Step();
    // Init waits for the first frame; loading alone brings edit and construct.
    EXPECT_EQ(TakeSteps(), "TestGame.init TestRules.init TestMode.init TestController.init ");
    GameInstanceRootBranch* game = GameInstanceRootBranch::Get();
    EXPECT_EQ(ActorPool::Get(), Scenes::Find<ActorPool>());
    EXPECT_FALSE(EngineConfigAsset::Get()->GetDebugSetting().showDebugInfo);
    EXPECT_EQ(DirectorScriptLibrary::GetPlayerController(), Scenes::Find<TestController>());

    Scenes::LoadNow("away");
    // No step of TestGame appears, since the running game is kept. It does get another init with
    // the first frame of the new scene, as the check further down shows.
    EXPECT_EQ(TakeSteps(), "TestMode.edit TestMode.construct ");
    EXPECT_EQ(GameInstanceRootBranch::Get(), game);
    EXPECT_EQ(DirectorScriptLibrary::GetGameMode(), Scenes::Find<TestMode>());
    // The home scene's pool must not stay behind as the current one.
    EXPECT_EQ(ActorPool::Get(), nullptr);
    EXPECT_EQ(DirectorScriptLibrary::GetPlayerController(), nullptr);
    Step();
    EXPECT_EQ(TakeSteps(), "TestGame.init TestMode.init ");

    // Scaled time stands still from here on, so only unscaled time can make the value grow.
    Time::SetScale(0);
    const float before = Material::GetGlobalFloat("_UnscaledTime");
    Step(2);
    EXPECT_GT(Material::GetGlobalFloat("_UnscaledTime"), before);
    Scenes::Clear();
    EXPECT_EQ(TakeSteps(), "TestGame.clear ");
    // With the scenes gone, asking for the pawn gives null and does not fail.
    EXPECT_EQ(DirectorScriptLibrary::GetPlayerPawn(), nullptr);
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(GameModeTest, TwoModesWithOneBranchShareItsController) {
    content.Write("scenes/twins.json", R"({"children": [
        {"name": "Mode", "components": [{"type": "GameModeChunk"},
            {"type": "TestMode", "playerControllerClass": "controller.json"}]},
        {"name": "Twin", "components": [{"type": "GameModeChunk", "gameMode": "#Mode"}]}
    ]})");
    // Listens before the scene is loaded, because the error is written during loading.
    LogCapture log;
    Scenes::LoadNow("twins");
    // Both chunks use the branch on Mode, yet its controller is made only once. The second claim
    // is reported and does not stop the loading.
    EXPECT_EQ(Scenes::FindAll<TestController>().size(), 1u);
    EXPECT_EQ(log.GetErrors(), "/Mode: this branch belongs to another game mode, too\n");
}

TEST_F(GameModeTest, ThePossessedPawnHearsButtonsAndSticks) {
    TestInput& input = PossessHero();
    // Returns what the pawn heard in these frames and empties the record, so each check stands for
    // itself.
    auto frames = [&](int count) {
        Step(count, 0.05f);
        return std::exchange(input.heard, {});
    };
    EXPECT_EQ(frames(1), "");
    Input::Press("Fire1");
    EXPECT_EQ(frames(3), "u1u1"); // from the frame after the press on
    Input::Release("Fire1");
    // One more u1 comes in the frame after the release, just as the press took a frame to be
    // heard.
    EXPECT_EQ(frames(1), "u1");
    EXPECT_EQ(frames(3), "");
    // The c1 comes once, and not before the fifth frame after the release: four frames of 0.05
    // seconds pass without it.
    EXPECT_EQ(frames(10), "c1");

    PlayerInputListenerLeaf* listener = PlayerControllerRootBranch::Get()->GetInputListener();
    Node& onScreen = Node::Make("Joystick");
    onScreen.SetActive(false); // only its events matter here
    auto& joystick = onScreen.Add<Runtime::Joystick>();
    listener->BindJoystick(joystick);
    Input::Tilt("Horizontal", -1);
    // While the joystick is dragged its value wins over the tilted axis; once the drag ends, the
    // tilt of -1 comes through again.
    joystick.onDrag.Invoke({0.6f, 0.8f, 0});
    frames(1);
    EXPECT_EQ(input.axis, Vec2(0.6f, 0.8f));
    joystick.onDragEnd.Invoke();
    frames(1);
    EXPECT_EQ(input.axis, Vec2(-1, 0));

    RolePawn* pawn = DirectorScriptLibrary::GetPlayerPawn();
    pawn->Ruin();
    // A ruined pawn is handed over on purpose: possessing it must bring it neither buttons nor
    // axis calls.
    GameModeRootBranch::Get()->PossesPlayerPawn(pawn);
    Input::Press("Fire0");
    const int calls = input.axisCalls;
    EXPECT_EQ(frames(3), "");
    EXPECT_EQ(input.axisCalls, calls);
}

} // namespace Zorvan::Game
