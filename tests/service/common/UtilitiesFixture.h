#pragma once

#include <gtest/gtest.h>

#include "TemporaryFolder.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "service/common/ConcreteDataFileAgent.h"
#include "service/common/ConcreteJson.h"
#include "service/common/ConcreteLog.h"
#include "service/common/ResourcesHelper.h"

namespace Zorvan {

/// The shared utilities over real storage, in folders of the test, with the game's own service settings.
class UtilitiesTest : public testing::Test {
protected:
    UtilitiesTest() {
        Folders::SetPersistent(folder / "data");
        Folders::SetAssets(folder / "assets");
        Files::Write(folder / "assets/service/settings.json",
                     Files::ReadText(std::string(ZORVAN_ASSETS) + "/service/settings.json"));
        Quorlimend::Log::LogHelper::GetInstance().Init(std::make_shared<OstraCommon::Wrapper::ConcreteLog>(), true);
        Quorlimend::Utils::JsonHelper::GetInstance().Inject(std::make_shared<OstraCommon::Wrapper::ConcreteJson>());
        const auto storage = std::make_shared<OstraCommon::Wrapper::ConcreteDataFileAgent>();
        Quorlimend::Data::DataHelper::GetInstance().Init(storage, storage, true);
    }
    ~UtilitiesTest() override {
        Folders::SetPersistent(persistent);
        Folders::SetAssets(assets);
        // Other tests begin with nothing installed.
        Quorlimend::Log::LogHelper::GetInstance().Init(nullptr, true);
        Quorlimend::Log::LogHelper::GetInstance().SetInit(false);
        Quorlimend::Utils::JsonHelper::GetInstance().Inject(nullptr);
        Quorlimend::Data::DataHelper::GetInstance().Init(nullptr, nullptr, true);
        Quorlimend::Data::DataHelper::GetInstance().SetInit(false);
        Quorlimend::Resources::ResourcesHelper::GetInstance().Inject(nullptr);
    }

    static std::string TakeServiceLog() {
        auto& log = Quorlimend::Log::LogHelper::GetInstance();
        std::string text;
        const auto lines = log.GetAllLog();
        for (const std::string& line : *lines) text += line + "\n";
        log.ClearLog();
        return text;
    }

    TemporaryFolder folder;

private:
    const std::string persistent = Folders::GetPersistent(), assets = Folders::GetAssets();
};

} // namespace Zorvan
