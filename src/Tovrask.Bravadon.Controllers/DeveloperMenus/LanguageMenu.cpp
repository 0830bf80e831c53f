#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Localization/LanguageCodes.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes the language until the game ends. Texts that are set by code change only when their screen opens again.
class LanguageMenu : public StateDeveloperMenu<DeveloperMenuStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        const auto& codes = Localization::LanguageCodes::Supported;
        return EntryToggles(
            std::vector<std::string>(std::begin(codes), std::end(codes)),
            [](const std::string& code) { return code == Localizer::Instance().Language(); },
            [](const std::string& code) { Localizer::Instance().ChangeLanguage(code); });
    }
};

DEVELOPER_MENU(LanguageMenu)

}
