#pragma once
// The members of a client: managers, proxies, caches and accessors, one instance of each. A feature's source file
// registers its class, and that is all: the client creates them, in the order in which they need each other.
#include <memory>
#include <string_view>
#include <vector>

#include "game/base/announce.hpp"

enum class Registry { mgr, proxy, cache, conf };  // and so they are created, and hear

class Feature : public Hearer {
public:
    virtual ~Feature() = default;
};

using FeatureMaker = std::unique_ptr<Feature> (*)();

struct RegisteredFeature {
    Registry registry;
    std::string_view member;
    FeatureMaker make;
};
std::vector<RegisteredFeature>& registeredFeatures();

// The member's place in the client that is current.
int registerFeature(Registry registry, std::string_view member, FeatureMaker make);
Feature& feature(int place);

// In the feature's header:  namespace cache { MailCache& Mail(); }
// In its source file:       FEATURE(cache, Mail, MailCache)
#define FEATURE(registry, member, Class)                                                                        \
    static const int placeOf##Class = registerFeature(                                                          \
        Registry::registry, #member, []() -> std::unique_ptr<Feature> { return std::make_unique<::Class>(); }); \
    ::Class& registry::member() { return static_cast<::Class&>(feature(placeOf##Class)); }
