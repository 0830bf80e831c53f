#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Data
{
struct OnboardingData;
}

namespace Tovrask::Bravadon::Logic
{
class UserContext;

// What the current player has been taught already.
class OnboardingContext
{
public:
    explicit OnboardingContext(const UserContext& userContext) : userContext(userContext) {}

    bool WasPrologueDone() const;
    bool WasFirstPvpDone() const;
    bool WasSynergyIntroduced() const;
    void CompletePvpTournament();

private:
    Data::OnboardingData& Onboarding() const;

    const UserContext& userContext;
};
}
