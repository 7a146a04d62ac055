/*
 * Gives the active scene its console and passes the text submitted there to the commands of a
 * subclass. Install makes one node that outlives the scenes, and its spawner checks on each frame
 * whether a console has to be created. Submitted text goes through Submit and RunTest to the
 * virtual Run, and a CommandError thrown there ends as a warning in the log.
 */
#include "console/DebugWindow.h"

#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/InputField.h"
#include "game/debug/GameDebug.h"
#include "game/screens/Screens.h"
#include "game/shell/CommonGameMode.h"
#include "tree/domain/EngineConfig.h"

namespace Zorvan::Game::Console {

ZORVAN_DESCRIBE(DebugWindow) {
    ZORVAN_REQUIRED(_infoLayout, _debugPanel, _versionTextBlock, _line);
    ZORVAN_OPTIONAL(test);
    ZORVAN_METHODS(TogglePanel);
}

/// Creates the console in each scene that has one. Is never destroyed. Both games use the same indexes for their
/// scenes.
class ConsoleSpawner final : public Component {
    ZORVAN_CLASS(ConsoleSpawner, Component)
public:
    void OnFrame() override {
        // No file is looked up while `console` is set, so a scene gets no second console.
        const char* file = console ? nullptr : FindFile(static_cast<EGameScene>(Scenes::GetActive().GetIndex()));
        if (!file) return;
        if (const Node* source = Assets::Load<Node>(file))
            console = &Instantiate(*source);
        else
            SetEnabled(false);
    }

private:
    Ptr<Node> console;

    static const char* FindFile(EGameScene scene) {
        switch (scene) {
        case EGameScene::Title: return "console/title.json";
        case EGameScene::Home: return "console/home.json";
        case EGameScene::Dungeon: return "console/battle.json";
        default: return nullptr;
        }
    }
};

void DebugWindow::Install() {
    Node& holder = Node::Make("Consoles");
    Scenes::Keep(holder);
    holder.Add<ConsoleSpawner>();
}

void DebugWindow::OnCreate() {
    _line->SetText(test);
    _line->onSubmit.AddListener(this, &DebugWindow::Submit);
    // This call is virtual, so an override of ShowDebugPanel already runs here, before the rest of
    // a subclass's own OnCreate.
    ShowDebugPanel(false);
}

void DebugWindow::OnStart() {
    _versionTextBlock->SetText("v" + Platform::Get().version);
    const EngineConfigAsset* config = EngineConfigAsset::Get();
    _infoLayout->SetActive(config && config->GetDebugSetting().showDebugInfo);
}

void DebugWindow::ShowDebugPanel(bool value) { _debugPanel->SetActive(value); }

void DebugWindow::Submit(const std::string& text) {
    // Copied first, because clearing the field could also change the text that `text` refers to.
    const std::string typed = text;
    _line->SetText({});
    // Keeps the focus in the text field, so that Enter does not press the main button of the scene.
    _line->Focus();
    RunTest(typed);
}

void DebugWindow::RunTest(const std::string& text) {
    const CommandLine line(text);
    try {
        Run(line);
    } catch (const CommandError& error) {
        Log::Warning("console: ", line.GetCommand(), ": ", error.what());
    }
}

bool DebugWindow::RunItemCommand(const CommandLine& line) {
    const bool adds = line.GetCommand() == "addItem";
    // Returns before the check for the live game, so that a command unknown here gives no error
    // about the wrong game.
    if (!adds && line.GetCommand() != "removeItem") return false;
    if (!GameConfigAsset::IsRootFramework()) throw CommandError("expected the live game to be running");
    if (adds)
        GameDebugLeaf::Get()->GenerateCultivateItem();
    else
        GameDebugLeaf::Get()->RuinOneCultivateItem();
    return true;
}

} // namespace Zorvan::Game::Console
