#pragma once

#include <cstdint>
#include <string>

// The SDK's own events:
//   GameFeaturesLogIn{.GamingNetworkId = "GPlay"}.Post();
namespace Tovrask::Plinthor
{

// Sent when the very first session begins.
struct SessionNewSessionFirstRun
{
    int64_t Res = 0;

    void Post() const;
};

// Sent when a later session begins. The data is about the previous session.
struct SessionNewSessionConsecutiveRun
{
    int64_t DeprecatedPreviousSessionDuration = 0; // in milliseconds, including the time in the background
    int64_t P3 = 0;                                // days since the previous session
    int64_t GameplayTime = 0;                      // in milliseconds

    void Post() const;
};

// Sent if a configuration of the backend cannot be read.
struct BackendConfigParseError
{
    std::string Type;
    std::string ErrorString;

    void Post() const;
};

// Sent if a listener throws while it handles a configuration.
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
