#include "Base/Json.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Guilds/GuildRequests.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/MockTournaments.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsRaidsHandler.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

class GuildsRaidMenu : public GuildRequests
{
public:
    using GuildRequests::GuildRequests;

    DebugRows Rows() override
    {
        return Join(
            {
                Button("StartMockedGuildRaidTournament", [this] { StartMockedGuildRaidTournament(); }),
                Button("FetchRaidsConfig", [this] { return Show(Raids().GetRaidsConfig()); }),
                Button("GetScoutOpponents", [this] { return Show(Raids().GetScoutRaids()); }),
                Button("GetRaidEndedInfo", [this] { return Show(Raids().GetRaidsEndedInfo()); }),
                Button("ClaimStash", [this] { return ClaimStash(); }),
            },
            Results());
    }

private:
    Logic::GuildsRaidsHandler& Raids() const { return Social().GuildsRaids; }

    Task<> ClaimStash()
    {
        const auto result = co_await ExecuteApiCallRequest(Raids().ClaimStash());
        if (result.Response && result.Response->Error)
        {
            // The server has answered, but refused to give the stash. The menu shows the reason.
            endpointsTest = "Server responded: True";
            endpointsResultType = "Error: " + *result.Response->Error;
        }
        else
        {
            endpointsTest = result.Response ? WriteJson(result.Response->Data) : "null";
            endpointsResultType = NameOfResult(result.ResultType);
        }
        RefreshDeveloperMenu();
    }

    void StartMockedGuildRaidTournament() const
    {
        constexpr int Rounds = 3;

        const MockGuild guild{.Name = "MockGuild",
            .CrestPatternId = MenuContent::CrestPattern,
            .CrestIconId = MenuContent::CrestIcon,
            .CrestFrameId = MenuContent::CrestFrame};
        List<Ref<Data::TournamentOpponentData>> opponents;
        for (int round = 1; round <= Rounds; ++round)
            opponents.Add(NewMockOpponent("Mr. Mock " + std::to_string(round), round, guild));

        const Logic::TournamentParametersCreatorSettings settings{
            .TournamentTypeId = MenuContent::GauntletTournament,
            .CustomArmyDeckId = "guild-raid",
            .ArmySizeLimit = 10,
        };
        const auto parameters = Logic::CreateTournamentParameters(settings, Player(), Catalogs());
        parameters->NumberOfRounds = Rounds;
        TournamentStarter(ScreenMachine(), Context()).StartTournament(parameters, opponents);
    }
};

DEVELOPER_MENU(GuildsRaidMenu)

}
