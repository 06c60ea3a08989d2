#pragma once
#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <mutex>
#include <thread>

#include "base/std.h"

// A server on this machine. It answers one request after the other and keeps them.
class SmallServer {
public:
    // Takes the whole request and returns the whole answer. An empty answer keeps the client waiting.
    using Answer = std::function<std::string(const std::string& request)>;

    explicit SmallServer(Answer answer)
        : _answer(std::move(answer)), _listener(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t length = sizeof(address);
        auto* plain = reinterpret_cast<sockaddr*>(&address);
        if (bind(_listener, plain, length) || listen(_listener, 8) ||
            getsockname(_listener, plain, &length)) {
            throw std::runtime_error("the test server cannot listen");
        }
        port = ntohs(address.sin_port);
        _thread = std::thread([this] { Run(); });
    }
    ~SmallServer() {
        _isOver = true;
        _thread.join();
        for (int open : _waiting) close(open);
        close(_listener);
    }

    static std::string Reply(std::string_view body, std::string_view status = "200 OK") {
        return fmt::format("HTTP/1.1 {}\r\nContent-Length: {}\r\n\r\n{}", status, body.size(), body);
    }
    std::string Url(std::string_view path) const { return fmt::format("http://127.0.0.1:{}/{}", port, path); }
    std::vector<std::string> Requests() {
        std::scoped_lock lock(_mutex);
        return _requests;
    }

    int port = 0;

private:
    void Run() {
        while (!_isOver) {
            pollfd waiting{.fd = _listener, .events = POLLIN};
            if (poll(&waiting, 1, 10) > 0) Serve(accept(_listener, nullptr, nullptr));
        }
    }

    void Serve(int connection) {
        std::string request = ReadRequest(connection);
        {
            std::scoped_lock lock(_mutex);
            _requests.push_back(request);
        }
        std::string answer = _answer(request);
        if (answer.empty()) {
            _waiting.push_back(connection);
            return;
        }
        send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
        close(connection);
    }

    static std::string ReadRequest(int connection) {
        std::string request;
        char part[4096];
        while (!IsWhole(request)) {
            ssize_t length = recv(connection, part, sizeof(part), 0);
            if (length <= 0) break;
            request.append(part, static_cast<size_t>(length));
        }
        return request;
    }

    static bool IsWhole(const std::string& request) {
        size_t head = request.find("\r\n\r\n");
        if (head == request.npos) return false;
        size_t field = request.find("Content-Length: ");
        size_t body = field < head ? std::strtoul(request.c_str() + field + 16, nullptr, 10) : 0;
        return request.size() >= head + 4 + body;
    }

    Answer _answer;
    int _listener;
    std::atomic<bool> _isOver = false;
    std::vector<int> _waiting;
    std::mutex _mutex;
    std::vector<std::string> _requests;
    std::thread _thread;
};
