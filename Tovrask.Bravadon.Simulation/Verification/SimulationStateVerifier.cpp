#include "Tovrask.Bravadon.Simulation/Verification/SimulationStateVerifier.h"

#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"

namespace Tovrask::Bravadon::Simulation
{
std::string VerificationSession::ToString() const
{
    std::string text;
    for (const int32_t hash : verificationHashes)
        text += (text.empty() ? "" : "\n") + std::to_string(hash);
    return text;
}

SimulationStateVerifier::SimulationStateVerifier(
    const SimulationSystemData& simulationState, SimulationSignals& signals)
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
        return currentSession.reset();
    case SimulationState::Battle:
        currentSession = std::make_unique<VerificationSession>();
        return;
    case SimulationState::EndBattle:
        if (currentSession)
            currentSession->Active = false;
    }
}
}
