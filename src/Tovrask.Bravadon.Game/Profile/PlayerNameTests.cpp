#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Views/Avatars/AvatarSelectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Profile/FlagSelectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Profile/SetPlayerNameStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"
#include "Tovrask.Localization/LanguageCodes.h"
#include "Tovrask.Localization/Localizer.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

class PlayerNameTest : public testing::Test
{
protected:
    PlayerNameTest()
    {
        game.WaitForHome();
        game.Push(Controllers::NewSetPlayerNameState);
        game.WaitFor<Views::SetPlayerNameStateUiView>();
    }

    // Drags the screen's content down while a first finger may hold a button.
    void ScrollWithOtherFinger()
    {
        constexpr int OtherFinger = 1;
        game.test.Press({360, 500}, OtherFinger);
        for (int move = 0; move < 12; ++move)
        {
            game.test.Move({360, 500 + 30 * move}, OtherFinger);
            game.Step(0.016);
        }
        game.test.Release({360, 900}, OtherFinger);
    }

    // Returns the avatars and frames that show this mark, for example "lockedLock".
    auto AvatarsWith(const char* mark)
    {
        auto avatars = game.FindAll<Views::AvatarSelectionClickableAvatarUiView>();
        std::erase_if(avatars,
            [&](const QObject* avatar) { return !avatar->property(mark).value<Host::SceneObject*>()->IsActive(); });
        return avatars;
    }

    void TapAvatarWith(const char* mark)
    {
        const auto avatars = AvatarsWith(mark);
        ASSERT_FALSE(avatars.empty()) << mark;
        game.test.Tap(*avatars.front());
    }

    PlayedGame game;
};

TEST_F(PlayerNameTest, CountriesAreFoundByAnyPartOfTheirNames)
{
    game.Tap(*game.Find<Views::SetPlayerNameStateUiView>(), "flagSelectionButton");
    game.WaitFor<Views::FlagSelectionStateUiView>();
    game.Type("gUINEA");
    EXPECT_EQ(game.FindAll<Views::CountryScrollerCell>().size(), 4u)
        << "Guinea, Guinea-Bissau, Equatorial Guinea and Papua New Guinea";
}

TEST_F(PlayerNameTest, NameAndFlagAreStoredTogether)
{
    const std::string flagBefore = game.Player().User->FlagShortCode;
    game.Tap(*game.Find<Views::SetPlayerNameStateUiView>(), "flagSelectionButton");
    game.WaitFor<Views::FlagSelectionStateUiView>();
    game.Type("Guinea");
    game.Tap("Guinea");
    game.WaitUntilGone<Views::FlagSelectionStateUiView>();

    game.Type("Sh1thead");
    game.Tap("That's me!");
    EXPECT_NE(game.Player().User->Name, "Sh1thead") << "This name is banned.";
    EXPECT_TRUE(game.Shows("That contains a banned word."));
    EXPECT_EQ(game.Player().User->FlagShortCode, flagBefore);

    game.Type("Sir Élodie!");
    game.Tap("That's me!");
    game.WaitUntilGone<Views::SetPlayerNameStateUiView>();
    EXPECT_EQ(game.Player().User->Name, "SirÉlodie") << "A name contains only letters and digits.";
    EXPECT_EQ(game.Player().User->FlagShortCode, "GN");

    // The player opens the screen again, and confirms without a change.
    game.Push(Controllers::NewSetPlayerNameState);
    game.Tap("That's me!");
    game.WaitUntilGone<Views::SetPlayerNameStateUiView>();
    EXPECT_EQ(game.Player().User->Name, "SirÉlodie");
    EXPECT_EQ(game.Player().User->FlagShortCode, "GN");
}

TEST_F(PlayerNameTest, TypingReplacesTheSuggestedName)
{
    auto& field = game.Find<Views::SetPlayerNameStateUiView>()->InputFieldComponent();
    ASSERT_NE(field.GetInputFieldText(), "") << "The game suggests a name.";
    game.Tap(field);
    QInputMethodEvent typing;
    typing.setCommitString("Kestr");
    QCoreApplication::sendEvent(field.window()->activeFocusItem(), &typing);
    EXPECT_EQ(field.GetInputFieldText(), "Kestr");
}

TEST_F(PlayerNameTest, TheSuggestedNameFitsInEveryLanguage)
{
    auto& field = game.Find<Views::SetPlayerNameStateUiView>()->InputFieldComponent();
    for (const std::string_view language : Tovrask::Localization::LanguageCodes::Supported)
    {
        Localizer::Instance().ChangeLanguage(language);
        const std::string name = Logic::GenerateDefaultPlayerName(
            /*gameServicesName=*/"", Localizer::Instance().GetText("player_name"), /*deviceId=*/"baa0-3f");
        field.SetText(name); // The limit depends on the writing system of the text.
        EXPECT_LE(QString::fromStdString(name).size(), field.CharacterLimit()) << name;
    }
}

TEST_F(PlayerNameTest, OnlyAnUnlockedAvatarCanBeWorn)
{
    Logic::UnlockAvatar(game.Player(), "AvatarUndead");
    ASSERT_NE(Logic::GetEquippedAvatarId(game.Player()), "AvatarUndead");
    game.Tap(*game.Find<Views::SetPlayerNameStateUiView>(), "playerAvatarButton");
    game.WaitFor<Views::AvatarSelectionStateUiView>();
    game.WaitUntilAtRest();

    TapAvatarWith("newBadge"); // the avatar that was unlocked above
    EXPECT_EQ(Logic::GetEquippedAvatarId(game.Player()), "AvatarUndead");
    TapAvatarWith("lockedLock");
    EXPECT_EQ(Logic::GetEquippedAvatarId(game.Player()), "AvatarUndead");
}

TEST_F(PlayerNameTest, TheChosenAvatarAndFrameAreWornAndShown)
{
    Logic::UnlockAvatar(game.Player(), "AvatarUndead");
    Logic::UnlockAvatarFrame(game.Player(), "AvatarFrameUndead");
    game.Tap(*game.Find<Views::SetPlayerNameStateUiView>(), "playerAvatarButton");
    auto& screen = game.WaitFor<Views::AvatarSelectionStateUiView>();
    game.WaitUntilAtRest();

    // The avatars come first, so the second tap chooses the frame.
    TapAvatarWith("newBadge");
    TapAvatarWith("newBadge");
    EXPECT_EQ(Logic::GetEquippedAvatarId(game.Player()), "AvatarUndead");
    EXPECT_EQ(Logic::GetEquippedAvatarFrameId(game.Player()), "AvatarFrameUndead");

    const auto shownPicture = [&](const char* part)
    {
        const auto& avatar = Need(screen.Find<Views::PlayerAvatarBaseUiView>());
        return avatar.property(part).value<Host::ImageComponent*>()->Source().toStdString();
    };
    EXPECT_EQ(shownPicture("avatar"), "sprites/symbols/Undead.svg");
    EXPECT_EQ(shownPicture("frame"), "sprites/frames/Undead.svg");
    EXPECT_EQ(AvatarsWith("checkMark").size(), 2) << "Only the worn avatar and the worn frame have a check mark.";
}

TEST_F(PlayerNameTest, AnAvatarIsNewUntilThePlayerSeesIt)
{
    Logic::UnlockAvatar(game.Player(), "AvatarUndead");
    EXPECT_TRUE(Logic::IsAnyAvatarOrFrameNew(game.Player()));
    game.Tap(*game.Find<Views::SetPlayerNameStateUiView>(), "playerAvatarButton");
    game.WaitFor<Views::AvatarSelectionStateUiView>();
    EXPECT_FALSE(Logic::IsAnyAvatarOrFrameNew(game.Player()));
}

TEST_F(PlayerNameTest, TooltipAppearsWhereItsButtonWasScrolledTo)
{
    game.Tap(*game.Find<Views::SetPlayerNameStateUiView>(), "playerAvatarButton");
    auto& screen = game.WaitFor<Views::AvatarSelectionStateUiView>();

    // While one finger holds the button, another finger scrolls.
    const QPoint info = game.WaitForPoint(screen.FramesInfoButton());
    game.test.Press(info);
    ScrollWithOtherFinger();
    game.test.Release(info);

    game.WaitFor<Views::TooltipStateUiView>();
    game.WaitUntilAtRest();
    const auto& tooltip = *game.Find<Views::TooltipUiView>();
    const auto* bubble = tooltip.property("content").value<Host::SceneObject*>();
    const QRectF window(QPointF(), game.test.stage.Window().size());
    EXPECT_TRUE(window.contains(bubble->mapRectToScene({{}, bubble->size()}))) << "The text must be readable.";
    constexpr double Tolerance = 2; // points
    EXPECT_NEAR(tooltip.mapToScene({}).y(), game.test.CenterOf(screen.FramesInfoButton()).y(), Tolerance);
}

}

}
