#pragma once
// Artifacts: granted by the server, one of them in use. It makes the whole line-up stronger.
#include "message/item.hpp"
#include "message/tables.hpp"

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
struct ArtifactUseAsk {
    static constexpr int id = 129702;
    std::int32_t artifactId{}, useType{1};
    FIELDS(ArtifactUseAsk, artifactId, useType);
};
struct ArtifactUseReply {
    static constexpr int id = 529702;
    std::int32_t artifactId{}, useType{};
    FIELDS(ArtifactUseReply, artifactId, useType);
};

// How one is won and what it gives, in the tables of both sides.
struct ArtifactRow {
    static constexpr auto table = "artifact_conf";
    enum Way : std::int32_t { never = 1, loginDays, monthCard, greatMonthCard, roleLevel };
    std::int32_t id{}, sort{};
    std::string name, head_icon;
    std::int32_t got_type{}, got_arg{}, expire_day{};
    std::string getdec;
    std::int32_t icon{}, skill{};  // its figure, and the words for its gift
    PropertyMap att;
    FIELDS(ArtifactRow, id, sort, name, head_icon, got_type, got_arg, expire_day, getdec, icon, skill, att);
};
