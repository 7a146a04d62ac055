#pragma once

#include <string>
#include <string_view>

#include "engine/core/Data.h"

namespace Zorvan::Backend {

/// What the server's owner has written into "content.json". Every call reads the file anew, and throws a DataError
/// that names the place if it is no JSON or a member has the wrong shape.
class Content {
public:
    /// Something that the owner can close.
    struct Switch {
        bool isOpen = true;
        std::string denyMessage;
    };

    explicit Content(std::string file) : file(std::move(file)) {}

    Switch GetLogin(std::string_view language) const { return GetSwitch("allowLogin", "loginDenyMessage", language); }
    Switch GetRegistration(std::string_view language) const {
        return GetSwitch("allowNewPlayer", "newPlayerDenyMessage", language);
    }
    /// Returns the announcements as the game reads them.
    Data GetAnnouncements(std::string_view language) const;

    /// Returns a member of any shape, or the substitute if the file lacks it.
    Data Get(std::string_view name, const Data& substitute) const;
    /// Returns a member that is a record; an empty one if the file lacks it.
    Data GetRecord(std::string_view name) const { return GetLike(name, Data::Record()); }

    /// Returns a text in a language. The owner writes either one text for all, or a record of texts by their languages,
    /// whose first one serves the languages that it lacks.
    static std::string Translate(const Data& text, std::string_view language);

private:
    std::string file;

    Data GetLike(std::string_view name, const Data& empty) const;
    Switch GetSwitch(std::string_view flagName, std::string_view messageName, std::string_view language) const;
    [[noreturn]] void Fail(std::string_view name, const Data& found, std::string_view expected) const;
};

} // namespace Zorvan::Backend
