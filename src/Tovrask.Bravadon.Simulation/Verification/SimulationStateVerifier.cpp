#include "Tovrask.Bravadon.Simulation/Verification/SimulationStateVerifier.h"

#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

#include <numeric>

namespace Tovrask::Bravadon::Simulation
{

int32_t VerificationSession::GetVerificationHash() const
{
    return std::accumulate(verificationHashes.begin(), verificationHashes.end(), 0, &Fold);
}

std::string VerificationSession::ToString() const
{
    std::string text;
    for (const int32_t hash : verificationHashes)
        text += (text.empty() ? "" : "\n") + std::to_string(hash);
    return text;
}

SimulationStateVerifier::SimulationStateVerifier(SimulationSystemData& simulationState, SimulationSignals& signals)
    : simulationState(simulationState)
{
    signals.OnSimulationStateChanged.Add(this, &SimulationStateVerifier::OnSimulationStateChanged);
}

void SimulationStateVerifier::VerifyFrame()
{
    if (Enabled && currentSession && currentSession->Active)
        currentSession->AddVerificationHash(simulationState.GetVerificationHash());
}

void SimulationStateVerifier::OnSimulationStateChanged(SimulationState newState)
{
    switch (newState)
    {
    case SimulationState::PreBattle:
        currentSession.reset();
        break;
    case SimulationState::Battle:
        currentSession = std::make_unique<VerificationSession>();
        break;
    case SimulationState::EndBattle:
        if (currentSession)
            currentSession->Active = false;
        break;
    }
}

}
