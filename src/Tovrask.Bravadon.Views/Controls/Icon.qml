import Host.Qt

ImageComponent {
    property real size: 56

    width: size
    height: size
    keepsShape: true
}
