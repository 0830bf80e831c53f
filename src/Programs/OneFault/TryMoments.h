#pragma once

#include <string>

struct MomentOptions
{
    std::string kind; // empty: all
    std::string way;  // empty: all where the kind can do harm
    int moment = 0;   // 0: all
    int jobs = 1;     // processes
    bool lists = false;
    int every = 1; // Only each so many-th of the moments that the kind tries,
    int first = 1; // and which of them.
};

int TryMoments(const MomentOptions& options); // Answers how much was found.

// What each of the processes does: from the first moment on, each so many-th.
void TryShare(const MomentOptions& options, int first, int step);
