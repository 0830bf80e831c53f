#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"

#include "Host/Text/ForeignText.h"
#include "Host/Text/TextTags.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupTournamentResetter.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers::MessageBoxFactory
{

using Button = Data::MessageButtonData;
using enum Button::ButtonSize;
using enum Button::ButtonType;
using enum MessageBoxType;

namespace
{

// texts of buttons that several messages have
constexpr const char* OkayKey = "battle_pass.failsafe_okay";
constexpr const char* CancelKey = "remove.friend_cancel";

State Create(Context& context, MessageBoxType type, MessageBoxStateArgs args)
{
    return std::make_shared<MessageBoxStateController>(std::move(args), context, type);
}

template<class... Values>
std::string Text(std::string_view key, const Values&... values)
{
    return Localizer::Instance().GetText(key, values...);
}

const Config::MessageBoxContentCatalogEntry* GetContent(const Context& context, std::string_view id)
{
    return context.Application.Catalogs.MessageBoxContentCatalog->GetEntry(id);
}

Button No() { return {.TextKey = "quit.button_no"}; }

// A duel is lost if the player leaves the game before the duel is decided, because the friend does not wait.
bool IsDuelLostByLeaving(const Context& context)
{
    using enum Data::TournamentStep;
    const auto tournament = context.User.CurrentPlayer()->CurrentTournament();
    // In the steps PostBattle and ChestReward, no screen asks whether to leave the game.
    if (tournament && tournament->Parameters->IsSocial)
        return tournament->Step == PreBattle || tournament->Step == Battle || tournament->Step == BattleReward;

    // A duel begins with a draft, before there is a tournament.
    const Logic::SocialChallengeHandler& challenges = Need(context.Application.Social).Challenges;
    return challenges.HasActiveTournament() &&
           challenges.GetActiveTournament()->State() < Logic::SocialTournamentState::Ended;
}

// Returns the key of the text that says what the player loses by leaving now. Empty if nothing is lost.
std::string GetLossKey(const Context& context, bool isSaved)
{
    if (!isSaved)
        return "quit.message_unsaved";
    if (IsDuelLostByLeaving(context))
        return "tournament.quit_text.friendly";
    // An overdue tournament can be played to its end now, but not after the next start of the game.
    if (Logic::IsCurrentTournamentOverdue(*context.User.CurrentPlayer(), context.Application))
        return "tournament.quit_text";
    return "";
}

Button NonClosingButton(std::string textKey, Button::ButtonType type, Button::ButtonSize size, Callback callback)
{
    return {
        .TextKey = std::move(textKey),
        .Type = type,
        .OnClick = std::move(callback),
        .Size = size,
        .PopStateOnButtonAction = false,
    };
}

// The button for an action that cannot be undone. The box stays open until its caller closes it, because the action may
// fail.
Button CostlyButton(std::string textKey, Button::ButtonType type, Button::ButtonSize size, Callback callback)
{
    Button button = NonClosingButton(std::move(textKey), type, size, std::move(callback));
    button.IsCostly = true;
    return button;
}

Button Pay(Callback callback)
{
    return {
        .TextKey = "button_confirm", .Type = Green, .OnClick = std::move(callback), .Size = Medium, .IsCostly = true};
}

MessageBoxStateArgs Notice(std::string headerKey, std::string message, Callback onClick = {})
{
    return {
        .HeaderKey = std::move(headerKey),
        .LocalizedMessage = std::move(message),
        .MainButtonData =
            Button{
                .TextKey = OkayKey,
                .Type = Green,
                .OnClick = std::move(onClick),
                .Size = Medium,
            },
        .TransparentBackground = true,
    };
}

MessageBoxStateArgs ClosableNotice(std::string headerKey, std::string message)
{
    MessageBoxStateArgs args = Notice(std::move(headerKey), std::move(message));
    args.ShowCloseButton = true;
    return args;
}

MessageBoxStateArgs MoreInfo(std::string headerKey, std::string_view messageKey, Callback callback)
{
    MessageBoxStateArgs args = ClosableNotice(std::move(headerKey), Text(messageKey));
    args.MainButtonData = NonClosingButton("iap.more_info_button", Green, Big, std::move(callback));
    return args;
}

MessageBoxStateArgs Question(std::string headerKey, std::string message, Button yes)
{
    MessageBoxStateArgs args = ClosableNotice(std::move(headerKey), std::move(message));
    args.MainButtonData = std::move(yes);
    args.SecondaryButtonData = Button{.TextKey = CancelKey, .Size = Medium};
    return args;
}

void SaveAndQuit(Context& context)
{
    // If the device cannot save any more, the player must still be able to quit.
    context.Application.Players.TrySavePlayer(*context.User.CurrentPlayer());
    context.NativeFactory.Application.Quit();
}

void OpenUpdateUrl(const Context& context)
{
    context.NativeFactory.Application.OpenLink(context.BackendConfigurationsProvider.UpdateUrl());
}

void MarkNewRecruitAsSeen(Context& context, int armySize)
{
    context.User.CurrentPlayer()->LastNewRecruitSeen = armySize;
    // If the game is killed soon after, the game must not show the message again.
    context.Application.Players.SavePlayerSoon(context.User.CurrentPlayer());
}

std::string GetNewRecruitText(int armySize)
{
    const Host::Color gold = Host::Color::FromText("#DEBD45");
    constexpr int FontSize = 70;
    const std::string largeNumber =
        Host::WrapWithSizeTag(Host::WrapWithColorTag(std::to_string(armySize), gold), FontSize);
    return Text("new_recruit_unlocked_popup", largeNumber);
}

State CreateRestoreMessage(
    Context& context, const std::string& messageKey, Callback callback, std::optional<DateTime> day)
{
    const auto inCulture = [&](const char* format) { return FormatAll(Culture::Current(), format, {day->ToLocal()}); };
    const std::string message =
        day ? Text(messageKey, inCulture("{0:t}"), inCulture("{0:d}")) : Text(messageKey + "_undated");
    return Create(context, RestoreConfirmation,
        {
            .HeaderKey = "restore_alert.title",
            .LocalizedMessage = message,
            .MainButtonData = CostlyButton("quit.button_yes", Green, Small, std::move(callback)),
            .SecondaryButtonData = No(),
        });
}

}

bool IsMessageBox(const IStateBase* state, MessageBoxType type)
{
    const auto box = dynamic_cast<const MessageBoxStateController*>(state);
    return box && box->Type == type;
}

// Saves the player first, because the message says whether the progress is saved.
State CreateExitGameMessage(Context& context)
{
    const bool isSaved = context.Application.Players.TrySavePlayer(*context.User.CurrentPlayer());
    const std::string lossKey = GetLossKey(context, isSaved);
    return Create(context, ExitGame,
        {
            .HeaderKey = "quit.header",
            .MessageKey = lossKey.empty() ? "quit.message" : lossKey,
            .MainButtonData =
                Button{
                    .TextKey = "quit.button_yes",
                    .Type = lossKey.empty() ? Green : Red,
                    .OnClick = [&context] { SaveAndQuit(context); },
                },
            .SecondaryButtonData = No(),
            .PausesGame = true,
        });
}

State CreateUpdateAvailableMessage(Context& context)
{
    return Create(context, UpdateAvailable,
        {
            .AllowBackButton = false,
            .HeaderKey = "game_updated.header",
            .MessageKey = "game_updated.message",
            .MainButtonData =
                NonClosingButton("game_updated.button", Green, Big, [&context] { OpenUpdateUrl(context); }),
        });
}

State CreateServerMaintenanceMessage(Context& context)
{
    MessageBoxStateArgs args = ClosableNotice("server_maintenance_title", "");
    args.MessageContentCatalogEntry = GetContent(context, "serverMaintenance");
    // This message has no type of its own. The type SeasonEnded is only visible in crash reports.
    return Create(context, SeasonEnded, std::move(args));
}

State CreateAcceptRestoreAreYouSureMessage(
    Context& context, Callback callback, std::optional<DateTime> restoredPlayerLastDayActive)
{
    return CreateRestoreMessage(
        context, "restore_alert.description_accept", std::move(callback), restoredPlayerLastDayActive);
}

State CreateDenyRestoreAreYouSureMessage(
    Context& context, Callback callback, std::optional<DateTime> restoredPlayerLastDayActive)
{
    return CreateRestoreMessage(context, "restore_alert.description", std::move(callback), restoredPlayerLastDayActive);
}

State CreateNotificationAuthorizationInNativeSettingsMessage(Context& context)
{
    return Create(context, NotificationAuthorization,
        {.ShowCloseButton = true,
            .HeaderKey = "notifications.enable",
            .MessageKey = "settings.authorize_notifications"});
}

State CreateAdjusterVisibilityMessage(Context& context)
{
    MessageBoxStateArgs args = Notice("adjuster.customer_support_title", Text("adjuster.customer_support_free_reward"));
    args.MainButtonData->TextKey = "button_confirm";
    return Create(context, AdjusterVisibility, std::move(args));
}

State CreateDiagnosticMessage(Context& context, MessageBoxType type, std::string header, std::string message)
{
    MessageBoxStateArgs args = ClosableNotice(std::move(header), std::move(message));
    args.MainButtonData->TextKey = "ACKNOWLEDGE"; // Messages for developers are not translated.
    return Create(context, type, std::move(args));
}

State CreateCancelTournamentMessage(Context& context, std::string headerKey, std::string messageKey, Callback callback)
{
    return Create(context, CancelTournament,
        {
            .ShowCloseButton = true,
            .HeaderKey = std::move(headerKey),
            .MessageKey = std::move(messageKey),
            .MainButtonData = CostlyButton("events.quit_tournament", Red, Small, std::move(callback)),
            .SecondaryButtonData = No(),
        });
}

State CreateResumeTournamentMessage(Context& context)
{
    return Create(context, ResumeTournament, Notice("events.continue", Text("tournament.continue_playing_popup")));
}

State CreateSeasonEndedMessage(Context& context)
{
    const std::string& seasonId = context.User.CurrentPlayer()->RankedMode->CurrentRankedSeasonId;
    const auto* const season = context.Application.Catalogs.SeasonsCatalog->GetEntry(seasonId);
    return Create(context, SeasonEnded,
        {
            .ShowCloseButton = true,
            .LocalizedMessage = Text("game_mode.season_end.season_ended", Logic::GetLocalizedSeasonName(season)),
            .MessageContentCatalogEntry = GetContent(context, "seasonEnd"),
        });
}

State CreateNewRecruitMessage(Context& context, Host::Vector2 positionOffset)
{
    const int armySize = Logic::GetUnlockedArmySize(*context.User.CurrentPlayer(), context.Application);
    MarkNewRecruitAsSeen(context, armySize);
    const auto showText = [text = GetNewRecruitText(armySize)](Host::ISceneObject& content)
    { Need(content.Find<Views::MessageBoxContentUiView>()).SetText(text); };
    return Create(context, NewRecruit,
        {
            .ShowCloseButton = true,
            .HeaderKey = "army_size_milestone",
            .MessageContentCatalogEntry = GetContent(context, "newRecruit"),
            .TransparentBackground = true,
            .UseUpperCaseHeader = true,
            .OnInstantiateContent = showText,
            .CustomOffset = positionOffset,
        });
}

State CreateChestInfoMessage(Context& context, Callback callback)
{
    return Create(
        context, ChestInfo, MoreInfo("iap.more_info_title", "iap.more_info_description", std::move(callback)));
}

State CreateMysteryCardsInfoMessage(Context& context, Callback callback)
{
    return Create(context, MysteryCardsInfo,
        MoreInfo("token_shop.about_mystery_items", "token_shop.more_info_webpage_redirection", std::move(callback)));
}

State CreatePurchaseMessage(Context& context, Data::PurchaseNotice notice)
{
    static const std::map<Data::PurchaseNotice, std::pair<const char*, const char*>> texts{
        {Data::PurchaseNotice::GoodsAreOnTheirWay, {"purchase.pending_title", "purchase.pending_explanation"}},
        {Data::PurchaseNotice::NotForSaleNow, {"purchase.refused_title", "purchase.refused_explanation"}},
        {Data::PurchaseNotice::OfferHasEnded, {"events.ended.title", "purchase.ended_explanation"}},
        {Data::PurchaseNotice::PaymentFailed, {"purchase.failed_title", "purchase.failed_explanation"}},
    };
    const auto& [title, explanation] = texts.at(notice);
    return Create(context, Trouble, Notice(title, Text(explanation)));
}

State CreateOfferEndedMessage(Context& context)
{
    return Create(context, Trouble, Notice("events.ended.title", Text("purchase.ended")));
}

State CreateFriendLimitReachedMessage(Context& context)
{
    return Create(context, FriendLimitReached,
        ClosableNotice("social_friend.limit.reached.title", Text("social_friend.limit.reached.description")));
}

State CreateFriendReferralSuccessfulMessage(Context& context, const std::string& newFriendNickname)
{
    return Create(context, FriendReferralSuccessful,
        ClosableNotice("add_friend.accepted_popup.title",
            Text("add_friend.accepted_popup.description", Host::ToShownName(newFriendNickname))));
}

State CreateFriendMismatchVersionMessage(Context& context)
{
    return Create(context, FriendMismatchVersion,
        ClosableNotice("social_mismatched.version.title", Text("social_mismatched.version.description")));
}

State CreatePlayerIsBusyMessage(Context& context, const std::string& username)
{
    return Create(context, KickedFromGuild,
        ClosableNotice("", Text("social_friend.busy_try_again", Host::ToShownName(username))));
}

State CreateFriendlyChallengeDeclinedMessage(Context& context)
{
    return Create(context, FriendlyChallengeDeclined, Notice("", Text("social.challenge_decline.error")));
}

State CreateFriendlyChallengeDisconnectMessage(Context& context)
{
    return Create(context, FriendlyChallengeDisconnect, Notice("", Text("social.challenge_disconnect.error")));
}

State CreateCriticalErrorMessage(Context& context, Callback onClick)
{
    return Create(context, CriticalError, Notice("", Text("social.challenge_critical.error"), std::move(onClick)));
}

State CreatePlayerSocialTournamentDisconnectedMessage(Context& context, Callback onClick)
{
    return Create(
        context, PlayerSocialTournamentDisconnect, Notice("", Text("social_disconnected"), std::move(onClick)));
}

State CreateUserSocialTournamentDisconnectedMessage(Context& context, const std::string& nameWithFlag, Callback onClick)
{
    return Create(context, UserSocialTournamentDisconnect,
        Notice("", Text("social_opponent_disconnection", nameWithFlag), std::move(onClick)));
}

State CreateSocialOpponentForfeitMessage(Context& context, const std::string& nameWithFlag, Callback onClick)
{
    return Create(
        context, SocialOpponentForfeit, Notice("", Text("social_forfeit_quit", nameWithFlag), std::move(onClick)));
}

State CreateSocialTimeUpMessage(Context& context, const std::string& nameWithFlag)
{
    return Create(context, SocialTimeUp, Notice("", Text("social_time_up", nameWithFlag)));
}

State CreateKickedFromGuildMessage(Context& context)
{
    return Create(
        context, KickedFromGuild, ClosableNotice("guids.removed_from_guild", Text("guids.you_removed_from_guild")));
}

State OpenKickPlayerFromGuildConfirmationMessage(Context& context, const std::string& name, Callback callback)
{
    return Create(context, KickPlayerFromGuild,
        Question("player_profile.kick_questionmark", Text("player_profile.kick_confirmation", Host::ToShownName(name)),
            CostlyButton("player_profile.kick_button", Orange, Medium, std::move(callback))));
}

State CreateRejectGuildJoinRequestsMessage(Context& context, Callback callback)
{
    return Create(context, RejectGuildJoinRequests,
        Question("guilds_role_management.decline_all_button_questionmark",
            Text("guilds_role_management.decline_all_description"),
            CostlyButton("button_confirm", Green, Medium, std::move(callback))));
}

State CreateRejectGuildJoinRequestMessage(Context& context, const std::string& nameWithFlag, Callback callback)
{
    return Create(context, RejectGuildJoinRequest,
        Question("guilds.deny_request_title", Text("guilds.deny_request_description", nameWithFlag),
            CostlyButton("button.deny", Green, Medium, std::move(callback))));
}

State OpenPayForGuildCreationConfirmationMessage(
    Context& context, const std::string& costText, const std::string& costCurrency, Callback callback)
{
    return Create(context, CreateOrEditGuildCostConfirmation,
        Question("guilds_creation.creating_title", Text("guilds_creation.cost", costText, costCurrency),
            Pay(std::move(callback))));
}

State OpenPayForGuildEditingConfirmationMessage(
    Context& context, const std::string& costText, const std::string& costCurrency, Callback callback)
{
    return Create(context, CreateOrEditGuildCostConfirmation,
        Question("guilds_creation.creating_title", Text("guilds_editing.cost", costText, costCurrency),
            Pay(std::move(callback))));
}

State CreateCancelPendingRequestMessage(Context& context, Callback callback)
{
    return Create(context, CancelPendingGuidRequest,
        {
            .AllowBackButton = false,
            .HeaderKey = "guilds_join_popup.title",
            .MessageKey = "guilds_join_popup.cancel_pending_request",
            .MainButtonData = NonClosingButton("quit.button_yes", Green, Small, std::move(callback)),
            .SecondaryButtonData = Button{.TextKey = "quit.button_no", .Type = Red},
        });
}

}
