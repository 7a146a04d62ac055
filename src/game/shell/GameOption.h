#pragma once

#include "game/saves/UserSettingArchive.h"
#include "tree/domain/Option.h"

namespace Zorvan::Game {

/// Passes the graphics settings to the engine, but only if they have changed.
class GraphicOptionLeaf : public OptionLeaf {
    ZORVAN_CLASS(GraphicOptionLeaf, OptionLeaf)
public:
    static GraphicOptionLeaf* Get();

    void SetResolutionLevel(int level);
    /// Sets the frame rate. Level 0 means 30 frames per second, and level 1 means 60. With any other level, the display
    /// determines the frame rate.
    void SetFrameRateLevel(int level);
    /// Returns the resolution at which the scene is rendered, as a fraction of the screen's width and height.
    static float GetResizeScale(int level);

private:
    int currentResolutionLevel = 2;
    int currentFrameRateLevel = -1;
};

/// The player's settings. They are saved for the device and not for an account.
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
