#pragma once
#include "base/task.h"

struct HttpRequest {
    using Fields = std::vector<std::pair<std::string, std::string>>;

    std::string url;
    Fields headers;
    std::optional<Fields> form;  // with a form it is a POST, form-encoded, otherwise a GET
    // Uses a new connection, which is closed afterwards, and no cached answer.
    bool isFresh = false;
    // Gives up after this many real seconds; 0 leaves it to the time-outs of the client.
    double cancelAfter = 0;
};

struct HttpResponse {
    int status = 0;  // 0 when no answer came
    std::string text;
    std::string error;  // why no answer came

    bool IsSuccess() const { return error.empty() && status >= 200 && status < 300; }
};

// Sends web requests while the game goes on. A failure is an HttpResponse, too, never an exception. Tests
// provide a client of their own: Game::Provide<HttpClient>.
class HttpClient {
public:
    static constexpr int CONNECT_SECONDS = 15;
    static constexpr int ANSWER_SECONDS = 100;
    static constexpr size_t LONGEST_ANSWER = 8 << 20;  // bytes; a longer answer is a failure

    HttpClient();
    virtual ~HttpClient();  // drops running requests without waiting for them
    virtual Task<HttpResponse> Send(HttpRequest request);

private:
    class Worker;
    std::unique_ptr<Worker> _worker;  // started with the first request
};
