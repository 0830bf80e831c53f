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
            Slider("SchemaVersion", settings.SchemaVersion, 0, 100, SetterOf(&Config::GameSettings::SchemaVersion)),
            Slider("TournamentStatisticsMaxHistory", MatchmakingSettings::TournamentStatisticsMaxHistory, 0, 100,
                [](int value) { MatchmakingSettings::TournamentStatisticsMaxHistory = value; }),
            Slider("ClassicNumberOfOpponents", Opponents::Classic, 1, 31, SetClassicNumberOfOpponents),
            Slider("GauntletNumberOfOpponents", Opponents::Gauntlet, 1, 30,
                [](int value) { Opponents::Gauntlet = value; }),
            Toggle("UseLocalMatchmaking", settings.LocalMatchmaking, SetterOf(&Config::GameSettings::LocalMatchmaking)),
            Toggle("SendSnapshotsToBackend", settings.SendSnapshots, SetterOf(&Config::GameSettings::SendSnapshots)),
            Text("MatchmakingCatalogVersion", Application().Versions.matchmakingCatalogVersion),
        };
    }

private:
    static void SetClassicNumberOfOpponents(int number)
    {
        // The number must be odd, so that the opponents and the player form pairs.
        const bool isEven = number % 2 == 0;
        Logic::LocalMatchmakingNumberOfOpponents::Classic = isEven ? number + 1 : number;
    }

    template<class T>
    std::function<void(T)> SetterOf(T Config::GameSettings::*setting) const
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
