#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"

#include <QtCore/QRegularExpression>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Controllers::MessageBoxFactory;

class NoticesTest : public RewardsTest
{
protected:
    // Checks the texts of the screen above the home screen, then closes it.
    void ExpectReadableNotice()
    {
        // Finds texts that still contain a text key, a placeholder, or a tag from a name.
        static const QRegularExpression unfinished(R"(^\w+[._]\w|\{\d\}|<size=400>)");
        game.WaitUntil([this] { return game.IsReady() && Machine().CurrentState() != Machine().RootState(); });
        for (auto* text : Machine().CurrentState()->BaseUiView()->Transform().FindAll<Host::TextComponent>())
        {
            if (!text->IsActiveInHierarchy())
                continue;
            EXPECT_FALSE(QString::fromStdString(text->Text()).contains(unfinished)) << text->Text();
            EXPECT_FALSE(text->IsCutOff()) << text->Text();
        }
        Machine().PopToRoot();
        game.WaitUntilReady();
    }

    void ExpectReadableTooltip()
    {
        const auto& tooltip = game.WaitFor<Views::SimpleInfoTooltipUiView>();
        EXPECT_NE(tooltip.property("descriptionText").value<Host::TextComponent*>()->Text(), "")
            << "The tooltip explains nothing.";
        const QQuickItem& stage = game.test.stage.Root();
        const auto& bubble = *tooltip.property("content").value<QQuickItem*>();
        EXPECT_TRUE(stage.boundingRect().contains(bubble.mapRectToItem(&stage, bubble.boundingRect())))
            << "A part of the tooltip is outside of the window.";
        ExpectReadableNotice();
    }
};

TEST_F(NoticesTest, EveryMessageBoxHasReadableTexts)
{
    Controllers::Context& context = Context();
    const std::string name = "<size=400>Tom"; // A player may choose such a name. The tag must not have an effect.
    const std::string nameWithFlag = "Tom";   // for functions whose callers have already removed the tags
    const Controllers::State boxes[] = {
        CreateExitGameMessage(context),
        CreateUpdateAvailableMessage(context),
        CreateServerMaintenanceMessage(context),
        CreateAcceptRestoreAreYouSureMessage(context, {}, DateTime::UtcNow()),
        CreateAcceptRestoreAreYouSureMessage(context, {}, std::nullopt),
        CreateDenyRestoreAreYouSureMessage(context, {}, DateTime::UtcNow()),
        CreateDenyRestoreAreYouSureMessage(context, {}, std::nullopt),
        CreateNotificationAuthorizationInNativeSettingsMessage(context),
        CreateAdjusterVisibilityMessage(context),
        CreateResumeTournamentMessage(context),
        CreateSeasonEndedMessage(context),
        CreateNewRecruitMessage(context),
        CreateChestInfoMessage(context, {}),
        CreateMysteryCardsInfoMessage(context, {}),
        CreateFriendLimitReachedMessage(context),
        CreateFriendReferralSuccessfulMessage(context, name),
        CreateFriendMismatchVersionMessage(context),
        CreatePlayerIsBusyMessage(context, name),
        CreateFriendlyChallengeDeclinedMessage(context),
        CreateFriendlyChallengeDisconnectMessage(context),
        CreateCriticalErrorMessage(context, {}),
        CreatePlayerSocialTournamentDisconnectedMessage(context, {}),
        CreateUserSocialTournamentDisconnectedMessage(context, nameWithFlag, {}),
        CreateSocialOpponentForfeitMessage(context, nameWithFlag, {}),
        CreateSocialTimeUpMessage(context, nameWithFlag),
        CreateKickedFromGuildMessage(context),
        OpenKickPlayerFromGuildConfirmationMessage(context, name, {}),
        CreateRejectGuildJoinRequestsMessage(context, {}),
        CreateRejectGuildJoinRequestMessage(context, nameWithFlag, {}),
        OpenPayForGuildCreationConfirmationMessage(context, "500", "gold", {}),
        OpenPayForGuildEditingConfirmationMessage(context, "500", "gold", {}),
        CreateCancelPendingRequestMessage(context, {}),
    };
    for (const Controllers::State& box : boxes)
    {
        SCOPED_TRACE(NameOfValue(As<Controllers::MessageBoxStateController>(box)->Type));
        Machine().CurrentState()->PushState(box);
        ExpectReadableNotice();
    }
}

TEST_F(NoticesTest, QuickTapsDoNotConfirmFinalDecisions)
{
    int confirmations = 0;
    const auto confirm = [&] { ++confirmations; };
    const Controllers::State questions[] = {
        CreateAcceptRestoreAreYouSureMessage(Context(), confirm, std::nullopt),
        CreateDenyRestoreAreYouSureMessage(Context(), confirm, std::nullopt),
        CreateCancelTournamentMessage(Context(), "events.quit_tournament", "events.quit_tournament", confirm),
        OpenKickPlayerFromGuildConfirmationMessage(Context(), "Tom", confirm),
        CreateRejectGuildJoinRequestsMessage(Context(), confirm),
        CreateRejectGuildJoinRequestMessage(Context(), "Tom", confirm),
        OpenPayForGuildCreationConfirmationMessage(Context(), "500", "gold", confirm),
        OpenPayForGuildEditingConfirmationMessage(Context(), "500", "gold", confirm),
    };
    for (const Controllers::State& question : questions)
    {
        confirmations = 0;
        Machine().CurrentState()->PushState(question);
        const auto& box = game.WaitFor<Views::MessageBoxStateUiView>();
        SCOPED_TRACE(box.property("messageText").value<Host::TextComponent*>()->Text());
        const auto& button = *box.property("mainButton").value<QQuickItem*>();

        // The player was already tapping when the question appeared, and goes on for a moment.
        for (int tap = 0; tap < 3; ++tap)
        {
            Pass(0.2);
            game.test.Tap(button);
            ASSERT_EQ(confirmations, 0);
        }

        game.Tap(button); // waits until the button accepts taps
        EXPECT_EQ(confirmations, 1);
        Machine().PopToRoot();
        game.WaitUntilReady();
    }
}

TEST_F(NoticesTest, EveryTooltipHasReadableTexts)
{
    using Creator = Controllers::TooltipCreator;
    Creator tooltips(Context(), Machine(), *Machine().CurrentState());
    const Creator::Place place{&game.Find<Views::CurrencyStatusUiView>()->OptionsButton()};
    for (const auto present : {&Creator::PresentPowerMeterTooltip, &Creator::PresentLockedHpTooltip,
             &Creator::PresentFormationsTooltip, &Creator::PresentPastSeasonInfoTooltip,
             &Creator::PresentLeaderboardInfoTooltip, &Creator::PresentUnlockAvatarsTooltip,
             &Creator::PresentUnlockFramesTooltip, &Creator::PresentCannotForfeitTournamentTooltip})
    {
        (tooltips.*present)(place);
        ExpectReadableTooltip();
    }

    using enum Data::StageRewardType;
    for (const Data::StageRewardType reward : {Prestige, Currency, Card, Recruit, Chest})
    {
        tooltips.PresentStageRewardTooltip(place, reward);
        ExpectReadableTooltip();
    }
}

TEST(NewRecruitMessage, IsNotShownAgainAfterTheGameWasKilled)
{
    Host::Testing::MemoryFiles filesOfKilledGame;
    int seen = 0;
    {
        PlayedGame game;
        game.WaitForHome();
        const Controllers::Context& context = game.Context();
        context.User.CurrentPlayer()->LastNewRecruitSeen = 0;
        context.Application.Players.SavePlayer(*context.User.CurrentPlayer());
        game.Push([](Controllers::Context& context) { return CreateNewRecruitMessage(context); });
        game.Step(0.1);
        filesOfKilledGame = game.Files(); // as if the game was killed while the message was opening
        seen = game.Player().LastNewRecruitSeen;

        // The copied files do not contain what follows: a tap anywhere closes the message.
        game.Tap(game.WaitFor<Views::MessageBoxStateUiView>(), "anywhereButton");
        game.WaitForScreen("HomeState");
    }
    EXPECT_GT(seen, 0);

    PlayedGame game(filesOfKilledGame);
    game.WaitForHome();
    EXPECT_EQ(game.Player().LastNewRecruitSeen, seen);
    EXPECT_EQ(game.Screen(), "HomeState") << "The message must not open again.";
}

}

}
