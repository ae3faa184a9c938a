#pragma once
// The championship as the server told of it last, and from where its battles are watched.
#include "game/base/cache.hpp"
#include "message/championship.hpp"

// A list as far as it has come, page by page: the player's own, or that of all.
template <class Reply, class Ask, auto rows>
struct KeptPages {
    Reply all;
    Ask asked;  // for the last page

    // The first page begins anew, and so does one of the other list.
    void keep(Reply page, const Ask& ask) {
        if (ask.page > 1 && ask.isSelf == asked.isSelf) {
            auto known = std::move(all.*rows);
            std::ranges::move(page.*rows, std::back_inserter(known));
            page.*rows = std::move(known);
        }
        all = std::move(page);
        asked = ask;
    }
};

class ChampionshipCache : public BaseCache {
public:
    void init() override {
        state = {};
        groups = {};
        videos = {};
        videoTab = 1;
        match = {};
    }

    ChampionshipReply state;
    KeptPages<ChampionshipGroupReply, ChampionshipGroupAsk, &ChampionshipGroupReply::vqntArrays> groups;
    KeptPages<ChampionshipVideosReply, ChampionshipVideosAsk, &ChampionshipVideosReply::videoArrays> videos;
    int videoTab{1};
    std::optional<MatchVideosAsk> match;  // none: from the list of all
};

namespace cache {
ChampionshipCache& Championship();
}
