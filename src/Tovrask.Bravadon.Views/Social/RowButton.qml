import "../Controls"

// A button at the end of a row.
Button {
    width: 84
    height: 80
}
