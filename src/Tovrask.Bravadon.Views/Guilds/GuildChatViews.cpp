#include "Tovrask.Bravadon.Views/Guilds/GuildChatViews.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void GuildsChatBaseMessageCellUiView::Setup(const Data::GuildChatMessageCellViewData& data)
{
    avatarBaseUiView->RefreshAvatar(data.AvatarViewData);
    senderNicknameText->SetText(data.UserName);
    guildRoleText->SetText(data.GuildRole);
    timestampText->SetText(data.Timestamp);
    messageText->SetText(data.Message);
    onlineIcon->SetActive(data.IsOnline);
}

void GuildsChatBaseStatusChangeCellUiView::Setup(const Data::GuildChatStatusChangeCellViewData& data)
{
    changeText->SetText(data.StatusChangeMessage);
    changeText->SetColor(ToQt(data.TextColor));
    gradientMapIndex = data.GradientMapIndex;
    Q_EMIT changeShown();
}

double GuildsChatScrollerView::MeasureMessage(const std::string& text)
{
    cellSizePlaceholder->SetText(text);
    return std::ceil(cellSizePlaceholder->height());
}

void GuildsChatScrollerView::ShowNewMessagesPanel(const std::string& text)
{
    unreadMessagesButton->SetText(text);
    newMessagesCounterPanel->SetActive(!text.empty());
}

void GuildsChatScrollerView::OnCreated()
{
    closeUnreadMessagesButton->OnClicked.Add([this] { ShowNewMessagesPanel(""); });
}

}
