#pragma once
#include "message/artifacts.hpp"

// Those of the cards last for some days, of which the one on which they came is the first.
bool isExpired(const Artifact& artifact, const ArtifactRow& row, std::int64_t now);
