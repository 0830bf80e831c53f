#include "Tovrask.Bravadon.Logic/Social/AppVersions.h"

#include <charconv>
#include <optional>
#include <utility>

namespace Tovrask::Bravadon::Logic
{

namespace
{

std::optional<std::pair<int, int>> GetMajorAndMinor(std::string_view version)
{
    const char* const end = version.data() + version.size();
    std::pair<int, int> numbers;
    const auto major = std::from_chars(version.data(), end, numbers.first);
    if (major.ec != std::errc() || major.ptr == end || *major.ptr != '.')
        return {};

    const auto minor = std::from_chars(major.ptr + 1, end, numbers.second);
    if (minor.ec != std::errc() || (minor.ptr != end && *minor.ptr != '.'))
        return {};

    return numbers;
}

}

bool CanPlayTogether(std::string_view version, std::string_view otherVersion)
{
    const auto numbers = GetMajorAndMinor(version);
    return numbers && numbers == GetMajorAndMinor(otherVersion);
}

bool SupportsGuildInvite(std::string_view version) { return GetMajorAndMinor(version) >= std::pair(1, 5); }

}
