#include "Host.Qt/Scene/SimulatedSafeArea.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

namespace Tovrask::Bravadon::Controllers
{

using Host::SimulatedSafeArea;

// Shows all screens as on a device with another shape.
class SafeAreaMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        std::vector<std::string> names{None};
        for (const SimulatedSafeArea& device : SimulatedSafeArea::All())
            names.push_back(device.Name);
        return EntryToggles(
            names, [](const std::string& name) { return TryGetDevice(name) == SimulatedSafeArea::Current(); },
            [](const std::string& name) { SimulatedSafeArea::SetCurrent(TryGetDevice(name)); });
    }

private:
    static constexpr const char* None = "None";

    // Returns null for "None". The screens then have their real shape.
    static SimulatedSafeArea* TryGetDevice(const std::string& name)
    {
        const std::span<SimulatedSafeArea> all = SimulatedSafeArea::All();
        const auto device = std::ranges::find(all, name, &SimulatedSafeArea::Name);
        return device == all.end() ? nullptr : &*device;
    }
};

DEVELOPER_MENU(SafeAreaMenu)

}
