#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

ENUM(MessageBoxType,
    VALUE(ExitGame),
    VALUE(UpdateAvailable),
    VALUE(SeasonEnded),
    VALUE(ChestInfo),
    VALUE(MysteryCardsInfo),
    VALUE(RestoreConfirmation),
    VALUE(CancelTournament),
    VALUE(NotificationAuthorization),
    VALUE(AdjusterVisibility),
    VALUE(ResumeTournament),
    VALUE(FriendLimitReached),
    VALUE(FriendReferralSuccessful),
    VALUE(FriendlyChallengeDeclined),
    VALUE(FriendlyChallengeDisconnect),
    VALUE(CriticalError),
    VALUE(FriendMismatchVersion),
    VALUE(PlayerSocialTournamentDisconnect),
    VALUE(UserSocialTournamentDisconnect),
    VALUE(SocialOpponentForfeit),
    VALUE(SocialTimeUp),
    VALUE(KickedFromGuild),
    VALUE(KickPlayerFromGuild),
    VALUE(RejectGuildJoinRequests),
    VALUE(RejectGuildJoinRequest),
    VALUE(ConfigValidationFail),
    VALUE(InvalidBundleDependency),
    VALUE(DrawCallLimitExceeded),
    VALUE(CreateOrEditGuildCostConfirmation),
    VALUE(CancelPendingGuidRequest),
    VALUE(NewRecruit),
    VALUE(Trouble))

namespace
{

std::string Translate(const std::string& key) { return key.empty() ? key : Localizer::Instance().GetText(key); }

float GetButtonWidthBySize(Data::MessageButtonData::ButtonSize size)
{
    switch (size)
    {
    case Data::MessageButtonData::ButtonSize::Small:
        return 200;
    case Data::MessageButtonData::ButtonSize::Medium:
        return 300;
    case Data::MessageButtonData::ButtonSize::Big:
        return 500;
    }
    throw ArgumentOutOfRangeException("size");
}

}

MessageBoxStateController::MessageBoxStateController(
    MessageBoxStateArgs args, Controllers::Context& context, MessageBoxType type)
    : StateController(context, "MessageBoxState", ScreenType::Transparent), Type(type), args(std::move(args))
{
}

std::string MessageBoxStateController::DisplayName() const { return Id() + ":" + std::string(NameOfValue(Type)); }

void MessageBoxStateController::OnCreate()
{
    StateController::OnCreate();
    PopStateOnBackButtonPressed = args.AllowBackButton;
    const std::string message = args.LocalizedMessage.empty() ? Translate(args.MessageKey) : args.LocalizedMessage;
    UiView().SetWindowContent(Translate(args.HeaderKey), message, args.ShowCloseButton, args.TransparentBackground);
    CreateContent();
    UiView().SetWindowOffset(args.CustomOffset);
    if (args.UseUpperCaseHeader)
        UiView().SetHeaderUpperCase();
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnTappedAnywhere(), [this] { PopState(); }); // raised only if the close button is the only button
    if (!args.MainButtonData)
        return;

    CreateButton(*args.MainButtonData, /*isMain=*/true);
    if (args.SecondaryButtonData)
        CreateButton(*args.SecondaryButtonData, /*isMain=*/false);
}

void MessageBoxStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (args.PausesGame)
        pause = Host::Platform::Current().frames.Scale().Override(0);
}

void MessageBoxStateController::OnTransitionOutStarted()
{
    pause.End();
    StateController::OnTransitionOutStarted();
}

void MessageBoxStateController::CreateContent()
{
    if (!args.MessageContentCatalogEntry)
        return;

    Host::ISceneObject& content = UiView().InstantiateContent(AssetFactory().Load<AssetBundles::ViewTemplate>(
        args.MessageContentCatalogEntry->messageBoxContentAssetReference));
    if (args.OnInstantiateContent)
        args.OnInstantiateContent(content);
}

void MessageBoxStateController::CreateButton(const Data::MessageButtonData& button, bool isMain)
{
    UiView().GenerateButton(Translate(button.TextKey), button, GetButtonWidthBySize(button.Size), isMain);
    Event<>& clicked = isMain ? UiView().OnMainButtonClicked() : UiView().OnSecondaryButtonClicked();
    Listen(clicked, [this, &button] { OnButtonClicked(button); });
}

void MessageBoxStateController::OnButtonClicked(const Data::MessageButtonData& button)
{
    if (button.PopStateOnButtonAction)
        PopState();
    if (button.OnClick)
        button.OnClick();
}

}
