/*
 * Runs the folder sync against a small web server inside the test and checks three things: the
 * list of changed files it returns, what lies on the disk, and which requests the server saw.
 * SetUp publishes two files and a manifest, and most tests sync once to get a good local state
 * before they change one side and sync again. The server can also serve a file badly, by its
 * Manner; a stalled answer hangs until Release. The last test covers the joining of paths alone.
 */
#include "service/common/FileSync.h"

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "TemporaryFolder.h"
#include "engine/storage/Json.h"
#include "service/common/ContentServer.h"

namespace fs = std::filesystem;
using namespace Zorvan;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

class FolderSync : public testing::Test {
protected:
    using Manner = ContentServer::Manner;

    void SetUp() override {
        server.Publish("/rules/a.json", "first file");
        server.Publish("/rules/deep/b.json", "second file");
        server.PublishManifest("/rules", {"a.json", "deep/b.json"});
    }

    /// The local root is not written in its shortest form: callers put it together from parts.
    Task<std::vector<std::string>> StartSync(CancellationToken cancellation = {}) {
        // The address ends in a slash, so joining it with the folder name must not double it.
        return OstraCommon::Utils::FileSync::RefreshUseSvrFolder(server.GetAddress() + "/", "rules", root / "rules/..",
                                                                 cancellation);
    }
    std::vector<std::string> Sync() { return StartSync().GetResult(); }
    // The sync returns paths built on the root just as it was given, "rules/.." included. The
    // tests compare them as text, so this one is not shortened either.
    std::string Local(const std::string& path) const { return root / "rules/../rules" / path; }
    std::string Read(const std::string& path) const {
        std::ifstream file(Local(path));
        return {std::istreambuf_iterator<char>(file), {}};
    }
    void Write(const std::string& path, const std::string& text) const { std::ofstream(Local(path)) << text; }
    std::vector<std::string> ListFiles() const {
        std::vector<std::string> files;
        // Walks the whole root and not just "rules", so a file that landed beside the folder would
        // show up too, with a name starting in "..".
        for (const auto& entry : fs::recursive_directory_iterator(root))
            if (entry.is_regular_file()) files.push_back(fs::relative(entry.path(), root / "rules"));
        return files;
    }

    ContentServer server;
    const TemporaryFolder folder;
    // Does not exist until the first sync makes it, which lets FailsWithoutAPlaceForItsFiles put a
    // plain file there.
    const fs::path root = folder / "synced";
};

TEST_F(FolderSync, FetchesEverythingOnceAndThenAsksForTheListOnly) {
    EXPECT_THAT(Sync(), UnorderedElementsAre(Local("a.json"), Local("deep/b.json")));
    EXPECT_EQ(Read("a.json"), "first file");
    EXPECT_EQ(Read("deep/b.json"), "second file");
    const auto requests = server.TakeRequests();
    // One request for the manifest and one for each of the two files.
    EXPECT_EQ(requests.size(), 3u);
    EXPECT_THAT(requests.front().headers, HasSubstr("If-None-Match:"));

    std::map<std::string, fs::file_time_type> times;
    for (const std::string& file : ListFiles()) {
        // Moved back by an hour, so that a file written again would show by its time even if its
        // content is the same.
        fs::last_write_time(Local(file), fs::last_write_time(Local(file)) - 1h);
        // Read back from the disk, since the file system may round the time it was given.
        times[file] = fs::last_write_time(Local(file));
    }
    EXPECT_THAT(Sync(), IsEmpty());
    EXPECT_EQ(server.TakeRequests().size(), 1u);
    for (const auto& [file, time] : times) EXPECT_EQ(fs::last_write_time(Local(file)), time) << file;
}

TEST_F(FolderSync, MendsWhatWasChangedHere) {
    Sync();
    Write("a.json", "edited");
    Write("stray.json", "nobody lists it");
    Write("deep/b.json_2", "left by a run that was cut off");
    // The result names what was fetched; the two files that were merely removed are not in it.
    EXPECT_THAT(Sync(), ElementsAre(Local("a.json")));
    EXPECT_EQ(Read("a.json"), "first file");
    EXPECT_THAT(ListFiles(), UnorderedElementsAre("manifest.json", "a.json", "deep/b.json"));
}

TEST_F(FolderSync, TakesAnyNamesAndPutsAFileWhereAFolderWas) {
    // This listed name is also the one a half-fetched "a.json" would have. When "a.json" arrives
    // in the second sync, the sibling must neither be overwritten nor cleared away as a leftover.
    server.Publish("/rules/a.json_2", "a sibling");
    server.PublishManifest("/rules", {"a.json_2", "deep/b.json"});
    Sync();
    // The first sync has made "deep" a folder with a file in it, which must go before the file of
    // that name can take its place.
    server.Publish("/rules/deep", "a file now");
    server.PublishManifest("/rules", {"a.json_2", "a.json", "deep"});
    EXPECT_THAT(Sync(), UnorderedElementsAre(Local("a.json"), Local("deep")));
    EXPECT_EQ(Read("a.json_2"), "a sibling");
    EXPECT_EQ(Read("deep"), "a file now");
}

TEST_F(FolderSync, KeepsTheOldFileWhenTheServerServesItBadly) {
    Sync();
    for (const Manner manner : {Manner::Lies, Manner::Vanishes}) {
        server.Publish("/rules/a.json", "a new first file", manner);
        // The number in the text makes this file new in both rounds, so each round shows that one
        // bad file does not keep the other from being fetched.
        server.Publish("/rules/deep/b.json", "a new second file " + std::to_string(static_cast<int>(manner)));
        server.PublishManifest("/rules", {"a.json", "deep/b.json"});
        EXPECT_THAT(Sync(), ElementsAre(Local("deep/b.json")));
        EXPECT_EQ(Read("a.json"), "first file");
        EXPECT_THAT(ListFiles(), UnorderedElementsAre("manifest.json", "a.json", "deep/b.json"));
    }
}

TEST_F(FolderSync, CanBeGivenUpWhileTheServerStalls) {
    Sync();
    server.Publish("/rules/a.json", "a new first file", Manner::Stalls);
    server.PublishManifest("/rules", {"a.json", "deep/b.json"});
    const auto sync = StartSync();
    EXPECT_FALSE(sync.WaitFor(300ms));
    EXPECT_EQ(Read("a.json"), "first file");
    // The answer ends without a usable file. That counts as nothing fetched, not as an error, and
    // the old file stays.
    server.Release();
    EXPECT_THAT(sync.GetResult(), IsEmpty());
    EXPECT_EQ(Read("a.json"), "first file");
}

TEST_F(FolderSync, EndsWhenItIsCancelled) {
    Sync();
    server.Publish("/rules/a.json", "a new first file", Manner::Stalls);
    server.PublishManifest("/rules", {"a.json", "deep/b.json"});
    const CancellationSource source;
    const auto sync = StartSync(source.GetToken());
    EXPECT_FALSE(sync.WaitFor(100ms));
    // The server still stalls at this point, since Release comes last, so nothing but the
    // cancellation can end the wait.
    source.Cancel();
    ASSERT_TRUE(sync.WaitFor(5s));
    EXPECT_TRUE(sync.IsCancelled());
    EXPECT_EQ(Read("a.json"), "first file");
    server.Release();
}

TEST_F(FolderSync, ChangesNothingWithoutAList) {
    Sync();
    Write("stray.json", "still here");
    const auto before = ListFiles();
    server.Publish("/rules/manifest.json", R"({"files":[] })", Manner::Vanishes);
    // A manifest that cannot be fetched gives an empty result without an exception, and the stray
    // file stays, because without a list nobody can say what is superfluous.
    EXPECT_THAT(Sync(), IsEmpty());
    EXPECT_THAT(OstraCommon::Utils::FileSync::RefreshUseSvrFolder("http://127.0.0.1:1", "rules", root).GetResult(),
                IsEmpty());
    EXPECT_THAT(ListFiles(), testing::UnorderedElementsAreArray(before));

    // These answers do arrive but hold no usable list, the last one because its entry has no md5.
    // Taking them for an empty list would clear the folder, so they throw before anything is
    // touched.
    for (const char* noList :
         {"<html>", R"({"error":1})", "null", R"({"files":null})", R"({"files":[{"path":"a.json"}]})"}) {
        server.Publish("/rules/manifest.json", noList);
        EXPECT_THROW(Sync(), JsonError) << noList;
        EXPECT_THAT(ListFiles(), testing::UnorderedElementsAreArray(before));
    }
}

TEST_F(FolderSync, FailsWithoutAPlaceForItsFiles) {
    std::ofstream(root) << "a file where the folder should be";
    EXPECT_THROW(Sync(), fs::filesystem_error) << "an empty list would say that all is current";
}

TEST_F(FolderSync, StaysInItsFolder) {
    // Published so that a fetch would succeed if the sync did ask for it.
    server.Publish("/outside.json", "x");
    // Three paths that lead out of the folder or nowhere, and a good one whose md5 cannot match,
    // as "0" is no full checksum.
    server.Publish("/rules/manifest.json", R"({"files":[{"path":"..\\outside.json","md5":"0"},
        {"path":"/tmp/outside.json","md5":"0"}, {"path":"","md5":"0"}, {"path":"a.json","md5":"0"}]})");
    EXPECT_THAT(Sync(), IsEmpty());
    EXPECT_FALSE(fs::exists(root / "outside.json"));
    EXPECT_THAT(ListFiles(), ElementsAre("manifest.json"));
    // The manifest and "a.json": the other three are turned down before anything is requested,
    // while "a.json" is fetched and then dropped for its checksum.
    EXPECT_EQ(server.TakeRequests().size(), 2u);
}

TEST(FileSync, JoinsPartsWithOneSlash) {
    // Slashes where two parts meet shrink to one, but the one at the very end stays.
    EXPECT_EQ(OstraCommon::Utils::FileSync::Combine("http://a//", "//b/"), "http://a/b/");
    EXPECT_EQ(OstraCommon::Utils::FileSync::Combine("a", "b", "c{0}"), "a/b/c{0}");
    EXPECT_EQ(OstraCommon::Utils::FileSync::Combine("", "b"), "/b");
    // A part made of slashes alone adds nothing but the joining slash.
    EXPECT_EQ(OstraCommon::Utils::FileSync::Combine("a", "///"), "a/");
}
