#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ReplayPlayer.h"
#include "Tovrask.Bravadon.Logic/Battles/ReplaySaver.h"

#include <filesystem>

namespace Tovrask::Bravadon::Controllers
{

// Plays battles from files that were copied to the device's folder Replay.
class ReplaysMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        std::vector<std::string> names;
        for (const std::string& path : Logic::ReplaySaver::GetAllReplayFilePaths())
            names.push_back(DisplayName(path));
        std::ranges::sort(names, std::greater());
        return Join({Button("DeleteAll", [] { Logic::ReplaySaver::DeleteAllReplays(); })},
            EntryButtons(names, [this](const std::string& name) { OpenReplay(name); }));
    }

private:
    static std::string DisplayName(const std::string& path) { return std::filesystem::path(path).stem().string(); }

    void OpenReplay(const std::string& displayName) const
    {
        const auto paths = Logic::ReplaySaver::GetAllReplayFilePaths();
        const auto path = std::ranges::find(paths, displayName, DisplayName);
        if (path == paths.end())
            throw ArgumentException("Unable to find the replay with given display name");

        ReplayPlayer(Context(), ScreenMachine()).StartReplay(*path);
    }
};

DEVELOPER_MENU(ReplaysMenu)

}
