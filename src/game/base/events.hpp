#pragma once
// What happens to the whole client.
struct ViewName;

struct ViewShown {
    const ViewName* name;
};
struct ViewGone {  // closed or hidden
    const ViewName* name;
};
struct BattleArtUnneeded {};  // any scene but the battle follows
struct Reconnected {};        // to the same server: the player must be named to it again
struct LogoutWanted {};       // the road back to the login screen
struct ConnectionTrouble {    // a fight request that is under way will get no answer
    bool failedToConnect{};
};
struct RequestRefused {
    int status{};
};
// After the proxy's own handler: for screens that have to take something back.
template <class Reply>
struct Refused {
    int status{};
    const Reply& reply;
};
struct Answered {  // after all handlers
    int reply{};
    bool isDone{};  // it was neither refused, nor did the proxy's handler fail
};
struct CameToForeground {};
struct EnterNewerFight {};     // the tutorial battle begins
struct NewerFightOver {};      // the role can log in
struct ReviewTablesWanted {};  // the store reviews this client: accessors that have other tables for it take them
