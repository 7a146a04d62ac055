/*
 * Keeps the registered accounts in a file by handing this object to a JSON file helper that reads
 * and writes its fields.
 */
#include "game/saves/AccountArchiveFile.h"

#include "engine/core/Describe.h"
#include "game/accounts/AccountProcessor.h"
#include "game/saves/GameArchiveSystem.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AccountArchiveFile, archiveVersionId, accountDataTable, lastUserAccount, policyAgreed);

AccountArchiveFile::AccountArchiveFile() : file(New<ArchiveJsonFileLeaf>()) {
    file->archive = this;
    file->readers = Files::Readers::OwnerOnly;
}

bool AccountArchiveFile::Load() {
    file->SetPath(GameArchiveLibrary::GetSaveDirectory() + "/Account.sav");
    // Fills in the version and the last account first, because LoadOrSaveFile writes these fields
    // if it creates the file.
    Write();
    const bool wasThere = file->LoadOrSaveFile();
    accountDataTable.PostLoad();
    return wasThere;
}

bool AccountArchiveFile::Save() {
    Write();
    return file->SaveFile();
}

void AccountArchiveFile::Write() {
    constexpr int currentVersionId = 1;
    archiveVersionId = currentVersionId;
    const Account* current = AccountProcessorLeaf::Get()->GetCurrent();
    // Without a current account, the id of the admin account is stored.
    lastUserAccount = (current ? *current : Account::admin).GetUidString();
}

} // namespace Zorvan::Game
