#pragma once

#include "Host/WebSocket.h"

#include <memory>

namespace Host::Testing
{

// A web socket without a network. The test acts as the server: it shares a Line with the socket, reads `sent` and fills
// `incoming`.
class FakeWebSocket : public IWebSocket
{
public:
    struct Line
    {
        std::string url;
        State state = State::Opening;
        std::vector<std::string> sent;
        std::vector<std::string> incoming;
    };

    explicit FakeWebSocket(std::shared_ptr<Line> line) : line(std::move(line)) {}
    ~FakeWebSocket() override { line->state = State::Closed; }

    State GetState() const override { return line->state; }
    std::string GetError() const override { return "Connection refused"; }
    void Send(const std::string& text) override { line->sent.push_back(text); }
    std::vector<std::string> TakeFrames() override { return std::exchange(line->incoming, {}); }

private:
    const std::shared_ptr<Line> line;
};

}
