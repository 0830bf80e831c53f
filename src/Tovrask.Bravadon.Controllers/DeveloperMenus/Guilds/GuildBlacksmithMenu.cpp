#include "Base/Json.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Guilds/GuildRequests.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildArtifactGrid.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

class GuildBlacksmithMenu : public GuildRequests
{
public:
    using GuildRequests::GuildRequests;

    DebugRows Rows() override
    {
        using Logic::BlacksmithArtifactData;
        return {
            // If the blacksmith is open when the message arrives, it loads its data again.
            Button(
                "RefreshArmory", [this] { return FireMessageSoon(Networking::MessageTypes::RefreshBlacksmithArmory); }),
            Button("FetchBlacksmithConfig", [this] { return FetchBlacksmithConfig(); }),
            Button("ContributeForging", [this] { return Contribute(&BlacksmithArtifactData::IsForging); }),
            Button("ContributeUpgrade",
                [this]
                {
                    return Contribute([](const BlacksmithArtifactData& artifact)
                        { return artifact.IsCrafted() && !artifact.HasAllTiersCrafted(); });
                }),
            Text("BlacksmithConfigString", blacksmithConfigString),
        };
    }

private:
    Logic::GuildsBlacksmithHandler& Blacksmith() const { return Social().GuildsBlacksmith; }

    // Contributes to the first artifact for which isWanted returns true.
    Task<> Contribute(std::function<bool(const Logic::BlacksmithArtifactData&)> isWanted)
    {
        const auto config = Blacksmith().BlacksmithCachedConfig;
        const auto armory = Blacksmith().ArmoryCachedInfo;
        Require(config && armory, "The armory is not loaded yet. Open the blacksmith first.");

        const auto artifacts = Logic::GuildsBlacksmithHandler::GetGuildArtifactData(*armory, *config);
        const auto artifact = std::ranges::find_if(artifacts, isWanted);
        Require(artifact != artifacts.end(), "The guild has no such artifact.");

        ScreenMachine().PopToRoot(); // Closes this menu. The menu's object exists until the task ends.
        co_await ExecuteApiCallRequest(Blacksmith().SendArtifactContribution(
            artifact->GuildArtifactCraftingConfig->ArtifactId, config->UpgradeContributionAmount));
    }

    Task<> FetchBlacksmithConfig()
    {
        RequireMock();
        const auto result = co_await ExecuteApiCallRequest(Blacksmith().GetBlacksmithConfig());
        blacksmithConfigString = result.Response ? WriteJson(result.Response) : NameOfResult(result.ResultType);
        RefreshDeveloperMenu();
    }

    std::string blacksmithConfigString;
};

DEVELOPER_MENU(GuildBlacksmithMenu)

}
