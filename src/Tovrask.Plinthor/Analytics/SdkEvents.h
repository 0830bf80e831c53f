#pragma once

#include <cstdint>
#include <string>

// The SDK's own events:
//   GameFeaturesLogIn{.GamingNetworkId = "GPlay"}.Post();
namespace Tovrask::Plinthor
{

// The first session of all.
struct SessionNewSessionFirstRun
{
    int64_t Res = 0;

    void Post() const;
};

// Another session has begun, and this is about the one before.
struct SessionNewSessionConsecutiveRun
{
    int64_t DeprecatedPreviousSessionDuration = 0; // in milliseconds, with the time in the background
    int64_t P3 = 0;                                // days since then
    int64_t GameplayTime = 0;                      // in milliseconds

    void Post() const;
};

// A configuration of the backend cannot be read.
struct BackendConfigParseError
{
    std::string Type;
    std::string ErrorString;

    void Post() const;
};

// Somebody could not deal with a new configuration.
struct BackendConfigApplyError
{
    std::string Type;
    std::string ErrorString;

    void Post() const;
};

struct GameFeaturesLogIn
{
    std::string GamingNetworkId;

    void Post() const;
};

struct GameFeaturesLogOut
{
    std::string GamingNetworkId;

    void Post() const;
};

struct AppFeaturesSupportClick
{
    std::string CurrentScreenId;

    void Post() const;
};

}
