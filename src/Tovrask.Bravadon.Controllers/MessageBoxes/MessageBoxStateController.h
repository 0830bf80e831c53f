#pragma once

#include "Host/TimeScale.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateBreadcrumbsLogger.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Navigation/MessageButtonData.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"

namespace Tovrask::Bravadon::Config
{
struct MessageBoxContentCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

enum class MessageBoxType
{
    ExitGame,
    UpdateAvailable,
    SeasonEnded,
    ChestInfo,
    MysteryCardsInfo,
    RestoreConfirmation,
    CancelTournament,
    NotificationAuthorization,
    AdjusterVisibility,
    ResumeTournament,
    FriendLimitReached,
    FriendReferralSuccessful,
    FriendlyChallengeDeclined,
    FriendlyChallengeDisconnect,
    CriticalError,
    FriendMismatchVersion,
    PlayerSocialTournamentDisconnect,
    UserSocialTournamentDisconnect,
    SocialOpponentForfeit,
    SocialTimeUp,
    KickedFromGuild,
    KickPlayerFromGuild,
    RejectGuildJoinRequests,
    RejectGuildJoinRequest,
    ConfigValidationFail,
    InvalidBundleDependency,
    DrawCallLimitExceeded,
    CreateOrEditGuildCostConfirmation,
    CancelPendingGuidRequest,
    NewRecruit,
    Trouble,
};
ENUM_TYPE(MessageBoxType)

struct MessageBoxStateArgs
{
    bool ShowCloseButton = false;
    bool AllowBackButton = true;
    std::string HeaderKey;
    std::string MessageKey;
    std::string LocalizedMessage;                                                      // used instead of MessageKey
    const Config::MessageBoxContentCatalogEntry* MessageContentCatalogEntry = nullptr; // shown above the message
    std::optional<Data::MessageButtonData> MainButtonData;      // if empty, the box has at most a close button
    std::optional<Data::MessageButtonData> SecondaryButtonData; // to the left of the main button
    bool TransparentBackground = false;                         // If false, the box has its own backdrop.
    bool UseUpperCaseHeader = false;
    std::function<void(Host::ISceneObject&)> OnInstantiateContent;
    Host::Vector2 CustomOffset; // moves the window; y grows upwards
    bool PausesGame = false;
};

class MessageBoxStateController : public StateController<Views::MessageBoxStateUiView>, public IStateDisplayName
{
public:
    MessageBoxStateController(MessageBoxStateArgs args, Controllers::Context& context, MessageBoxType type);

    std::string DisplayName() const override;

    const MessageBoxType Type;

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;

private:
    void CreateContent();
    void CreateButton(const Data::MessageButtonData& button, bool isMain);
    void OnButtonClicked(const Data::MessageButtonData& button);

    const MessageBoxStateArgs args;
    Host::TimeScaleOverride pause;
};

}
