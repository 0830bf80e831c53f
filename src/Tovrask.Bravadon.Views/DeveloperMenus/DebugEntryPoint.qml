import Tovrask.Bravadon.Views

DeveloperMenuButtonComponent {
    x: 8
    y: 400
    width: 112
    height: 60
    asset: "views/DeveloperMenus/DebugButton"
    visibleWhenSendLogsOnlyButtonEnabled: true
}
