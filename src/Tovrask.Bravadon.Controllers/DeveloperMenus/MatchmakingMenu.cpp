#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Logic/Contexts/GameSettings.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/LocalMatchmakers.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes how opponents are found, until the game ends.
class MatchmakingMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        using Logic::MatchmakingSettings;
        using Opponents = Logic::LocalMatchmakingNumberOfOpponents;

        const Config::GameSettings settings = Logic::GetGameSettings(Application());
        return {
            Slider("SchemaVersion", settings.SchemaVersion, 0, 100, Changes(&Config::GameSettings::SchemaVersion)),
            Slider("TournamentStatisticsMaxHistory", MatchmakingSettings::TournamentStatisticsMaxHistory, 0, 100,
                [](int value) { MatchmakingSettings::TournamentStatisticsMaxHistory = value; }),
            Slider("ClassicNumberOfOpponents", Opponents::Classic, 1, 31,
                [](int value) { Opponents::Classic = value | 1; }), // odd, so that opponents and player form pairs
            Slider("GauntletNumberOfOpponents", Opponents::Gauntlet, 1, 30,
                [](int value) { Opponents::Gauntlet = value; }),
            Toggle("UseLocalMatchmaking", settings.LocalMatchmaking, Changes(&Config::GameSettings::LocalMatchmaking)),
            Toggle("SendSnapshotsToBackend", settings.SendSnapshots, Changes(&Config::GameSettings::SendSnapshots)),
            Text("MatchmakingCatalogVersion", Application().Versions.matchmakingCatalogVersion),
        };
    }

private:
    template<class T>
    std::function<void(T)> Changes(T Config::GameSettings::*setting) const
    {
        return [this, setting](T value)
        {
            Config::GameSettings changed = Logic::GetGameSettings(Application());
            changed.*setting = value;
            Logic::ChangedGameSettings = changed;
        };
    }
};

DEVELOPER_MENU(MatchmakingMenu)

}
