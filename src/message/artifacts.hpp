#pragma once
// Artifacts: granted by the server, one of them in use.
#include "message/record.hpp"

struct Artifact {
    std::int32_t id{}, use{};
    std::int64_t gotTime{};
    FIELDS(Artifact, id, use, gotTime);
};

struct ArtifactListAsk {
    static constexpr int id = 129701;
    FIELDS(ArtifactListAsk);
};
struct ArtifactListReply {
    static constexpr int id = 529701;
    std::vector<Artifact> artifactList;
    FIELDS(ArtifactListReply, artifactList);
};

// How one is won, in the tables of both sides.
struct ArtifactRow {
    static constexpr auto table = "artifact_conf";
    enum Way : std::int32_t { never = 1, loginDays, monthCard, greatMonthCard, roleLevel };
    std::int32_t id{}, sort{}, got_type{}, got_arg{};
    std::string getdec;
    FIELDS(ArtifactRow, id, sort, got_type, got_arg, getdec);
};
