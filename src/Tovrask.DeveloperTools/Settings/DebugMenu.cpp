#include "Tovrask.DeveloperTools/Settings/DebugMenu.h"

namespace Tovrask::DeveloperTools
{

// For example, the class "UserStateMenu" has the text "User State".
std::string DebugMenu::TabButtonText() const
{
    constexpr std::string_view End = "Menu";
    std::string name = Base::NameOf(typeid(*this));
    if (name.ends_with(End))
        name.resize(name.size() - End.size());
    return Spacify(name);
}

const std::string& NameOfRow(const DebugRow& row)
{
    return std::visit([](const auto& kind) -> const std::string& { return kind.Name; }, row);
}

// "SendUserState" becomes "Send User State".
std::string Spacify(std::string_view text)
{
    std::string spaced;
    for (const char letter : text)
    {
        if (letter >= 'A' && letter <= 'Z' && !spaced.empty())
            spaced += ' ';
        spaced += letter;
    }
    return spaced;
}

}
