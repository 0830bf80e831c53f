import Host.Qt
import QtQuick
import "../Controls"

// What somebody has written. The list measures its lines with one of these.
Paragraph {
    width: 490
}
