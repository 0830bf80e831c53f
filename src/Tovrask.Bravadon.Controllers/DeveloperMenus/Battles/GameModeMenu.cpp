#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesArray.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ArmyDraftScreens.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Battles/BoardModifiers.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/MockTournaments.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Social/SocialProviderHelper.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

// Chooses the type of the next tournament, and starts tournaments against an invented friend.
class GameModeMenu : public StateDeveloperMenu<HomeStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return Join(
            EntryToggles(
                Catalogs().TournamentsCatalog->entries,
                [this](const Config::TournamentCatalogEntry& type)
                { return type.id == Player().SelectedTournamentTypeId; },
                [this](const Config::TournamentCatalogEntry& type) { Player().SelectedTournamentTypeId = type.id; }),
            {
                Button("StartDraft", [this] { StartDraft(/*timeout=*/{}); }),
                Button("StartDraftWithTimer", [this] { StartDraft(TimeSpan::FromMinutes(1)); }),
                Button("StartMockedSocialBestOf1Tournament",
                    [this] { StartMockedSocialTournament(/*numberOfRounds=*/1); }),
                Button("StartMockedSocialBestOf3Tournament",
                    [this] { StartMockedSocialTournament(/*numberOfRounds=*/3); }),
                Button("ResetUnlocks", [this] { Player().UnlockedUnlockablesIdList.Clear(); }),
                Button("SetGameModesWithRotational", [this] { SetGameModes(/*hasRotational=*/true); }),
                Button("SetGameModesWithoutRotational", [this] { SetGameModes(/*hasRotational=*/false); }),
            });
    }

private:
    static constexpr int NumberOfChampions = 10;
    static constexpr int RoundsAfterDraft = 7;
    static constexpr const char* SocialIdOfFriend = "EPG_WCOVDKXP_UE";

    void StartDraft(std::optional<TimeSpan> timeout)
    {
        const auto& stamina = Application().Configurations.Get(&BackendConfigs::CdnItemConfigs::ChampionsStaminaConfig);
        // Keeps this menu alive until the draft has ended.
        const auto menu = std::static_pointer_cast<GameModeMenu>(shared_from_this());
        PushStateAbove(NewArmyDraftState(Context(),
            {
                .StaminaTournamentParams = {{.ChampionsStaminaConfig = stamina,
                    .MaxNumberOfBattles = RoundsAfterDraft,
                    .ArmySize = NumberOfChampions}},
                .Timeout = timeout,
                .ContinueDraftRequested = [menu](const Ref<Data::ArmyCollectionData>& draft)
                { menu->StartMockedSocialTournament(RoundsAfterDraft, draft); },
            }));
    }

    // If `draft` is null, the player's own collection is used.
    void StartMockedSocialTournament(int numberOfRounds, Ref<Data::ArmyCollectionData> draft = nullptr) const
    {
        const auto parameters = NewSocialParameters(numberOfRounds);
        if (draft)
        {
            const Data::ArmyCharacterData& hero = *draft->Heroes.front();
            parameters->CustomArmyDeck = Logic::MakeDecksWithHeroOnly(hero.Id, hero.Level);
            parameters->CustomArmyCollection = draft;
            parameters->UseChampionsStamina = true;
        }

        PretendChallenge(numberOfRounds);
        TournamentStarter(ScreenMachine(), Context())
            .StartTournament(parameters, {NewMockOpponent("Darivivava", /*round=*/1)});
    }

    Ref<Data::TournamentParametersData> NewSocialParameters(int numberOfRounds) const
    {
        const auto rules = Application().Tournament.ConfigurationProvider.GetConfig(
            MenuContent::FriendlyTournament, /*parameters=*/nullptr);
        const auto parameters =
            New<Data::TournamentParametersData>(MenuContent::FriendlyTournament, rules->GetDefaultArenaId());
        parameters->NumberOfRounds = (numberOfRounds + 1) / 2; // the rounds that a player must win
        parameters->IsSocial = true;
        parameters->FocusMode = true;
        parameters->Modifiers = {New<Data::ArmySizeLimitOverrideData>(NumberOfChampions)};
        parameters->TournamentTimers = New<Data::TournamentTimersData>();
        parameters->TournamentTimers->NextBattleTimer = 120; // Both timers are in seconds.
        parameters->TournamentTimers->TransitionalScreensTimer = 10;
        return parameters;
    }

    // The mocked social server accepts the challenge in place of the friend.
    void PretendChallenge(int numberOfRounds) const
    {
        const auto challenge = New<Networking::SocialTournamentParams>();
        challenge->NumberOfChampions = NumberOfChampions;
        challenge->FriendlyChallengeId = MenuContent::FriendlyChallenge;
        challenge->NumberOfRounds = numberOfRounds;

        SocialProviderHelper(Context()).SetLocalMock(Logic::LocalMockNetworkSimulationMode::GoodNoErrors);
        Logic::SocialContext& social = *Application().Social;
        social.Challenges.EndPendingChallenge();
        social.Challenges.CreateChallengeRequest(SocialIdOfFriend, challenge);
        social.LocalMockMessages()->FireTournamentStartEvent(challenge);
        Require(social.Challenges.HasActiveTournament(), "The mock of the social server has not begun the tournament.");
    }

    void SetGameModes(bool hasRotational) const
    {
        const auto tables =
            Require(Application().Configurations.CdnItemConfigs, "The backend's tables are not loaded yet.");

        const auto mode = [](const char* id, const char* unlockable, bool isRotational)
        {
            const auto values = New<BackendConfigs::GameModeValues>();
            values->GameModeId = id;
            values->UnlockableId = unlockable;
            values->IsRotational = isRotational;
            return values;
        };
        const auto modes = New<BackendConfigs::GameModesArray>();
        modes->GameModeValues = {
            mode(MenuContent::Tournament, /*unlockable=*/"", /*isRotational=*/false),
            mode(MenuContent::RankedTournament, MenuContent::RankedMode, /*isRotational=*/false),
        };
        if (hasRotational)
            modes->GameModeValues.Add(
                mode(MenuContent::GauntletTournament, MenuContent::RotationalSlot, /*isRotational=*/true));
        tables->GameModesConfig = modes;
    }
};

DEVELOPER_MENU(GameModeMenu)

}
