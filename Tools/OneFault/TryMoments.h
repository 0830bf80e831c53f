#pragma once

#include <string>

struct MomentOptions
{
    std::string kind; // empty: all
    std::string way;  // empty: all
    int moment = 0;   // 0: all
    int jobs = 1;     // processes
    bool lists = false;
    int every = 0; // Only each so many-th moment; 0: as many as the kind needs.
};

int TryMoments(const MomentOptions& options); // Answers how much was found.

// What each of the processes does: from the first moment on, each so many-th.
void TryShare(const MomentOptions& options, int first, int step);
