/*
 * Opens the awakening screens, each after a request for the materials they show.
 */
#include "game/screens/awakening.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "tools/draw/draw.hpp"

namespace {

// The materials come when somebody asks for them.
template <class Data>
std::function<std::any()> withMaterials(Data data) {
    // Takes a copy of the data, as the function is kept and called long after this one has
    // returned.
    return [data] {
        proxy::Radio().reqMaterialInfo(1);
        return std::any(data);
    };
}

const Example examples[] = {
    {view::JX_MAIN,
     [] {
         proxy::Radio().reqMaterialInfo(1);
         // Read from the pack at opening time, since no pack is loaded yet when the examples are
         // constructed. It needs a card in the line-up.
         return CardToAwaken{cache::Pack().getEquipCards().at(0)};
     }},
    {view::JX_CL, withMaterials(HoleToFill{1, 3, 4, HoleState::makeable})},
    {view::JX_CL_HC, withMaterials(MaterialToMake{710103002})},
    {view::JX_CL_SEE, withMaterials(AwakeningLevel{16})},
    {view::JX_TF_OPEN, withMaterials(AwakeningLevel{18})},
};

}  // namespace
