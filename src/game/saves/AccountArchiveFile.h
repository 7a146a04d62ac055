#pragma once

#include <string>

#include "game/accounts/Account.h"
#include "tree/store/ArchiveFile.h"

namespace Zorvan::Game {

class ArchiveJsonFileLeaf;

/// "Account.sav": the accounts that were registered on this device. Only its owner may read it.
class AccountArchiveFile : public ArchiveStream {
    ZORVAN_CLASS(AccountArchiveFile, ArchiveStream)
public:
    int archiveVersionId = 0;
    AccountDataTable accountDataTable;
    std::string lastUserAccount;
    bool policyAgreed = false;

    AccountArchiveFile();
    /// False when there was no file; it is then written.
    bool Load();
    /// False when it was not written: a file that could not be read is left alone.
    bool Save();

private:
    ArchiveJsonFileLeaf* file;

    void Write();
};

} // namespace Zorvan::Game
