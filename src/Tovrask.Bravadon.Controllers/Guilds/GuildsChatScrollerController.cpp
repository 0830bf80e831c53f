#include "Tovrask.Bravadon.Controllers/Guilds/GuildsChatScrollerController.h"

#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr double JumpSeconds = 0.5;
constexpr double NearTheBottom = 0.9;     // a part of the way from the top to the bottom
constexpr double PlaceOfTheMarker = 0.15; // a part of the visible height, from the top

}

GuildsChatScrollerController::GuildsChatScrollerController(
    Views::GuildsChatScrollerView& view, Logic::GuildsChatStateScrollerModel& model, Logic::SocialContext& social)
    : view(view), model(model), chat(social.ChatDataProvider)
{
    view.ShowNewMessagesPanel(model.GetLocalizedNewMessagesText());
    LoadHistory();
    subscriptions.push_back(chat.OnNewMessage.Subscribe(this, &GuildsChatScrollerController::HandleNewMessageArrived));
    subscriptions.push_back(chat.OnMessagesHistoryUpdate.Subscribe([this] { LoadHistory(); }));
    subscriptions.push_back(social.Guilds.OnGuildInfoChanged.Subscribe([this] { Refresh(); }));
    subscriptions.push_back(social.Friends.OnFriendsListUpdate.Subscribe([this] { HideBlocked(); }));
    subscriptions.push_back(view.OnUnreadMessagesClicked().Subscribe([this] { ScrollToUnreadAndClose(); }));
    subscriptions.push_back(view.Scroller().OnScrollBegan.Subscribe(
        [this]
        {
            goal = Goal::None;
            isDragged = true;
        }));
    subscriptions.push_back(view.Scroller().OnScrollEnded.Subscribe([this] { isDragged = false; }));
}

void GuildsChatScrollerController::Refresh()
{
    for (Host::SceneObject* cell : view.Scroller().VisibleCells<Host::SceneObject>())
        Fill(*cell, lineOfCell.at(cell));
}

// The first cell is a spacer. If there are only a few messages, it keeps them at the bottom of the list.
double GuildsChatScrollerController::GetCellViewSize(int dataIndex) const
{
    if (dataIndex > 0)
        return At(lines, dataIndex).Size;

    double room = view.Scroller().height();
    for (const Line& line : lines)
        room -= line.Size;
    return std::max(room, 0.0);
}

Host::SceneObject& GuildsChatScrollerController::GetCellView(Host::ScrollList& list, int dataIndex)
{
    const Line& line = At(lines, dataIndex);
    auto& cell = list.TakeCell<Host::SceneObject>(*line.Template->Cell);
    cell.setSize({list.width(), GetCellViewSize(dataIndex)});
    lineOfCell[&cell] = dataIndex;
    Fill(cell, dataIndex);
    return cell;
}

void GuildsChatScrollerController::Fill(Host::SceneObject& cell, int dataIndex)
{
    const Logic::ChatData& message = At(lines, dataIndex).Message;
    if (!model.IsValidChatData(message)) // the spacer or the marker of new messages
        return;

    const std::string& socialId = message.ChatUserData->SocialId;
    if (message.Text)
    {
        auto& textCell = *As<Views::GuildsChatBaseMessageCellUiView>(&cell);
        textCell.Setup(model.GetMessageViewData(message));
        OpenProfileOnClick(cell, textCell.OnMessageClicked(), socialId);
    }
    else
    {
        auto& statusCell = *As<Views::GuildsChatBaseStatusChangeCellUiView>(&cell);
        statusCell.Setup(model.GetStatusViewData(message));
        OpenProfileOnClick(cell, statusCell.OnMessageClicked(), socialId);
    }
    model.TryUpdateLastSeenMsgTimestamp(message.TimeStamp); // Only visible cells are filled.
}

void GuildsChatScrollerController::OpenProfileOnClick(
    const Host::SceneObject& cell, Event<>& click, const std::string& socialId)
{
    clicks[&cell] = click.Subscribe(
        [this, socialId]
        {
            if (!socialId.empty())
                OnUserClicked.Raise(socialId);
        });
}

void GuildsChatScrollerController::LoadHistory()
{
    goal = Goal::None;
    lines = {{&view.SpacerCell(), /*Size=*/0}}; // GetCellViewSize calculates the real size.
    bool hasMarker = false;
    for (const Logic::ChatData& message : chat.GetMessageHistory())
    {
        if (!model.IsValidChatData(message))
            continue;

        // The marker stands between the last message that the player has seen and the first new message.
        const bool hasMessageBefore = lines.size() > 1; // The first line is the spacer.
        if (!hasMarker && hasMessageBefore &&
            model.ShouldShowNewMessagesCell(lines.back().Message.TimeStamp, message.TimeStamp))
        {
            lines.push_back({&view.NewMessagesCell(), view.NewMessagesCell().CellSize});
            hasMarker = true;
        }
        Append(message);
    }
    view.Scroller().SetDataSource(this);
    view.Scroller().SetPosition(view.Scroller().LastPosition());
}

// The player may have blocked somebody on a profile that was opened above the chat.
void GuildsChatScrollerController::HideBlocked()
{
    if (std::ranges::any_of(lines, [this](const Line& line) { return chat.IsWrittenByBlocked(line.Message); }))
        LoadHistory();
}

void GuildsChatScrollerController::HandleNewMessageArrived(const Logic::ChatData& message)
{
    if (!model.IsValidChatData(message))
        return;

    Host::ScrollList& list = view.Scroller();
    const bool wasAtBottom = list.Position() >= NearTheBottom * list.LastPosition();
    Append(message);
    list.SetDataSource(this); // This also stops the scrolling. The next lines may start it again.
    const bool staysAtBottom = goal == Goal::None && wasAtBottom && !isDragged;
    if (model.IsMessageFromActivePlayer(message) || staysAtBottom || goal == Goal::LatestMessage)
        JumpToLatestMessage();
    else if (goal == Goal::FirstUnreadMessage)
        JumpToFirstUnreadMessage();
}

void GuildsChatScrollerController::Append(const Logic::ChatData& message)
{
    if (!message.Text)
        return lines.push_back({&view.StatusChangeCell(), view.StatusChangeCell().CellSize, message});

    const auto& cell =
        model.IsMessageFromActivePlayer(message) ? view.UserMessageCell() : view.OtherMemberMessageCell();
    lines.push_back({&cell, cell.CellSize + view.MeasureMessage(Host::ToShownMessage(message.Text->Text)), message});
}

void GuildsChatScrollerController::JumpToLatestMessage()
{
    goal = Goal::LatestMessage;
    view.Scroller().JumpToDataIndex(
        GetNumberOfCells() - 1, /*pointOfWindow=*/1, /*pointOfCell=*/1, JumpSeconds, [this] { goal = Goal::None; });
}

void GuildsChatScrollerController::ScrollToUnreadAndClose()
{
    view.ShowNewMessagesPanel("");
    JumpToFirstUnreadMessage();
}

void GuildsChatScrollerController::JumpToFirstUnreadMessage()
{
    const auto marker = std::ranges::find(lines, &view.NewMessagesCell(), &Line::Template);
    if (marker == lines.end())
        return JumpToLatestMessage();

    goal = Goal::FirstUnreadMessage;
    view.Scroller().JumpToDataIndex(static_cast<int>(marker - lines.begin()), PlaceOfTheMarker, /*pointOfCell=*/0,
        JumpSeconds, [this] { goal = Goal::None; });
}

}
