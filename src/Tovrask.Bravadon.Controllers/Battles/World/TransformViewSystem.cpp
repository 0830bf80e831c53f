#include "Tovrask.Bravadon.Controllers/Battles/World/TransformViewSystem.h"

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SceneConversion.h"
#include "Tovrask.Bravadon.Simulation/GameModeStatus.h"

#include <cmath>
#include <numbers>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Returns the angle around the vertical axis. 0 points to the top of the board.
float AngleOf(Host::Vector3 direction) { return std::atan2(direction.x, direction.z); }

float TurnTowards(float angle, float target, float atMost)
{
    const float difference = std::remainder(target - angle, 2 * std::numbers::pi_v<float>);
    return angle + std::clamp(difference, -atMost, atMost);
}

}

void TransformViewSystem::OnRun()
{
    if (viewSystemData.GetGameModeState().BattleEnded())
        return;

    const float seconds = viewSystemData.DeltaTime;
    const float shareOfDistance = std::min(1.f, InterpolationSpeed * seconds);
    for (const Simulation::TransformComponent& transform : transforms)
    {
        if (!transform.IsEnabled)
            continue;
        Host::WorldObject* view = viewProvider.GetEntityView(transform.Entity);
        if (!view)
            continue;

        const float radiansPerSecond = transform.Interpolation.AsFloatUnsafe();
        const float angle = TurnTowards(
            AngleOf(view->Forward()), AngleOf(ToScene(transform.Forward)), /*atMost=*/radiansPerSecond * seconds);
        view->SetForward({std::sin(angle), 0, std::cos(angle)});

        const Host::Vector3 position = view->Position();
        view->SetPosition(position + (ToScene(transform.Position) - position) * shareOfDistance);
    }
}

}
