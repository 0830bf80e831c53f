#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPayments.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Views/Guilds/CreateEditGuildViews.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildChatViews.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildInfoViews.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildSearchViews.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"
#include "Tovrask.Bravadon.Views/Profile/FlagSelectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileStatsStateUiView.h"

#include <list>
#include <set>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Views;
using LocalServer::Testing::SocialDevice;

class GuildMembershipTest : public GuildScreensTest
{
protected:
    const Networking::GuildInfoBase& Guild() const { return *Guilds().GetGuild()->BaseInfo; }
    GuildsSearchStateUiView& OpenSearch()
    {
        OpenTab();
        game.Tap(game.WaitFor<NoGuildHubStateUiView>(), "searchButton");
        auto& search = game.WaitFor<GuildsSearchStateUiView>();
        game.WaitUntil([&] { return search.Search().Results().GetNumberOfCells() > 1; }, "guilds");
        return search;
    }

    GuildLobbyStateUiView& OpenLobby()
    {
        OpenTab();
        game.Tap(game.WaitFor<GuildHubStateUiView>(), "guildInfoButton");
        return game.WaitFor<GuildLobbyStateUiView>();
    }

    GuildInfoStateUiView& OpenGuild(const std::string& id)
    {
        Machine().CurrentState()->PushState(Controllers::NewGuildInfoState(Context(), {id, ""}));
        return game.WaitFor<GuildInfoStateUiView>();
    }

    // A requirement that the player does not meet has another color than the other texts.
    static bool IsMissed(const GuildInfoStateUiView& page, const char* requirement)
    {
        const auto colorOf = [&](const char* text)
        { return page.property(text).value<Host::TextComponent*>()->Color(); };
        return colorOf(requirement) != colorOf("locationText");
    }

    static bool IsLocked(const ButtonComponent& button)
    {
        return button.property("look").toInt() == ButtonComponent::Grey;
    }

    void AskToJoin()
    {
        game.Tap("Ask to join");
        game.WaitUntil([this]
            { return game.IsReady() && Guilds().GetCachedMembershipInfo()->PendingJoinGuildRequest(); },
            "the request");
    }

    void FillWithGeneratedPlayers(const std::string& guildId)
    {
        auto& guilds = game.Server().Feature<LocalServer::GuildRegister>();
        LocalServer::StoredGuild& guild = *guilds.TryGet(guildId);
        for (const auto& player : game.Server().Feature<LocalServer::InventedPlayers>().all)
        {
            if (!guild.IsFull() && !guilds.GuildOf(player.socialId))
                guilds.Admit(guild, player.socialId);
        }
    }

    // Asks the server for a guild with this name, and agrees to its price. The server may refuse the name.
    void FoundAndPay(const char* name)
    {
        TypeName(name);
        game.Tap(game.WaitFor<CreateEditGuildStateUiView>(), "createGuildButton");
        game.WaitForScreen("MessageBoxState");
        game.Tap("Confirm");
        Pass(2);
    }

    void ChooseRoundCrest()
    {
        game.Tap(game.WaitFor<CreateEditGuildStateUiView>(), "crestCreationButton");
        game.WaitFor<GuildCrestSelectionStateUiView>();
        game.Tap(*game.FindAll<GuildCrestSelectionUiView>()[1]); // The second frame is round.
        game.Tap("Confirm");
        game.WaitForScreen("CreateEditGuild");
    }

    void TypeName(const std::string& name) const
    {
        game.Find<CreateEditGuildStateUiView>()->OnNameChange().Raise(name);
    }

    template<class T>
    void Await(const Task<T>& task)
    {
        game.WaitUntil([&] { return task.IsComplete(); }, "an answer");
    }

    void CreateGuild(Logic::GuildsHandler& guilds, const std::string& name,
        Networking::GuildApplicationType type = Networking::GuildApplicationType::RequiresApproval,
        const std::string& requiredLeague = "ForestLeague")
    {
        Networking::CreateUpdateGuildParams guild;
        guild.Name = name;
        guild.Description = "We fight at dawn. <b>Be there</b>, and bring your best army!";
        guild.CrestData = {"FrameRound", "CrestWolf", "PatternChevron"};
        guild.CountryFlag = "DE";
        guild.LeagueRequirement = requiredLeague;
        guild.ApplicationType = type;
        Await(guilds.CreateGuildAsync(guild));
        guilds.ResetNeedToShowGuildCompliance();
    }

    SocialDevice& Connect(const std::string& name)
    {
        SocialDevice& device = others.emplace_back(game.Server(), name);
        game.WaitUntil([&] { return device->IsSocialAvailable(); }, name);
        return device;
    }

    // This guild belongs to players that the server has generated. Everybody can join it.
    const std::string guildOfServer = "1";
    std::list<SocialDevice> others;
};

TEST_F(GuildMembershipTest, AFilterHidesGuildsUntilItIsReset)
{
    GuildsSearchStateUiView& search = OpenSearch();
    const RowList& results = search.Search().Results();
    const int all = results.GetNumberOfCells();

    // The player searches for full guilds in all countries.
    game.Tap(search, "advancedSearchButton");
    auto& filter = game.WaitFor<GuildAdvancedSearchStateUiView>();
    game.Tap(filter, "flagSelectionButton");
    game.WaitFor<FlagSelectionStateUiView>();
    game.Tap("Anywhere"); // For the flag of a guild, this choice is called "International".
    game.WaitUntilGone<FlagSelectionStateUiView>();
    filter.MinimumMembers().PreviousValue(); // the last option: full guilds
    game.Tap("Apply");
    game.WaitFor<GuildFilteredSearchCellUiView>();
    EXPECT_LT(results.GetNumberOfCells(), all);

    game.Tap("Reset");
    game.WaitUntilGone<GuildFilteredSearchCellUiView>();
    EXPECT_EQ(results.GetNumberOfCells(), all);

    // The player searches for guilds that require a higher league.
    game.Tap(search, "advancedSearchButton");
    game.WaitFor<GuildAdvancedSearchStateUiView>().LeagueRequirementCarousel().NextValue();
    game.Tap("Apply");
    game.WaitFor<GuildFilteredSearchCellUiView>();
    EXPECT_LT(results.GetNumberOfCells(), all);
    game.Tap(search, "advancedSearchButton");
    EXPECT_EQ(game.WaitFor<GuildAdvancedSearchStateUiView>().LeagueRequirementCarousel().GetSelectedIndex(), 1)
        << "The filter still has the chosen league.";
}

TEST_F(GuildMembershipTest, TheSearchMarksGuildsThatCannotBeJoined)
{
    using enum Networking::GuildApplicationType;
    CreateGuild(Connect("Ann")->Guilds, "Marsh Foxes", FreeToJoin);
    CreateGuild(Connect("Ben")->Guilds, "Marsh Owls", InviteOnly);
    const SearchPanelUiView& search = OpenSearch().Search();
    search.InputField().SetText("Marsh");
    game.Tap(search, "searchButton");
    game.WaitUntil([&] { return search.Results().GetNumberOfCells() == 2; }, "both guilds");

    std::map<std::string, bool> canBeJoined;
    for (const auto* guild : search.Results().VisibleCells<GuildInfoPanelCellUiView>())
        canBeJoined[TextOf(*guild, "guildName")] = guild->property("isAvailable").toBool();
    EXPECT_EQ(canBeJoined, (std::map<std::string, bool>{{"Marsh Foxes", true}, {"Marsh Owls", false}}));
}

TEST_F(GuildMembershipTest, AFailedSearchKeepsTheFormerResult)
{
    CreateGuild(Connect("General")->Guilds, "Night Wolves");
    const SearchPanelUiView& search = OpenSearch().Search();
    search.InputField().SetText("Night Wolves");
    game.Tap(search, "searchButton");
    game.WaitUntil([&] { return search.Results().GetNumberOfCells() == 1; }, "the guild");

    game.Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    { trouble.status = path.ends_with("/guild/v1/search") ? 400 : 0; };
    search.InputField().SetText("Nobody"); // Without the error, this search would find no guild.
    game.Tap(search, "searchButton");
    Pass(2);
    EXPECT_EQ(search.Results().GetNumberOfCells(), 1);
    EXPECT_FALSE(IsShown(search, "nothingFound"));
}

TEST_F(GuildMembershipTest, TheGuildButtonShowsABadgeForAnInvitation)
{
    Context().Application.OnboardingContext.CompletePvpTournament(); // Unlocks the guild button.
    const auto& button = Context().NavigationController->UiView().GetButton(Data::NavigationButtonType::Guild);
    const auto hasBadge = [&] { return IsShown(button, "notification"); };
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves");
    OpenSearch(); // This screen does not show invitations.
    EXPECT_FALSE(hasBadge());
    Await(general->Guilds.InvitePlayer(Social().Identity.SocialId()));
    game.WaitUntil(hasBadge, "the invitation");
    game.Tap("Battle"); // leads home
    game.WaitForHome();
    EXPECT_TRUE(hasBadge());

    game.Http().reachability = Host::Reachability::None;
    game.WaitUntil([&] { return button.IsLocked(); }, "the end of the connection");
    EXPECT_FALSE(hasBadge()) << "Without a connection, the invitation cannot be opened.";
    game.Http().reachability = Host::Reachability::LocalNetwork;
    game.WaitUntil(hasBadge, "the connection");

    OpenTab();
    game.WaitFor<NoGuildHubStateUiView>();
    Pass(0.5);
    EXPECT_FALSE(hasBadge()) << "The player sees the invitation on this screen.";
}

TEST_F(GuildMembershipTest, JoiningAnotherGuildWithdrawsTheRequest)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves");
    OpenGuild(general->Guilds.GetGuild()->BaseInfo->GuildId);
    AskToJoin();
    game.WaitUntil([&] { return general->Guilds.GetCachedJoinRequests().size() == 1; }, "the request at the general");
    OpenTab();
    game.WaitFor<NoGuildHubStateUiView>();

    OpenGuild(guildOfServer);
    Pass(0.5);
    game.Tap("Join");
    game.WaitForScreen("MessageBoxState"); // asks whether the request can be withdrawn
    game.Tap("Yes");
    game.WaitUntil([this] { return Guilds().GetGuild() != nullptr; }, "the guild");
    game.WaitUntilGone<GuildInfoStateUiView>();
    EXPECT_EQ(Guild().GuildId, guildOfServer);
    EXPECT_TRUE(general->Guilds.GetCachedJoinRequests().empty());
}

TEST_F(GuildMembershipTest, TheGuildTabShowsAndCancelsARequest)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves");
    OpenGuild(general->Guilds.GetGuild()->BaseInfo->GuildId);
    AskToJoin();
    OpenTab();
    const auto& tab = game.WaitFor<NoGuildHubStateUiView>();
    EXPECT_TRUE(game.Shows("Night Wolves"));
    EXPECT_TRUE(game.Shows("Expires in 13d 23h")) << "A request expires after 14 days.";
    game.Tap(tab, "guildPanelButton");
    game.WaitFor<GuildInfoStateUiView>();
    game.PressBack();
    game.WaitForScreen("NoGuildHubState");

    game.Tap(tab, "cancelRequestButton");
    game.WaitUntil([this] { return !game.Shows("Night Wolves"); }, "the end of the request");
    game.WaitUntil([&] { return general->Guilds.GetCachedJoinRequests().empty(); }, "the news at the general");
}

TEST_F(GuildMembershipTest, ARequestCanBeRepeatedAfterALostAnswer)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves");
    const auto& page = OpenGuild(general->Guilds.GetGuild()->BaseInfo->GuildId);
    game.Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    { trouble.cutsOff = path.find("/join/") != path.npos; }; // The server receives the request, but its answer is lost.
    game.Tap("Ask to join");
    game.WaitUntil([&] { return game.IsReady() && !general->Guilds.GetCachedJoinRequests().empty(); }, "the request");

    game.Http().onSent = nullptr;
    AskToJoin();
    EXPECT_TRUE(page.property("cancelRequestButton").value<ButtonComponent*>()->IsActive());
}

TEST_F(GuildMembershipTest, ARequestCanBeWithdrawnUntilItIsAccepted)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves");
    const auto& page = OpenGuild(general->Guilds.GetGuild()->BaseInfo->GuildId);
    AskToJoin();
    const auto& withdraw = *page.property("cancelRequestButton").value<ButtonComponent*>();
    game.Tap(withdraw);
    game.WaitUntil([&] { return !withdraw.IsActive(); }, "the end of the request");

    AskToJoin();
    EXPECT_TRUE(withdraw.IsActive());
    Await(general->Guilds.AcceptJoinRequest(Social().Identity.SocialId()));
    game.WaitUntil([this] { return Guilds().GetGuild() != nullptr; }, "the guild");
    EXPECT_FALSE(withdraw.IsActive());
}

TEST_F(GuildMembershipTest, AnAcceptedPlayerAppearsOnTheOpenPage)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves");
    const auto& page = OpenGuild(general->Guilds.GetGuild()->BaseInfo->GuildId);
    AskToJoin();
    EXPECT_TRUE(game.Shows("1/10 members")) << "the general";

    Await(general->Guilds.AcceptJoinRequest(Social().Identity.SocialId()));
    game.WaitUntil([this] { return Guilds().GetGuild() != nullptr; }, "the guild");
    EXPECT_TRUE(game.Shows("2/10 members"));
    EXPECT_EQ(page.Members().GetNumberOfCells(), 2);
}

TEST_F(GuildMembershipTest, AnInvitationLiftsTheRequirementsOfAGuild)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves", Networking::GuildApplicationType::InviteOnly, "LightLeague");
    // Without prestige, the player does not reach the Light League.
    Context().Application.Banker.TakeAllCurrency(Currencies().prestigePointsEntry->id);
    const auto& page = OpenGuild(general->Guilds.GetGuild()->BaseInfo->GuildId);
    const auto& join = *page.property("joinButton").value<ButtonComponent*>();
    game.WaitUntil([&] { return IsMissed(page, "typeText"); }, "the guild");
    EXPECT_TRUE(IsMissed(page, "requiredPointsText"));
    EXPECT_TRUE(IsLocked(join));
    game.Tap(join);
    EXPECT_TRUE(page.property("requiredPointsWobble").value<Host::Director*>()->IsPlaying())
        << "After a tap on the locked button, the requirement that is not met shakes.";

    Await(general->Guilds.InvitePlayer(Social().Identity.SocialId()));
    game.WaitUntil([&] { return !IsMissed(page, "typeText"); }, "the invitation");
    EXPECT_FALSE(IsMissed(page, "requiredPointsText"));
    EXPECT_TRUE(join.IsActive());
    EXPECT_FALSE(IsLocked(join));
}

TEST_F(GuildMembershipTest, TheJoinButtonIsLockedAfterAFullGuildRefuses)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves", Networking::GuildApplicationType::FreeToJoin);
    const std::string guildId = general->Guilds.GetGuild()->BaseInfo->GuildId;
    const auto& join = *OpenGuild(guildId).property("joinButton").value<ButtonComponent*>();
    game.WaitUntil([&] { return join.IsActive(); }, "the guild");
    EXPECT_FALSE(IsLocked(join));

    FillWithGeneratedPlayers(guildId); // The open page does not show the new members.
    game.Tap("Join");
    game.WaitUntil([&] { return game.IsReady() && IsLocked(join); }, "the lock");
}

TEST_F(GuildMembershipTest, AWithdrawnInvitationLeavesTheOpenList)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves");
    const std::string player = Social().Identity.SocialId();
    Await(general->Guilds.InvitePlayer(player));
    OpenTab();
    game.Tap(game.WaitFor<NoGuildHubStateUiView>(), "pendingInvitationButton");
    const RowList& invitations = game.WaitFor<GuildsJoinInvitesStateUiView>().Invitations();
    const int before = invitations.GetNumberOfCells();
    Await(general->Guilds.CancelInviteRequest(player));
    game.WaitUntil([&] { return invitations.GetNumberOfCells() == before - 1; }, "the end of the invitation");
}

TEST_F(GuildMembershipTest, TheProfileOfAMemberChangesAfterAKick)
{
    CreateGuild(Guilds(), "Day Owls", Networking::GuildApplicationType::FreeToJoin);
    SocialDevice& ann = Connect("Ann");
    Await(ann->Guilds.JoinGuild(Guild().GuildId));
    game.WaitUntil([this] { return Guild().MemberCount == 2; }, "Ann");
    Machine().CurrentState()->PushState(Controllers::NewPlayerProfileStatsState(Context(), {ann.Id(), ""}));
    const auto& profile = game.WaitFor<PlayerProfileStatsStateUiView>();
    const auto offers = [&](const char* button)
    { return profile.Actions().property(button).value<ButtonComponent*>()->IsActive(); };
    game.WaitUntil([&] { return offers("kickButton"); }, "the member");
    EXPECT_FALSE(IsShown(profile.Header(), "guildInfo"))
        << "The kick button already shows that Ann is in the player's guild.";

    Await(Guilds().KickMember(ann.Id()));
    game.WaitUntil([&] { return offers("inviteButton"); }, "the end of the membership");
}

TEST_F(GuildMembershipTest, DecliningTheLastInvitationLeadsBack)
{
    SocialDevice& general = Connect("General");
    CreateGuild(general->Guilds, "Night Wolves");
    Await(general->Guilds.InvitePlayer(Social().Identity.SocialId()));
    OpenTab();
    game.Tap(game.WaitFor<NoGuildHubStateUiView>(), "pendingInvitationButton");
    game.WaitFor<GuildsJoinInvitesStateUiView>();

    // The player declines each invitation before the page of the guild has loaded.
    game.Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.find("/guild/v1/get/") != path.npos)
            trouble.delay = TimeSpan::FromHours(1);
    };
    // Guilds that the server has generated send invitations, too.
    while (!Guilds().GetCachedMembershipInfo()->IncomingGuildInvites.empty())
    {
        game.Tap(game.WaitFor<GuildInfoPanelCellUiView>());
        game.WaitFor<GuildInfoStateUiView>().OnDeclineInvitationButtonClicked().Raise();
        game.WaitUntilGone<GuildInfoStateUiView>();
    }
    game.WaitForScreen("NoGuildHubState");
}

TEST_F(GuildMembershipTest, OnlyASuccessfulFoundingIsPaid)
{
    constexpr int Price = 100;

    CreateGuild(Connect("General")->Guilds, "Night Wolves");
    Give(Currencies().premiumCurrency, 5 * Price);
    const int gems = Gems();
    game.Tap(OpenSearch(), "createGuildButton");
    ChooseRoundCrest(); // A guild cannot be founded without a crest.

    TypeName("ab");
    auto& form = game.WaitFor<CreateEditGuildStateUiView>();
    form.OnDescriptionChange().Raise("Sh1theads welcome!");
    game.Tap(form, "createGuildButton");
    Pass(0.5);
    EXPECT_EQ(Machine().CurrentState()->Id(), "CreateEditGuild")
        << "The name and the description are not allowed, so the game does not ask for the payment.";
    EXPECT_TRUE(game.Shows("The name is too short."));
    EXPECT_TRUE(game.Shows("That contains a banned word."));
    form.OnDescriptionChange().Raise("Everybody is welcome!");

    FoundAndPay("Night Wolves");
    EXPECT_EQ(Gems(), gems);
    EXPECT_TRUE(game.Shows("Another guild has a similar name."));

    FoundAndPay("Day Owls");
    ASSERT_TRUE(Guilds().GetGuild());
    EXPECT_EQ(Guild().Name, "Day Owls");
    EXPECT_EQ(Gems(), gems - Price);
    EXPECT_FALSE(game.Find<CreateEditGuildStateUiView>());
}

TEST_F(GuildMembershipTest, WithoutEnoughGemsTheGuildFormOpensTheShop)
{
    constexpr int Price = 100;

    Context().Application.Banker.TakeAllCurrency(Currencies().premiumCurrency->id);
    game.Tap(OpenSearch(), "createGuildButton");
    const auto& form = game.WaitFor<CreateEditGuildStateUiView>();
    EXPECT_TRUE(TextOf(form, "costButtonText").ends_with(" " + std::to_string(Price)));
    EXPECT_FALSE(form.property("canAfford").toBool());
    game.Tap(form, "createGuildButton");
    game.WaitForScreen("ShopGoldGemState");

    Give(Currencies().premiumCurrency, Price);
    game.PressBack();
    game.WaitForScreen("CreateEditGuild");
    EXPECT_TRUE(form.property("canAfford").toBool()) << "The player has bought enough gems.";
}

TEST_F(GuildMembershipTest, ANewGuildIsAsThePlayerDescribesIt)
{
    Give(Currencies().premiumCurrency, 1000); // more than a new guild costs
    game.Tap(OpenSearch(), "createGuildButton");
    ChooseRoundCrest();
    auto& form = game.WaitFor<CreateEditGuildStateUiView>();
    game.Tap(form, "flagSelectionButton");
    game.WaitFor<FlagSelectionStateUiView>();
    game.Type("Japan");
    game.Tap("Japan");
    game.WaitUntilGone<FlagSelectionStateUiView>();
    form.OnDescriptionChange().Raise("We fight at dawn.");
    form.TypeCarousel().NextValue();        // from "Open" to "Invite-only"
    form.RequirementCarousel().NextValue(); // from the Forest League to the Light League
    FoundAndPay("Day Owls");

    ASSERT_TRUE(Guilds().GetGuild());
    EXPECT_EQ(Guild().CrestData.FrameId, "FrameRound");

    // This page is for other players. Before some of these texts, there is a flag or a number.
    const auto& page = OpenGuild(Guild().GuildId);
    game.WaitUntil([&] { return !TextOf(page, "guildNameText").empty(); }, "the page");
    const std::pair<const char*, const char*> texts[] = {
        {"guildNameText", "Day Owls"},
        {"guildDescriptionText", "We fight at dawn."},
        {"locationText", "Japan"},
        {"typeText", "Invite-only"},
        {"requiredPointsText", "Dawnspire"}, // the name of the Light League
        {"guildMembersText", "1/10 members"},
    };
    for (const auto& [part, end] : texts)
        EXPECT_TRUE(TextOf(page, part).ends_with(end)) << part << " shows " << TextOf(page, part);
}

TEST_F(GuildMembershipTest, EditingAGuildIsFreeIfItsNameStays)
{
    CreateGuild(Guilds(), "Cock of the Walk"); // as if the guild had been founded before its name was forbidden
    const int gems = Gems();
    const std::string description = Guilds().GetGuild()->Description;
    auto& lobby = OpenLobby();
    Guilds().GetGuild()->BaseInfo->LeagueRequirement = "LavaLeague"; // The general has not reached this league.
    game.Tap(lobby, "editButton");
    auto& form = game.WaitFor<CreateEditGuildStateUiView>();
    form.TypeCarousel().PreviousValue(); // chooses "only with an invitation"
    TypeName("Cock of the Walk ");       // The space at the end does not make the name new.
    game.Tap(form, "createGuildButton");
    game.WaitUntilGone<CreateEditGuildStateUiView>();
    EXPECT_EQ(Guild().ApplicationType, Networking::GuildApplicationType::InviteOnly);
    EXPECT_EQ(Guild().Name, "Cock of the Walk");
    EXPECT_EQ(Guild().LeagueRequirement, "LavaLeague");
    EXPECT_EQ(Guilds().GetGuild()->Description, description);
    EXPECT_EQ(Gems(), gems);
}

TEST_F(GuildMembershipTest, RenamingAGuildCostsGemsAndShowsTheNewName)
{
    constexpr int Price = 50;

    CreateGuild(Guilds(), "Day Owls");
    Give(Currencies().premiumCurrency, Price);
    const int gems = Gems();
    game.Tap(OpenLobby(), "editButton");
    game.WaitFor<CreateEditGuildStateUiView>();
    FoundAndPay("Night Owls");
    game.WaitForScreen("GuildLobbyState");
    EXPECT_EQ(Gems(), gems - Price);
    EXPECT_TRUE(game.Shows("Night Owls"));
}

TEST_F(GuildMembershipTest, TheGeneralAcceptsOneRequestAndDeclinesTheOthers)
{
    CreateGuild(Guilds(), "Day Owls");
    for (const char* name : {"Ann", "Ben", "Cid"})
        Await(Connect(name)->Guilds.JoinGuild(Guild().GuildId));
    auto& lobby = OpenLobby();

    game.Tap(lobby, "joinRequestsButton");
    auto& requests = game.WaitFor<GuildJoinRequestsPopupStateUiView>().Requests();
    game.Tap(*requests.VisibleCells<SocialUserCellUiView>().front(), "acceptButton");
    game.WaitUntil([this] { return Guild().MemberCount == 2; }, "a second member");
    game.Tap(*requests.VisibleCells<SocialUserCellUiView>().front(), "denyButton");
    game.Tap("Decline"); // confirms
    game.WaitUntil([&] { return requests.GetNumberOfCells() == 1; }, "the end of the second request");
    game.Tap("Decline all");
    game.WaitForScreen("MessageBoxState");
    game.Tap("Confirm");
    game.WaitForScreen("GuildLobbyState");
    EXPECT_TRUE(Guilds().GetCachedJoinRequests().empty());
    EXPECT_EQ(lobby.Members().GetNumberOfCells(), 2) << "The lobby shows the general and the new member.";
}

TEST_F(GuildMembershipTest, ARequestShowsBadgesUntilTheGeneralSeesIt)
{
    Context().Application.OnboardingContext.CompletePvpTournament(); // Unlocks the guild button.
    const auto& button = Context().NavigationController->UiView().GetButton(Data::NavigationButtonType::Guild);
    CreateGuild(Guilds(), "Day Owls");
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();
    EXPECT_FALSE(IsShown(button, "notification"));
    Await(Connect("Ann")->Guilds.JoinGuild(Guild().GuildId));
    game.WaitUntil([&] { return IsShown(button, "notification"); }, "the badge for the request");

    // The badges lead the general to the request.
    OpenTab();
    const auto& hub = game.WaitFor<GuildHubStateUiView>();
    EXPECT_TRUE(IsShown(hub, "guildInfoNotification"));
    game.Tap(hub, "guildInfoButton");
    const auto& lobby = game.WaitFor<GuildLobbyStateUiView>();
    EXPECT_TRUE(IsShown(lobby, "joinButtonNotification"));
    game.Tap(lobby, "joinRequestsButton");
    RowList& requests = game.WaitFor<GuildJoinRequestsPopupStateUiView>().Requests();
    EXPECT_EQ(TextOf(*requests.VisibleCells<SocialUserCellUiView>().front(), "nameText"), "Ann");

    game.PressBack();
    game.WaitForScreen("GuildLobbyState");
    EXPECT_FALSE(IsShown(lobby, "joinButtonNotification"));
    game.PressBack();
    game.WaitForScreen("GuildHubState");
    EXPECT_FALSE(IsShown(hub, "guildInfoNotification"));
    EXPECT_FALSE(IsShown(button, "notification"));
}

TEST_F(GuildMembershipTest, TheLobbyShowsWhoIsOnline)
{
    CreateGuild(Guilds(), "Day Owls", Networking::GuildApplicationType::FreeToJoin);
    SocialDevice& ann = Connect("Ann");
    Await(ann->Guilds.JoinGuild(Guild().GuildId));
    game.WaitUntil([this] { return Guild().MemberCount == 2; }, "Ann");
    RowList& members = OpenLobby().Members();
    const auto activityOfAnn = [&]
    { return TextOf(*members.VisibleCells<GuildMemberCellUiView>().back(), "lastActiveText"); };
    EXPECT_EQ(TextOf(members.VisibleCells<GuildMemberCellUiView>().back()->User(), "nameText"), "Ann");
    EXPECT_EQ(activityOfAnn(), "Online");
    EXPECT_TRUE(game.Shows("Online: 2"));

    ann->StopConnection();
    // The text shows whole minutes, and at least one minute.
    game.WaitUntil([&] { return activityOfAnn() == "Active 1m ago"; }, "the end of Ann's visit");
    EXPECT_TRUE(game.Shows("Online: 1"));
}

TEST_F(GuildMembershipTest, TheLastMemberIsWarnedThatTheGuildEnds)
{
    CreateGuild(Guilds(), "Day Owls");
    OpenLobby();
    game.Tap("Leave");
    game.WaitFor<GuildLeavePopupStateUiView>();
    EXPECT_TRUE(game.Shows("You're the last member, so the guild will be deleted."));
}

TEST_F(GuildMembershipTest, ADeclinedPlayerCanBeInvitedLater)
{
    CreateGuild(Guilds(), "Day Owls");
    SocialDevice& ben = Connect("Ben");
    Await(ben->Guilds.JoinGuild(Guild().GuildId));

    // The general declines on Ben's profile.
    auto& lobby = OpenLobby();
    game.Tap(lobby, "joinRequestsButton");
    auto& requests = game.WaitFor<GuildJoinRequestsPopupStateUiView>().Requests();
    game.Tap(*requests.VisibleCells<SocialUserCellUiView>().front(), "viewUserButton");
    game.Tap(game.WaitFor<PlayerProfileStatsStateUiView>().Actions(), "declineButton");
    game.Tap("Decline"); // confirms
    game.WaitForScreen("PlayerProfileStatsState");
    game.PressBack();
    game.WaitForScreen("GuildJoinRequestsPopupState");
    EXPECT_EQ(requests.GetNumberOfCells(), 0) << "Ben disappears from the list.";
    game.PressBack();

    // The general finds Ben by his name, and invites him on his profile.
    game.Tap(lobby, "inviteButton");
    const SearchPanelUiView& search = game.WaitFor<AddGuildMemberStateUiView>().Search();
    game.Type("Ben");
    game.Tap(search, "searchButton");
    game.Tap(game.WaitFor<PotentialGuildMemberCellUiView>().User(), "viewUserButton");
    EXPECT_FALSE(ben->Guilds.HasGuildInvitation(Guild().GuildId));
    game.Tap("Invite to guild");
    game.WaitUntil([&] { return ben->Guilds.HasGuildInvitation(Guild().GuildId); }, "the invitation");
}

TEST_F(GuildMembershipTest, OwnChatMessagesArriveUnchangedAndAreNotNew)
{
    Context().Application.OnboardingContext.CompletePvpTournament(); // Unlocks the guild button.
    EnterGuild();
    Pass(1);
    game.Tap("Guild"); // In the guild's hub, this button opens the chat.
    auto& chat = game.WaitFor<GuildsChatStateUiView>();
    const Host::ScrollList& list = chat.ScrollerView().Scroller();

    // The tag is a part of the message. It only loses its effect when the message is shown.
    const std::string text = "<color=red>Who is in</color> for tonight's battles? I need two more wins!";
    chat.Messagebox().SetText(text);
    chat.OnSubmitMessageClicked().Raise();
    Pass(1.5);
    EXPECT_EQ(chat.Messagebox().GetInputFieldText(), "") << "The input field is empty after sending.";
    EXPECT_EQ(Social().ChatDataProvider.GetMessageHistory().back().Text->Text, text);
    EXPECT_NEAR(list.Position(), list.LastPosition(), 1) << "The list scrolls to the message.";
    EXPECT_FALSE(Social().ChatDataProvider.HasNewMessages()) << "The player's own message is not new.";
}

TEST_F(GuildMembershipTest, AChatMessageThatCannotBeSentStaysInTheInputField)
{
    EnterGuild();
    OpenTab();
    auto& chat = game.WaitFor<GuildsChatStateUiView>();
    chat.Messagebox().SetText("  ");
    game.Tap(chat.Messagebox(), "searchButton"); // sends the message
    EXPECT_EQ(chat.Messagebox().GetInputFieldText(), "  ") << "A message needs at least one word.";

    Social().StopConnection();
    chat.Messagebox().SetText("lost?");
    chat.OnSubmitMessageClicked().Raise();
    EXPECT_EQ(chat.Messagebox().GetInputFieldText(), "lost?") << "There is no connection.";
}

TEST_F(GuildMembershipTest, LostChatMessagesReturnToTheInputField)
{
    EnterGuild();
    OpenTab();
    auto& chat = game.WaitFor<GuildsChatStateUiView>();
    const auto send = [&](const std::string& text)
    {
        chat.Messagebox().SetText(text);
        chat.OnSubmitMessageClicked().Raise();
        EXPECT_EQ(chat.Messagebox().GetInputFieldText(), "");
    };
    send("It arrives.");
    Pass(1);

    // From now on, nothing reaches the server. The game needs some time to notice this.
    game.Http().onSent = [](const std::string&, LocalServer::Trouble& trouble)
    { trouble.delay = TimeSpan::FromHours(1); };
    send("Hello?");
    send("Anybody there?");
    game.WaitUntil([this] { return !Social().MessageHandler.IsConnected(); }, "the end of the connection");

    game.Http().onSent = nullptr;
    game.WaitUntil([&] { return chat.Messagebox().GetInputFieldText() == "Hello?"; }, "the lost text");
    chat.OnSubmitMessageClicked().Raise();
    EXPECT_EQ(chat.Messagebox().GetInputFieldText(), "Anybody there?")
        << "The next lost text follows when the first one is sent.";
}

// What a game leaves on the disk if it is interrupted while a guild is being founded.
struct Interruption
{
    std::string moment;
    Host::Testing::MemoryFiles files;
};

Logic::SocialContext& WaitForGuilds(PlayedGame& game)
{
    game.WaitForHome();
    Logic::SocialContext& social = *game.Scene().Context().Application.Social;
    game.WaitUntil([&] { return social.IsSocialAvailable() && social.Guilds.IsDataLoaded(); }, "the guilds");
    return social;
}

int GemsOf(const PlayedGame& game) { return Logic::GetCurrencyBalance(game.Player(), "PremiumCurrency"); }

// Founds a guild on a slow disk. The server and the player are saved one after the other. After each of these writes,
// the game could be killed, or the power could fail.
std::vector<Interruption> FoundGuildWithInterruptions(PlayedGame& game, const Logic::Price& price)
{
    std::vector<Interruption> interruptions;
    const auto remember = [&](const std::string& moment, const Host::Testing::MemoryFiles& disk)
    {
        if (std::ranges::any_of(interruptions, [&](const auto& earlier) { return earlier.files.files == disk.files; }))
            return; // The same files have the same result.

        interruptions.emplace_back().moment = moment;
        interruptions.back().files.files = disk.files;
    };
    int writes = 0;
    game.Files().secondsOfWrite = 1;
    game.Files().onWritten = [&](const Host::Testing::MemoryFiles& disk, std::string_view path)
    {
        if (path != "server/guilds.json" && path != "Preferences/PlayerPrefs.json")
            return;
        const std::string write = "write " + std::to_string(++writes);
        remember("killed after " + write, disk);
        remember("power cut after " + write, disk.AfterPowerCut(path));
    };

    const int gemsBefore = GemsOf(game);
    Networking::CreateUpdateGuildParams guild;
    guild.Name = "Day Owls";
    const auto answer = WaitForGuilds(game).GuildPayments.Found(guild, price);
    game.WaitUntil([&] { return answer.IsComplete() && GemsOf(game) < gemsBefore; }, "the price");
    game.Pass(5);
    game.Files().onWritten = nullptr;
    return interruptions;
}

TEST(GuildFoundation, IsPaidExactlyIfTheGuildExists)
{
    constexpr int Price = 100;

    int gemsBefore = 0;
    std::vector<Interruption> interruptions;
    {
        PlayedGame game;
        WaitForGuilds(game);
        const Logic::ApplicationContext& application = game.Scene().Context().Application;
        const auto* gems = application.Catalogs.CurrenciesCatalog->premiumCurrency;
        application.Banker.GiveCurrency({gems, 5 * Price});
        game.Pass(1); // saves the player
        gemsBefore = GemsOf(game);
        interruptions = FoundGuildWithInterruptions(game, {gems, Price});
    }

    std::set<bool> outcomes;
    for (const Interruption& interruption : interruptions)
    {
        PlayedGame game(interruption.files);
        const bool hasGuild = WaitForGuilds(game).Guilds.GetGuild() != nullptr;
        EXPECT_EQ(gemsBefore - GemsOf(game), hasGuild ? Price : 0) << interruption.moment;
        outcomes.insert(hasGuild);
    }
    EXPECT_EQ(outcomes.size(), 2u) << "Early interruptions prevent the guild, and late ones do not.";
}

}

}
