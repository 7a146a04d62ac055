/*
 * Holds texts by key in a map and rewrites the whole encrypted file when one is set or removed, so
 * callers need no separate flush. Load passes the file through Decrypt and then the JSON parser;
 * Save builds the JSON, passes it through Encrypt and creates the key if needed. Both directions
 * use a Cipher for a single message: construct it, call Run once, then MakeProof after encrypting
 * or Prove after decrypting. Load and Save take no lock, so once the store is shared, their caller
 * must hold it.
 */
#include "engine/storage/PrivateStore.h"

#include <array>
#include <memory>
#include <stdexcept>

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "engine/core/Assert.h"
#include "engine/core/Data.h"
#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

// The file contains all texts as a JSON record, encrypted with AES-256-GCM. The file begins with the nonce of 12 bytes,
// which is new each time, and the authentication tag of 16 bytes. The encrypted record follows. The key is created at
// the first use and stored in a separate file.

namespace Zorvan {

namespace {

constexpr std::size_t KeySize = 32, NonceSize = 12, ProofSize = 16;

class Cipher {
public:
    Cipher(bool encrypts, const std::string& key, const std::string& nonce)
        : context(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free) {
        // The library does not check these lengths.
        ZORVAN_ASSERT(key.size() == KeySize && nonce.size() == NonceSize);
        Check(EVP_CipherInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce), encrypts));
    }
    std::string Run(const std::string& text) {
        // GCM works like a stream cipher without padding, so the output is exactly as long as the
        // input.
        std::string out(text.size(), 0);
        int size = 0;
        Check(EVP_CipherUpdate(context.get(), Bytes(out), &size, Bytes(text), static_cast<int>(text.size())));
        return out;
    }
    std::string MakeProof() {
        std::string proof(ProofSize, 0);
        // The tag exists only after the final step, so it cannot be fetched earlier.
        Finish();
        Check(EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, ProofSize, proof.data()));
        return proof;
    }
    void Prove(std::string proof) {
        // Here the order is the reverse of MakeProof: the expected tag must be set first, because
        // the final step compares it and fails if it differs.
        Check(EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, ProofSize, proof.data()));
        Finish();
    }

private:
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context;

    static const unsigned char* Bytes(const std::string& text) {
        return reinterpret_cast<const unsigned char*>(text.data());
    }
    static unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
    static void Check(int result) {
        if (result != 1) throw std::runtime_error("the private data was changed, or its key was");
    }
    void Finish() {
        // GCM has no bytes left to put out at the end, but the call still wants a buffer.
        std::array<unsigned char, 16> rest;
        int size = 0;
        Check(EVP_CipherFinal_ex(context.get(), rest.data(), &size));
    }
};

std::string MakeRandom(std::size_t size) {
    std::string bytes(size, 0);
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(size)) != 1)
        throw std::runtime_error("the system gives no random bytes");
    return bytes;
}

std::string ReadWhole(const std::string& path) {
    const auto bytes = Files::ReadBytes(path);
    return {bytes.begin(), bytes.end()};
}

std::string Encrypt(const std::string& text, const std::string& key) {
    // Two texts encrypted with the same key and nonce would reveal information about each other,
    // so each call draws a new nonce.
    const std::string nonce = MakeRandom(NonceSize);
    Cipher cipher(true, key, nonce);
    // This needs its own statement: the tag must be made after Run, and C++ does not fix the order
    // in which the operands of + are evaluated.
    const std::string hidden = cipher.Run(text);
    return nonce + cipher.MakeProof() + hidden;
}

std::string Decrypt(const std::string& data, const std::string& key) {
    // The nonce and tag take 12 + 16 = 28 bytes. A file of 30 bytes therefore holds 2 encrypted
    // bytes, and one of 27 is rejected before substr cuts it up.
    if (key.size() != KeySize || data.size() < NonceSize + ProofSize)
        throw std::runtime_error("the private data is incomplete");
    Cipher cipher(false, key, data.substr(0, NonceSize));
    const std::string text = cipher.Run(data.substr(NonceSize + ProofSize));
    // The decrypted text is unverified until this returns. If the tag does not match, the
    // exception keeps the text from reaching the caller.
    cipher.Prove(data.substr(NonceSize, ProofSize));
    return text;
}

} // namespace

PrivateStore& PrivateStore::Get() {
    static std::mutex changing;
    static PrivateStore* store = nullptr; // never deleted, because background threads may use it at exit
    const std::string folder = Folders::GetInternal();
    std::lock_guard guard(changing);
    if (!store) {
        store = new PrivateStore(folder);
    } else if (store->folder != folder) {
        std::lock_guard inner(store->lock);
        store->folder = folder;
        store->Load();
    }
    return *store;
}

PrivateStore::PrivateStore(std::string folder) : folder(std::move(folder)) { Load(); }

std::string PrivateStore::GetText(const std::string& key) const {
    std::lock_guard guard(lock);
    const auto found = texts.find(key);
    // A missing key and a stored empty text give the same result.
    return found == texts.end() ? "" : found->second;
}

void PrivateStore::SetText(const std::string& key, const std::string& value) {
    std::lock_guard guard(lock);
    texts[key] = value;
    Save();
}

void PrivateStore::Delete(const std::string& key) {
    std::lock_guard guard(lock);
    if (texts.erase(key) > 0) Save();
}

void PrivateStore::Load() {
    texts.clear();
    try {
        const std::string text = Decrypt(ReadWhole(GetFile()), ReadWhole(GetKeyFile()));
        const Data data = Data::Parse(text, Data::Quoting::Forbidden);
        for (const auto& [key, value] : data.GetMembers()) texts[key] = value.AsText();
    } catch (const FileError& error) {
        if (!error.IsMissing()) Log::Exception(error);
    } catch (const std::exception& error) {
        Log::Error(GetFile(), ": ", error.what(), "; it starts anew");
    }
}

void PrivateStore::Save() const {
    std::string key;
    try {
        key = ReadWhole(GetKeyFile());
    } catch (const FileError& error) {
        // Without a key file, `key` stays empty and the size test below creates one. Other errors
        // must leave this function, or a key that is merely unreadable for now would be replaced.
        if (!error.IsMissing()) throw;
    }
    // The key is written before the data, so that no file is ever encrypted with a key that could
    // not be stored.
    if (key.size() != KeySize) Files::Write(GetKeyFile(), key = MakeRandom(KeySize), Files::Readers::OwnerOnly);
    Data data = Data::Record();
    for (const auto& [name, text] : texts) data.GetMembers().emplace_back(name, Data(text));
    Files::Write(GetFile(), Encrypt(data.ToJson(), key), Files::Readers::OwnerOnly);
}

} // namespace Zorvan
