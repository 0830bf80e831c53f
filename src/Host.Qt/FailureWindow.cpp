#include "Host.Qt/FailureWindow.h"

#include <QtGui/QGuiApplication>
#include <QtGui/QKeyEvent>
#include <QtGui/QPainter>
#include <QtGui/QRasterWindow>

namespace Host
{

namespace
{

constexpr QSize Size(440, 220);
constexpr QRect MessageArea(30, 20, 380, 120);
constexpr QRect ButtonArea(150, 150, 140, 46);
constexpr int ButtonRadius = 12; // radius of the button's corners
constexpr int LetterHeight = 18;
constexpr QColor BackgroundColor(0x33, 0x16, 0x4f);
constexpr QColor ButtonColor(0x3d, 0x9a, 0x3a);

class FailureWindow : public QRasterWindow
{
public:
    FailureWindow(QString message, QString button) : message(std::move(message)), button(std::move(button))
    {
        setMinimumSize(Size);
        setMaximumSize(Size);
        resize(Size);
        setTitle(QGuiApplication::applicationName());
    }

private:
    void paintEvent(QPaintEvent*) override
    {
        QPainter painter(this);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.fillRect(QRect({}, size()), BackgroundColor);
        painter.setPen(Qt::NoPen);
        painter.setBrush(ButtonColor);
        painter.drawRoundedRect(ButtonArea, ButtonRadius, ButtonRadius);

        QFont font = painter.font();
        font.setPixelSize(LetterHeight);
        painter.setFont(font);
        painter.setPen(Qt::white);
        painter.drawText(MessageArea, Qt::AlignCenter | Qt::TextWordWrap, message);
        painter.drawText(ButtonArea, Qt::AlignCenter, button);
    }

    void mouseReleaseEvent(QMouseEvent* event) override
    {
        if (ButtonArea.contains(event->position().toPoint()))
            close();
    }

    void keyPressEvent(QKeyEvent* event) override
    {
        if (event->key() == Qt::Key_Return || event->key() == Qt::Key_Escape || event->key() == Qt::Key_Back)
            close();
    }

    const QString message;
    const QString button;
};

}

std::unique_ptr<QWindow> NewFailureWindow(const std::string& message, const std::string& button)
{
    return std::make_unique<FailureWindow>(QString::fromStdString(message), QString::fromStdString(button));
}

void ShowFailureWindow(const std::string& message, const std::string& button)
{
    if (QGuiApplication::platformName() == "offscreen")
        return; // Nobody could close the window.

    const auto window = NewFailureWindow(message, button);
    window->show();
    QGuiApplication::exec();
}

}
