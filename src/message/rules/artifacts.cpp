/*
 * Tells by calendar days, not hours, whether an artifact has run out.
 */
#include "message/rules/artifacts.hpp"

#include "platform/calendar.hpp"

bool isExpired(const Artifact& artifact, const ArtifactRow& row, std::int64_t now) {
    // Three days from day 10 last through day 12; zero or less never expires.
    return row.expire_day > 0 && dayNumber(now) - dayNumber(artifact.gotTime) >= row.expire_day;
}
