#include "Host.Qt/FailureWindow.h"

#include <QtGui/QGuiApplication>
#include <QtGui/QMouseEvent>
#include <gtest/gtest.h>

namespace Host
{

namespace
{

void Click(QWindow& window, QPoint point)
{
    QMouseEvent release(QEvent::MouseButtonRelease, point, point, Qt::LeftButton, {}, {});
    QGuiApplication::sendEvent(&window, &release);
}

void Press(QWindow& window, Qt::Key key)
{
    QKeyEvent event(QEvent::KeyPress, key, {});
    QGuiApplication::sendEvent(&window, &event);
}

}

TEST(FailureWindow, ClosesByItsButtonOrEscape)
{
    const auto window = NewFailureWindow("The game is running already.", "Close");
    const QPoint message(window->width() / 2, window->height() / 4);
    const QPoint button(window->width() / 2, window->height() * 4 / 5);

    window->show();
    Click(*window, message);
    Press(*window, Qt::Key_A);
    EXPECT_TRUE(window->isVisible()) << "Other clicks and keys do not close the window.";
    Click(*window, button);
    EXPECT_FALSE(window->isVisible());

    window->show();
    Press(*window, Qt::Key_Escape);
    EXPECT_FALSE(window->isVisible());
}

}
