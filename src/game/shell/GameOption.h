#pragma once

#include "game/saves/UserSettingArchive.h"
#include "tree/domain/Directors.h"

namespace Zorvan::Game {

/// Hands the graphics settings to the engine, each only when it has changed.
class GraphicOptionLeaf : public OptionLeaf {
    ZORVAN_CLASS(GraphicOptionLeaf, OptionLeaf)
public:
    static GraphicOptionLeaf* Get();

    void SetResolutionLevel(int level);
    /// 0 is 30 frames a second, 1 is 60; every other level leaves it to the display.
    void SetFrameRateLevel(int level);
    /// The share of the screen's width and height at which the scene is drawn.
    static float GetResizeScale(int level);

private:
    int currentResolutionLevel = 2;
    int currentFrameRateLevel = -1;
};

/// The player's settings, which belong to the device and not to an account.
class GameOptionLeaf : public OptionLeaf {
    ZORVAN_CLASS(GameOptionLeaf, OptionLeaf)
public:
    static GameOptionLeaf* Get();

    void Construct() override;
    /// Applies the settings.
    void Init(FProbe* probe = nullptr) override;

    GraphicOptionLeaf* GetGraphicOption() const { return graphicOptionLeaf; }
    UserSettingArchiveContent* GetUserSettingArchive() const { return userSettingArchiveContent; }

private:
    GraphicOptionLeaf* graphicOptionLeaf = New<GraphicOptionLeaf>();
    UserSettingArchiveContent* userSettingArchiveContent = New<UserSettingArchiveContent>();
};

} // namespace Zorvan::Game
