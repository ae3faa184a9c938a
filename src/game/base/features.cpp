/*
 * Collects the features that register during static initialization, and finds them in the current
 * client by their index.
 */
#include "game/base/features.hpp"

#include "game/base/client.hpp"

std::vector<RegisteredFeature>& registeredFeatures() {
    // Built on first use, so that it exists whichever source file registers first.
    static std::vector<RegisteredFeature> all;
    return all;
}

int registerFeature(Registry registry, std::string_view member, FeatureMaker make) {
    registeredFeatures().push_back({registry, member, make});
    return static_cast<int>(registeredFeatures().size()) - 1;
}

Feature& feature(int place) { return Client::current().at(place); }
