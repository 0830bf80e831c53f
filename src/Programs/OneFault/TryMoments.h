#pragma once

#include <string>

struct MomentOptions
{
    std::string kind; // empty: all
    std::string way;  // a way through the game; empty: all ways on which this kind of fault can do harm
    int moment = 0;   // 0: all
    int jobs = 1;     // processes
    bool lists = false;
    int every = 1; // N: tries only every N-th of the kind's moments
    int first = 1; // from 1 to N: another number selects other moments
};

int TryMoments(const MomentOptions& options); // returns the number of findings

// Runs in each of the processes. Tries every `step`-th moment, beginning with `first`.
void TryShare(const MomentOptions& options, int first, int step);
