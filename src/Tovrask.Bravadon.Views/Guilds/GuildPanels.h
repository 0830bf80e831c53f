#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildUserCellViewData.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"
#include "Tovrask.Bravadon.Views/Social/SocialCells.h"

namespace Tovrask::Bravadon::Views
{

// GuildInfoPanel.qml defines the look of this view.
class GuildInfoPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetupCrest(const Data::GuildCrestUiViewData& crest) { crestUiView->Setup(crest); }
    void SetupMembersOnlinePanel(const std::string& name, const std::string& membersOnline);
    void SetupStandingsPanel(const std::string& name, const std::string& memberCount);
    void SetEditMode(bool isEditEnabled) { editIcon->SetActive(isEditEnabled); }

private:
    VIEW_PART(GuildCrestUiView, crestUiView)
    HOST_PART(TextComponent, guildNameText)
    HOST_PART(TextComponent, membersText)
    HOST_PART(SceneObject, membersOnlineIcon)
    HOST_PART(SceneObject, membersCountIcon)
    HOST_PART(SceneObject, editIcon)
};

// A guild in a list. GuildRow.qml defines its look.
class GuildInfoPanelCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int index MEMBER index NOTIFY guildChanged)
    Q_PROPERTY(bool isCurrentGuild MEMBER isCurrentGuild NOTIFY guildChanged)
    Q_PROPERTY(bool forceShowNumber MEMBER forceShowNumber NOTIFY guildChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnClick() { return panelButton->OnClicked; }

    int Index() const { return index; }
    const std::string& GuildId() const { return id; }
    void Setup(const Data::GuildCellViewData& data);

Q_SIGNALS:
    void guildChanged();

private:
    VIEW_PART(ButtonComponent, panelButton)
    VIEW_PART(GuildCrestUiView, crestUiView)
    HOST_PART(TextComponent, guildName)
    HOST_PART(TextComponent, guildMembersCount)
    HOST_PART(TextComponent, seasonTitleText)
    HOST_PART(TextComponent, scoreText)
    HOST_PART(TextComponent, flagIconText)
    HOST_PART(TextComponent, textStanding)
    std::string id;
    int index = 0;
    bool isCurrentGuild = false;
    bool forceShowNumber = false;
};

// A member of a guild. GuildMemberRow.qml defines its look.
class GuildMemberCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    SocialUserCellUiView& User() const { return *user; }
    void Setup(const Data::GuildUserCellViewData& data); // does not set up User()

private:
    VIEW_PART(SocialUserCellUiView, user)
    HOST_PART(TextComponent, indexText)
    HOST_PART(TextComponent, roleText)
    HOST_PART(TextComponent, lastActiveText)
    HOST_PART(TextComponent, seasonPointsText)
};

}
