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
    bool WasChampionIntroduced() const;
    bool WasHeroIntroduced() const;
    bool WasHeroUltimateAbilityIntroduced() const;
    bool WasSynergyIntroduced() const;
    bool WasSlotsIntroduced() const;
    bool WasQuestsIntroduced() const;
    bool IsOpponentHeroEnabled() const; // From the seventh stage of the prologue on.

    void SetSlotsIntroduced();
    void CompletePvpTournament();

private:
    bool WasTaughtInPrologue(std::string_view step) const;
    Data::OnboardingData& Onboarding() const;

    const UserContext& userContext;
};
}
