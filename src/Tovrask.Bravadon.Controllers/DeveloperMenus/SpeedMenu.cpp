#include "Host/Platform.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float Fastest = 3;
constexpr float Step = 1.5f;

Host::TimeScale& Scale() { return Host::Platform::Current().frames.Scale(); }

}

// Changes how fast the game's time passes.
class SpeedMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return {
            Button("VerySlow", [] { Scale().SetBaseValue(0.04f); }),
            Button("Slow", [] { Scale().SetBaseValue(1 / 7.0f); }),
            Button("Slower", [] { Scale().SetBaseValue(0.5f); }),
            Button("Normal", [] { Scale().SetBaseValue(1); }),
            Button("Faster", [] { Scale().SetBaseValue(2); }),
            Button("Fast", [] { Scale().SetBaseValue(Fastest); }),
            Button("Decrease", [] { Scale().SetBaseValue(Scale().BaseValue() / Step); }),
            Button("Increase", [] { Scale().SetBaseValue(std::min(Scale().BaseValue() * Step, Fastest)); }),
        };
    }
};

DEVELOPER_MENU(SpeedMenu)

}
