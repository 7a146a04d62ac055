#include "journey/OnlineStory.h"

#include "engine/host/Driver.h"
#include "engine/storage/Folders.h"
#include "engine/ui/Keyboard.h"
#include "game/accounts/QuorliCentral.h"
#include "journey/Growth.h"
#include "journey/Hands.h"
#include "journey/Journey.h"
#include "journey/Logbook.h"
#include "online/OnlineService.h"
#include "service/common/ServiceReset.h"

namespace Zorvan::Game {

namespace {

/// All of these exist only on the journey's own server. It takes the number for an adult's.
constexpr const char *Email = "wanderer@example.org", *Password = "ember4ever";
constexpr const char *FullName = "李明", *IdNumber = "910000198503150010";

} // namespace

OnlineStory::OnlineStory(Journey& journey) : journey(journey), backend(Folders::GetPersistent() + "/server") {}

void OnlineStory::Play() {
    StartGame();
    Logbook::Note("title");
    OpenLogin();
    Register();
    Logbook::Note("registered");
    LogIn();
    Logbook::Note("logged in");
    ProveAge();
    journey.WaitUntil("the first battle", &Journey::IsInDungeon);
    Logbook::Note("first battle, with a verified age");
    Logbook::Note("first battle " + journey.PlayRun(SimplePlayer::Good).Tell());
    journey.GoHome();
    const std::string progress = Growth::Tell();
    Logbook::Note("home: " + progress);

    StartGame();
    OpenLogin();
    LogIn();
    journey.WaitUntil("home", &Journey::IsAtHome);
    if (Growth::Tell() != progress) throw Stuck("after a restart the player has " + Growth::Tell());
    Logbook::Note("restarted, and all is still there");
}

void OnlineStory::StartGame() {
    Driver::Close();
    ServiceReset::Run();
    QuorliCentral::Install(std::make_shared<Online::OnlineService>());
    journey.keepsRealTime = true;
    journey.Start();
    journey.WaitUntil("the end of the boot", [] { return !QuorliCentral::Get()->IsBooting(); });
}

void OnlineStory::OpenLogin() {
    journey.WaitUntil("the login form", [] {
        // The first try may bring up the terms, which want to be agreed to.
        if (!Hands::Press("Terms/Board/Agree") && !Hands::Press("Reminder/Board/Yes")) Hands::Press("Menu/Log In");
        return Hands::FindPressable("LoginBtn") != nullptr;
    });
}

void OnlineStory::Register() {
    journey.Press("RegisteViewBtn");
    journey.Press("RegisteEmailInputField");
    FillIn({Email, Password, Password});
    Driver::Tap("RegisteView/PrivacyTog/Box");
    journey.Press("RegisteBtn");
    journey.Press("AgreeBtn");
    journey.WaitUntil("the login form", [] { return Hands::FindPressable("LoginBtn") != nullptr; });
    backend.OpenLastLink();
}

void OnlineStory::LogIn() {
    // The form remembers the address.
    journey.Press("LoginPasswordInputField");
    FillIn({Password});
    Driver::Tap("LoginView/PrivacyTog/Box");
    journey.Press("LoginBtn");
    journey.Press("RealNameGuideView/btn_confirm");
}

void OnlineStory::ProveAge() {
    journey.Press("VerifyRealNameView/name/InputField");
    FillIn({FullName, IdNumber});
    journey.Press("VerifyRealNameView/btn_confirm");
}

void OnlineStory::FillIn(std::initializer_list<const char*> entries) {
    for (const char* const& entry : entries) {
        if (&entry != entries.begin()) Driver::PressKey(Key::Tab);
        Driver::Type(entry);
    }
}

} // namespace Zorvan::Game
