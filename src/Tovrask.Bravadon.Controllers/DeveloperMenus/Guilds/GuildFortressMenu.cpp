#include "Base/JsonText.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Guilds/GuildRequests.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::Bravadon::Controllers
{

// Has a button for each request about the guild's fortress.
class GuildFortressMenu : public GuildRequests
{
public:
    using GuildRequests::GuildRequests;

    DebugRows Rows() override
    {
        constexpr int Runes = 100;

        // GuildRequestButton passes the id of the player's guild, and shows an error if the player has no guild.
        return Join(
            {
                Button("ConfigEndpoint", [this] { return ShowAnswer(Fortress().GetFortressConfig()); }),
                GuildRequestButton("DonationEndpoint",
                    [this](const std::string&) { return ShowOutcome(Fortress().SendFortressDonation(Runes)); }),
                GuildRequestButton("SaveDefenseEndpoint", [this](const std::string&)
                    { return ShowOutcome(Fortress().SetFortressDefense(Logic::GetFortressDefense(Player()))); }),
                GuildRequestButton("InfoEndpoint",
                    [this](const std::string& guildId) { return ShowAnswer(Fortress().GetFortressInfo(guildId)); }),
                GuildRequestButton("DefenseEndpoint", [this](const std::string& guildId)
                    { return ShowAnswer(Fortress().GetFortressDefense(guildId, Social().Identity.SocialId())); }),
                GuildRequestButton("StashEndpoint",
                    [this](const std::string& guildId) { return ShowAnswer(Fortress().GetFortressStash(guildId)); }),
                GuildRequestButton("ClaimQuestEndpoint",
                    [this](const std::string&)
                    {
                        return ShowAnswer(Fortress().ClaimQuest({.QuestId = "DbgQuest",
                            .RunesAmount = 10,
                            .SoftCurrencyAmount = 500,
                            .PremiumCurrencyAmount = 50}));
                    }),
                // If the fortress is open when the message arrives, it loads its data again.
                Button("RefreshFortress",
                    [this] { return FireMessageSoon(Networking::MessageTypes::RefreshGuildFortress); }),
            },
            Results());
    }

private:
    Logic::GuildsFortressHandler& Fortress() const { return Social().GuildsFortress; }

    // Shows whether the request was successful, without the answer.
    template<class T>
    Task<> ShowOutcome(Task<Logic::ApiCallResult<T>> request)
    {
        return Show(std::move(request),
            [](const auto& result)
            {
                const bool hasResponded = result.ResultType == Logic::ApiCallResultType::ServerResponded;
                return Format(
                    "IsSuccess: {0}, Type: {1}", hasResponded ? "True" : "False", NameOfResult(result.ResultType));
            });
    }

    // The answers are long, so each value has its own line.
    template<class T>
    Task<> ShowAnswer(Task<Logic::ApiCallResult<T>> request)
    {
        return Show(std::move(request), [](const auto& result)
            { return IndentJson(Logic::DeveloperSessionMetadata::Serialize(result.Response.Get())); });
    }

    // Only guild members can send the request. For others, the message for critical errors appears.
    template<class SendRequest>
    DebugRow GuildRequestButton(std::string name, SendRequest sendRequest)
    {
        return Button(std::move(name),
            [this, sendRequest]() -> std::optional<Task<>>
            {
                if (const auto guild = Social().Guilds.GetGuild())
                    return sendRequest(guild->BaseInfo->GuildId);
                PushStateAbove(MessageBoxFactory::CreateCriticalErrorMessage(Context(), /*onClick=*/nullptr));
                return {};
            });
    }
};

DEVELOPER_MENU(GuildFortressMenu)

}
