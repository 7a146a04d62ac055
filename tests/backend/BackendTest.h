#pragma once

#include <gmock/gmock.h>

#include "LocalBackend.h"
#include "LogCapture.h"
#include "backend/api/ApiCall.h"
#include "engine/core/Data.h"
#include "engine/core/DateTime.h"
#include "engine/core/Text.h"
#include "engine/storage/Files.h"

namespace Zorvan::Backend {

using testing::HasSubstr;
using testing::Not;

/// A running back end, at noon on 15 March 2030.
class BackendTest : public testing::Test {
protected:
    static inline const std::string Email = "ada@example.com", Phone = "13800000001", Password = "lantern42";

    LogCapture log;
    LocalBackend backend;

    void SetUp() override { DateTime::SetUtcNow(DateTime::FromParts({2030, 3, 15, 12})); }
    void TearDown() override { DateTime::UseRealClock(); }
    static void Wait(double seconds) { DateTime::SetUtcNow(DateTime::UtcNow().AddSeconds(seconds)); }

    /// Fills the places "{0}", "{1}" and so on of a JSON text that is written with single quotes.
    static std::string Json(std::string text, const std::vector<std::string>& values = {}) {
        for (std::size_t i = 0; i < values.size(); ++i) text = Replace(text, Concat("{", i, "}"), values[i]);
        return Replace(text, "'", "\"");
    }
    /// Returns the status of the answer, and its error number if it has one: "200", "400 10001".
    static std::string Outcome(const Answer& answer) {
        const Data body = answer.body.starts_with('{') ? Data::Parse(answer.body) : Data();
        return body.Find("error") ? Concat(answer.status, " ", body["error"].AsInteger()) : Concat(answer.status);
    }
    std::string Post(const std::string& path, const std::string& body, const std::string& token = "") {
        return Outcome(backend.Send("POST", path, body, token));
    }

    Answer LogIn(const std::string& account, const std::string& password) {
        const std::string type = account.find('@') == std::string::npos ? "Phone" : "Email";
        return backend.Send(
            "POST", "/UserAuth/Login",
            Json("{'loginType': '{0}', 'account': '{1}', 'password': '{2}'}", {type, account, password}));
    }
    std::string GetToken(const std::string& account) {
        return Data::Parse(LogIn(account, Password).body)["session"]["token"].AsText();
    }
    std::string UseToken(const std::string& token) { return Post("/UserProfile/GetUserProfile", "{}", token); }

    /// Returns everything that the back end has stored or logged, except the player's mailbox.
    std::string ReadAllTraces() const {
        std::string traces = log.GetText();
        for (const auto& file : std::filesystem::directory_iterator(backend.GetFolder()))
            if (file.path().filename() != "outbox.txt") traces += Files::ReadText(file.path());
        return traces;
    }
};

} // namespace Zorvan::Backend
