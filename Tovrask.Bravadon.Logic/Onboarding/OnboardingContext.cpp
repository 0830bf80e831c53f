#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"

#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{
namespace
{
constexpr std::string_view FirstPvpTournament = "onboarding_pvp_tournament";
constexpr std::string_view RewardTrack = "onboarding_reward_track";
constexpr std::string_view Guilds = "onboarding_guilds";
constexpr std::string_view Synergies = "onboarding_synergies";

bool IsDone(const Data::OnboardingData& onboarding, std::string_view step)
{
    return std::ranges::count(onboarding.DoneOnboardingSteps, step) > 0;
}

void SetDone(Data::OnboardingData& onboarding, std::string_view step)
{
    if (IsDone(onboarding, step))
        return;

    onboarding.DoneOnboardingSteps.Add(std::string(step));
    if (onboarding.CurrentOnboardingStep == step)
        onboarding.CurrentOnboardingStep.clear();
}
}

bool OnboardingContext::WasPrologueDone() const
{
    return Onboarding().IsStepDone(Data::PrologueTutorialStep::FinishProlog);
}

bool OnboardingContext::WasFirstPvpDone() const { return IsDone(Onboarding(), FirstPvpTournament); }

bool OnboardingContext::WasSynergyIntroduced() const { return IsDone(Onboarding(), Synergies); }

void OnboardingContext::CompletePvpTournament()
{
    for (const std::string_view step : {FirstPvpTournament, RewardTrack, Guilds})
        SetDone(Onboarding(), step);
}

Data::OnboardingData& OnboardingContext::Onboarding() const { return *userContext.CurrentPlayer()->Onboarding; }
}
