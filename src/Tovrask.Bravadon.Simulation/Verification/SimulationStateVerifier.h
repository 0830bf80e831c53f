#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"

#include <memory>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

// The hashes of a battle's frames. Equal battles have equal hashes on every machine.
class VerificationSession
{
public:
    VerificationSession() { verificationHashes.reserve(3600); }

    bool Active = true;

    const std::vector<int32_t>& VerificationHashes() const { return verificationHashes; }
    void AddVerificationHash(int32_t hash) { verificationHashes.push_back(hash); }
    int32_t GetVerificationHash() const; // one hash for all frames together
    std::string ToString() const;        // one hash per line

private:
    std::vector<int32_t> verificationHashes;
};

// Records a session from the start of a battle to its end.
class SimulationStateVerifier
{
public:
    SimulationStateVerifier(SimulationSystemData& simulationState, SimulationSignals& signals);

    bool Enabled = true;

    const VerificationSession* CurrentSession() const { return currentSession.get(); } // Null before the battle.
    void VerifyFrame();

private:
    void OnSimulationStateChanged(SimulationState newState);

    SimulationSystemData& simulationState;
    std::unique_ptr<VerificationSession> currentSession;
};

}
