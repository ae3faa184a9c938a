/*
 * Draws the sign-in view as on day 18, with seqDay one ahead of the last award taken.
 */
#include "game/screens/sign_in.hpp"
#include "message/sign_in.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::SINGNIN,
     [] {
         return SignInReply{.currDay = 18, .seqDay = 17, .lastGetSeqAwardDay = 16, .vipNotGetAwardList = {5, 12, 17}};
     }},
};

}  // namespace
