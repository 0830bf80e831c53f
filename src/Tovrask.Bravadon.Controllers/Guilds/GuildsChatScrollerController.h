#pragma once

#include "Tovrask.Bravadon.Logic/Guilds/Chat/GuildsChatStateScrollerModel.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildChatViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the chat in its list. The height of a message is measured once, and its texts are created when it becomes
// visible. So even in a long chat, a new message costs very little time.
class GuildsChatScrollerController : private Host::ScrollList::IDataSource
{
public:
    GuildsChatScrollerController(
        Views::GuildsChatScrollerView& view, Logic::GuildsChatStateScrollerModel& model, Logic::SocialContext& social);

    Event<std::string> OnUserClicked; // the user's social id

    void Refresh(); // updates the ages of messages and who is online; does not stop scrolling

private:
    struct Line
    {
        const Views::RowTemplate* Template;
        double Size;
        Logic::ChatData Message{}; // empty for the marker of new messages, and for the spacer in the first line
    };

    enum class Goal
    {
        None,
        LatestMessage,
        FirstUnreadMessage,
    };

    int GetNumberOfCells() const override { return static_cast<int>(lines.size()); }
    double GetCellViewSize(int dataIndex) const override;
    Host::SceneObject& GetCellView(Host::ScrollList& list, int dataIndex) override;

    void Fill(Host::SceneObject& cell, int dataIndex);
    void OpenProfileOnClick(const Host::SceneObject& cell, Event<>& click, const std::string& socialId);
    void LoadHistory();
    void HideBlocked();
    void HandleNewMessageArrived(const Logic::ChatData& message);
    void Append(const Logic::ChatData& message);
    void JumpToLatestMessage();
    void ScrollToUnreadAndClose();
    void JumpToFirstUnreadMessage();

    Views::GuildsChatScrollerView& view;
    Logic::GuildsChatStateScrollerModel& model;
    Logic::ChatDataProvider& chat;
    std::vector<Line> lines;
    Goal goal = Goal::None; // where the list is scrolling to
    bool isDragged = false; // true while a finger moves the list
    std::map<const Host::SceneObject*, int> lineOfCell;
    std::map<const Host::SceneObject*, Subscription> clicks;
    Subscriptions subscriptions;
};

}
