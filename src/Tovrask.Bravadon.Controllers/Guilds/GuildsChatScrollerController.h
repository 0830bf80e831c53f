#pragma once

#include "Tovrask.Bravadon.Logic/Guilds/Chat/GuildsChatStateScrollerModel.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildChatViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the chat in its list. A line is measured once and put into words when it comes into view, so a long history
// costs a new message next to nothing.
class GuildsChatScrollerController : private Host::ScrollList::IDataSource
{
public:
    GuildsChatScrollerController(
        Views::GuildsChatScrollerView& view, Logic::GuildsChatStateScrollerModel& model, Logic::SocialContext& social);

    Event<std::string> OnUserClicked; // with the social id

    void Refresh(); // Ages and who is online. It does not stop a list that is moving.

private:
    struct Line
    {
        const Views::RowTemplate* Template;
        double Size;
        Logic::ChatData Message{}; // empty for the spacer, which is the first line, and the marker
    };

    int GetNumberOfCells() const override { return static_cast<int>(lines.size()); }
    double GetCellViewSize(int dataIndex) const override;
    Host::SceneObject& GetCellView(Host::ScrollList& list, int dataIndex) override;

    void Fill(Host::SceneObject& cell, int dataIndex);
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
    void (GuildsChatScrollerController::*goal)() = nullptr; // where the list is gliding to
    bool isDragged = false;                                 // by a finger, which it then follows alone
    std::map<const Host::SceneObject*, int> lineOfCell;
    std::map<const Host::SceneObject*, Subscription> clicks;
    Subscriptions subscriptions;
};

}
