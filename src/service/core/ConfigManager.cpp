/*
 * Reads a plain JSON asset into a GameConfig, and turns a std::exception on the way into log lines
 * and a null result. Nothing is cached, so each call reads and parses again.
 */
#include "service/core/ConfigManager.h"

#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/storage/JsonShape.h"
#include "service/common/JsonUtil.h"

namespace Quorlimend::Services::Core {

std::shared_ptr<DuveRed::Config::GameConfig> ConfigManager::From(const std::string& src) {
    using DuveRed::Config::GameConfig;
    try {
        auto config = DuveRed::Util::JsonUtil::ParseJson<std::shared_ptr<GameConfig>>(Zorvan::Assets::ReadText(src));
        // Parsing can succeed and still give a null pointer. Throwing here sends that case to the
        // handler below, before config is dereferenced for the log.
        if (!config) throw Zorvan::JsonShapeError(src, "expected a record, found nothing");
        // Logs only the ids, since the rest of the configuration may hold secrets of native modules.
        Zorvan::Log::Info("[game-config][dynamic-object] src: ", src, ", game: ", config->Id,
                          ", distro: ", config->Distro.Id);
        return config;
    } catch (const std::exception& error) {
        Zorvan::Log::Error("game config parse failed");
        Zorvan::Log::Exception(error);
        return nullptr;
    }
}

} // namespace Quorlimend::Services::Core
