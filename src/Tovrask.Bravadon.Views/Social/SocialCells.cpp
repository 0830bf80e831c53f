#include "Tovrask.Bravadon.Views/Social/SocialCells.h"

namespace Tovrask::Bravadon::Views
{

void SocialUserCellUiView::Setup(const Data::SocialUserCellViewData& data)
{
    nameText->SetText(data.UserNameWithFlag);
    guildNameText->SetText(data.GuildName);
    trophiesText->SetText(std::to_string(data.Trophies));
    playerAvatarBaseUiView->RefreshAvatar(data.PlayerAvatarViewData);
    isOnline = data.IsOnline;
    isCurrentPlayer = data.IsUserCurrentPlayer;
    Q_EMIT userChanged();
}

void SocialUserCellUiView::SetSent(bool isSent)
{
    Need(acceptButton).SetActive(!isSent);
    Need(checkmark).SetActive(isSent);
}

RowList::Row SocialTextCellUiView::MakeRow(const RowTemplate& rowTemplate, std::string text, bool useGreenText)
{
    return RowList::MakeRow<SocialTextCellUiView>(rowTemplate,
        [text = std::move(text), useGreenText](SocialTextCellUiView& cell, RowBinding&)
        {
            cell.mainText->SetText(text);
            cell.useGreenText = useGreenText;
            Q_EMIT cell.useGreenTextChanged();
        });
}

}
