/*
 * Runs package installation and download against a real folder, a forked process and a local HTTP
 * server. Packages are built in memory, signed with a key made for each test and installed;
 * installed() then reads the result back as a map, so that whole states are compared at once. The
 * download tests reuse that set-up and keep server and client in one process, so the server has to
 * be polled while a download is awaited.
 */
#include "platform/update.hpp"

#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <random>

#include "platform/files.hpp"
#include "platform/http_server.hpp"
#include "platform/packer.hpp"
#include "support/folder.hpp"
#include "support/waiting.hpp"

namespace {

using Fault = UpdateDownload::Fault;
using Contents = std::map<std::string, std::string>;

// What is installed, by name.
Contents installed(const std::filesystem::path& into) {
    // Names are taken relative to the data root, so they equal the names given to packFiles.
    // Directories are skipped: an entry such as "res/" leaves no trace here.
    Contents contents;
    const auto root = installedData(into);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root))
        if (entry.is_regular_file())
            contents[entry.path().lexically_relative(root).string()] = readFile(entry.path()).value();
    return contents;
}

class Update : public ::testing::Test {
protected:
    // Signs whatever it is given, damaged or not, so a refusal that comes through here is due to
    // the archive or the disk and not to the signature.
    Fault install(const std::string& archive) {
        return installPackage(archive, signPackage(archive, key.privatePem), key.publicPem, into);
    }

    // Has to stand before into, whose initialiser uses it: members are initialised in the order of
    // their declaration.
    TestFolder folder;
    std::filesystem::path into = folder / "update";
    SigningKey key = makeSigningKey();
};

TEST_F(Update, EachPackageAddsToTheOnesBefore) {
    EXPECT_EQ(install(packFiles({{"res/", ""}, {"res/conf/a.json", "1"}, {"res/conf/b.json", "1"}})), Fault::none);
    EXPECT_EQ(install(packFiles({{"res/conf/b.json", "2"}, {"res/version", "2"}})), Fault::none);
    EXPECT_EQ(install(packFiles({{"res/conf/c.json", "3"}, {"res/version", "3"}})), Fault::none);
    // a.json survives from the first package, b.json has the second one's content, and version was
    // replaced twice over the course of the three.
    EXPECT_EQ(
        installed(into),
        (Contents{{"res/conf/a.json", "1"}, {"res/conf/b.json", "2"}, {"res/conf/c.json", "3"}, {"res/version", "3"}}));
}

TEST_F(Update, WhatIsNotTrustedOrNotDataChangesNothing) {
    const Contents before{{"res/a.json", "old"}};
    ASSERT_EQ(install(packFiles(before)), Fault::none);

    const auto archive = packFiles({{"res/a.json", "new"}});
    auto changed = archive;
    // One flipped bit is enough, since the signature below is made over the bytes as they were.
    changed[40] ^= 1;
    const auto signature = signPackage(archive, key.privatePem);
    EXPECT_EQ(installPackage(changed, signature, key.publicPem, into), Fault::signature);
    EXPECT_EQ(installPackage(archive, "", key.publicPem, into), Fault::signature);
    EXPECT_EQ(installPackage(archive, signature, "", into), Fault::signature);
    EXPECT_EQ(installPackage(archive, signature, makeSigningKey().publicPem, into), Fault::signature);

    // Each archive also carries a good entry ahead of the bad name. The comparison with before,
    // further down, shows that the good one was not installed either.
    for (const std::string name : {"../a.json", "/tmp/a.json", "res/../../a.json", "res\\..\\a.json", "src/game.so",
                                   "start.sh", "src/view.lua", "res/program"})
        EXPECT_EQ(install(packFiles({{"res/a.json", "new"}, {name, "x"}})), Fault::archive) << name;

    auto link = packFiles({{"res/a.json", "/etc/passwd"}});
    // Finds the entry's record in the zip's central directory. Its byte 5 names the system it was
    // made on, and byte 41 is the top of the external attributes, where Unix keeps the file type:
    // the A in A1 stands for a link.
    const auto entry = link.find("PK\x01\x02");
    link[entry + 5] = 3;        // made on Unix
    link[entry + 41] = '\xA1';  // a symbolic link
    EXPECT_EQ(install(link), Fault::archive);
    // Half of the bytes lack the end record with which a zip closes.
    EXPECT_EQ(install(archive.substr(0, archive.size() / 2)), Fault::archive);

    auto damaged = packFiles({{"res/a.json", std::string(1000, 'n')}, {"res/b.json", "new"}});
    // Flipped before signing, unlike the change above, so only the archive itself can give the
    // damage away.
    damaged[50] ^= 1;
    EXPECT_EQ(install(damaged), Fault::archive);

    EXPECT_EQ(installed(into), before);
    writeFileSafely(folder / "file", "");
    // A plain file now stands where the folder should be, so nothing can be created below it.
    into = folder / "file";
    EXPECT_EQ(install(archive), Fault::space);
}

Contents numbered(int number) {
    Contents contents;
    // Thirty files with the same content: a mixture of two installations would show as two
    // different numbers.
    for (int i = 0; i < 30; ++i) contents[text("res/", i, ".json")] = toText(number);
    return contents;
}

TEST_F(Update, AClientKilledAtAnyMomentHasTheOldDataWholeOrTheNewWhole) {
    ASSERT_EQ(install(packFiles(numbered(1))), Fault::none);
    std::mt19937 random(1);
    int number = 1;
    // Goes on past round 30 until the number found on the disk exceeds 5; otherwise each client
    // might have been killed before it finished anything. The longest possible wait grows by 10 ms
    // a round, from 10 ms to 300 ms in round 30.
    for (unsigned round = 1; round <= 30 || number <= 5; ++round) {  // some have to come to their end
        const pid_t client = ::fork();
        // The client counts on in its own copy of number and installs until it is killed. It
        // leaves by _exit, which runs no destructors, because the folder is still the parent's.
        while (client == 0)
            if (install(packFiles(numbered(++number))) != Fault::none) ::_exit(1);
        ::usleep(random() % (round * 10000));
        ::kill(client, SIGKILL);
        int outcome = 0;
        ::waitpid(client, &outcome, 0);
        // A client that gave up by itself has exited with 1 and was not ended by the signal.
        ASSERT_TRUE(WIFSIGNALED(outcome)) << "an installation failed";
        const auto contents = installed(into);
        // One file tells which installation is there, and the others must agree with it. The next
        // client counts on from this number.
        number = std::stoi(contents.at("res/0.json"));
        ASSERT_EQ(contents, numbered(number));
    }
}

TEST_F(Update, WhatHasSufferedOnTheDiskGivesWayToWhatWasShipped) {
    const auto shipped = folder / "shipped", data = installedData(into);
    std::filesystem::create_directories(shipped / "res");
    for (const char* name : {"a", "b"}) writeFileSafely(shipped / "res" / text(name, ".json"), "shipped");
    ASSERT_EQ(install(packFiles({{"res/a.json", "new"}, {"res/b.json", "new"}, {"res/version.json", "2"}})),
              Fault::none);
    // Builds a new Files for each question, so that wholeFiles judges the disk as it is at that
    // moment.
    const auto read = [&](const char* name) {
        Files files(folder / "own");
        files.searchFirst(data, wholeFiles(into));
        files.searchLast(shipped);
        return files.read(name);
    };
    EXPECT_EQ(read("res/a.json"), "new");
    // Two bytes where three were installed, like a write that was cut short.
    writeFileSafely(data / "res/a.json", "ne");
    EXPECT_EQ(read("res/a.json"), "shipped");
    EXPECT_EQ(read("res/b.json"), "new");
    // This file itself is unharmed, but it is not offered once another has suffered, and the
    // shipped folder has none to take its place.
    EXPECT_EQ(read("res/version.json"), std::nullopt) << "the next start must fetch all of it anew";
}

// Does not get smaller when packed.
std::string noise(std::size_t length) {
    std::mt19937 random(1);
    std::string bytes(length, '\0');
    std::ranges::generate(bytes, [&] { return static_cast<char>(random()); });
    return bytes;
}

class Download : public Update {
protected:
    // "done", or the number of the fault.
    std::string outcome(const std::string& path) {
        // Declared before the download, whose callbacks write into it, and so destroyed after it.
        std::string end;
        const UpdateDownload download(server.address() + path, into, key.publicPem,
                                      {[&](float now) { percent.push_back(now); }, [&] { end = "done"; },
                                       [&](Fault fault) { end = toText(static_cast<int>(fault)); }});
        EXPECT_TRUE(happens([&] { return !end.empty(); }, [&] { server.poll(); }));
        return end;
    }

    Engine engine;
    std::string archive = packFiles({{"res/a.json", noise(10 << 20)}, {"res/b.json", "1"}});
    // Only the first archive has a signature beside it; asking for that of /unsigned.zip ends in
    // the 404.
    HttpServer server{0, [this](const HttpAsk& ask) {
                          if (ask.path == "/v2/update.zip") return HttpReply{200, {}, archive};
                          if (ask.path == "/v2/update.zip.sig")
                              return HttpReply{200, {}, signPackage(archive, key.privatePem)};
                          if (ask.path == "/unsigned.zip") return HttpReply{200, {}, archive};
                          return HttpReply{404, {}, {}};
                      }};
    std::vector<float> percent;
};

TEST_F(Download, InstallsWhatItFetches) {
    // The query must not get into the signature's path: "done" needs the answer given for
    // /v2/update.zip.sig.
    EXPECT_EQ(outcome("/v2/update.zip?t=17"), "done");
    EXPECT_EQ(installed(into).at("res/b.json"), "1");
    EXPECT_TRUE(std::ranges::is_sorted(percent));
    EXPECT_EQ(percent.back(), 100);
}

TEST_F(Download, TellsWhatWentWrong) {
    EXPECT_EQ(outcome("/unsigned.zip"), toText(static_cast<int>(Fault::connection)));
    // The server goes on signing with the old private key, which no longer matches.
    key.publicPem = makeSigningKey().publicPem;
    EXPECT_EQ(outcome("/v2/update.zip"), toText(static_cast<int>(Fault::signature)));
    EXPECT_FALSE(std::filesystem::exists(into));
}

TEST_F(Download, CanBeDroppedAtAnyMomentAlsoByItsListener) {
    std::unique_ptr<UpdateDownload> download;
    bool heard = false;
    // Destroys the download from inside its own callback. What is waited for is heard, as there is
    // no download left to ask.
    auto drop = [&] {
        heard = true;
        download.reset();
    };
    const auto start = [&](const std::string& path, UpdateDownload::Events events) {
        heard = false;
        download = std::make_unique<UpdateDownload>(server.address() + path, into, key.publicPem, events);
        EXPECT_TRUE(happens([&] { return heard; }, [&] { server.poll(); }));
    };
    start("/v2/update.zip", {[&](float) { drop(); }, [] {}, [](Fault) {}});
    start("/v2/update.zip", {[](float) {}, drop, [](Fault) {}});
    start("/none.zip", {[](float) {}, [] {}, [&](Fault) { drop(); }});
}

}  // namespace
