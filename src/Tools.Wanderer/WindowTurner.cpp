/*
 * Resizes the window of the played game at random moments: each ended frame of the wanderer lowers
 * a counter, and when it runs out, a new size and a new waiting time are drawn.
 */
#include "Tools.Wanderer/WindowTurner.h"

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Wandering
{

namespace
{

constexpr size_t MostFramesBetweenTurns = 200;
constexpr QSize Sizes[] = {{720, 1280}, {720, 1680}, {960, 1280}, {1280, 720}, {360, 640}, {600, 2160}, {720, 750}};

}

WindowTurner::WindowTurner(Wanderer& wanderer, uint64_t seed)
    : wanderer(wanderer),
      chance(seed),
      framesLeft(chance.Below(MostFramesBetweenTurns)),
      frameSubscription(wanderer.OnFrameEnded.Subscribe(this, &WindowTurner::EndFrame))
{
}

void WindowTurner::EndFrame()
{
    // A drawn 3 resizes at the third frame from now; a drawn 0 or 1 resizes at the next one.
    if (--framesLeft > 0)
        return;

    framesLeft = chance.Below(MostFramesBetweenTurns);
    wanderer.Game().test.Resize(chance.OneOf(Sizes));
}

}
