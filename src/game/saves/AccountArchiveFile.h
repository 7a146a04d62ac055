#pragma once

#include <string>

#include "game/accounts/Account.h"
#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {

class ArchiveJsonFileLeaf;

/// The file "Account.sav", which holds the accounts that were registered on this device. Only the owner of the file may
/// read it.
class AccountArchiveFile : public ArchiveStream {
    ZORVAN_CLASS(AccountArchiveFile, ArchiveStream)
public:
    int archiveVersionId = 0;
    AccountDataTable accountDataTable;
    std::string lastUserAccount;
    bool policyAgreed = false;

    AccountArchiveFile();
    /// Reads the file, or writes a new one if there is none. Returns true if there was a file, even an unreadable one.
    bool Load();
    /// Writes the file. Returns false if this fails. If the existing file could not be read, keeps it and returns
    /// false.
    bool Save();

private:
    ArchiveJsonFileLeaf* file;

    void Write();
};

} // namespace Zorvan::Game
