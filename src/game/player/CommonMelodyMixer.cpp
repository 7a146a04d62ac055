/*
 * Turns a volume level into a parameter of the audio mixer, and sets nothing while there is no
 * mixer asset.
 */
#include "game/player/CommonMelodyMixer.h"

#include "engine/audio/AudioMixer.h"
#include "game/player/CommonPlayerController.h"
#include "game/saves/UserSettingArchive.h"

namespace Zorvan::Game {

CommonMelodyMixerLeaf* CommonMelodyMixerLeaf::Get() {
    CommonPlayerControllerBranch* controller = CommonPlayerControllerBranch::Get();
    return controller ? controller->GetMelodyMixer() : nullptr;
}

float CommonMelodyMixerLeaf::GetVolumeLevel(int level) {
    // If maxVolumeSize were 10, level 5 would give 0.5 and level 12 would give 1. The cast makes
    // this a float division.
    return std::clamp(static_cast<float>(level) / AudioSettingDefine::maxVolumeSize, 0.0001f, 1.0f);
}

void CommonMelodyMixerLeaf::SetLevel(std::string_view parameter, int level) {
    if (sourceMixerAsset) sourceMixerAsset->SetFloat(parameter, CalculateVolume(GetVolumeLevel(level)));
}

} // namespace Zorvan::Game
