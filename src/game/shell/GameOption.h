#pragma once

#include "game/saves/UserSettingArchive.h"
#include "tree/domain/Option.h"

namespace Zorvan::Game {

/// Hands the graphics settings to the engine. Each is handed over only when it has changed.
class GraphicOptionLeaf : public OptionLeaf {
    ZORVAN_CLASS(GraphicOptionLeaf, OptionLeaf)
public:
    static GraphicOptionLeaf* Get();

    void SetResolutionLevel(int level);
    /// Level 0 stands for 30 frames a second and level 1 for 60. Every other level leaves the rate to the display.
    void SetFrameRateLevel(int level);
    /// Returns the share of the screen's width and height at which the scene is rendered.
    static float GetResizeScale(int level);

private:
    int currentResolutionLevel = 2;
    int currentFrameRateLevel = -1;
};

/// Holds the player's settings. They belong to the device and not to an account.
class GameOptionLeaf : public OptionLeaf {
    ZORVAN_CLASS(GameOptionLeaf, OptionLeaf)
public:
    static GameOptionLeaf* Get();

    void Construct() override;
    /// Applies the settings at the start of a scene.
    void Init(FProbe* probe = nullptr) override;

    GraphicOptionLeaf* GetGraphicOption() const { return graphicOptionLeaf; }
    UserSettingArchiveContent* GetUserSettingArchive() const { return userSettingArchiveContent; }

private:
    GraphicOptionLeaf* graphicOptionLeaf = New<GraphicOptionLeaf>();
    UserSettingArchiveContent* userSettingArchiveContent = New<UserSettingArchiveContent>();
};

} // namespace Zorvan::Game
