#include "platform/http_client.h"

#include <curl/curl.h>

#include <mutex>
#include <thread>

namespace {

// One running request. Only the worker's thread uses it.
class Transfer {
public:
    using Answer = std::function<void(HttpResponse)>;

    Transfer(const HttpRequest& request, Answer answer)
        : _answer(std::move(answer)), _easy(curl_easy_init()) {
        Set(CURLOPT_URL, request.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, 10L);
        Set(CURLOPT_CONNECTTIMEOUT, long{HttpClient::CONNECT_SECONDS});
        Set(CURLOPT_TIMEOUT, long{HttpClient::ANSWER_SECONDS});
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L);  // the end of the game does not wait for a name server
        Set(CURLOPT_WRITEFUNCTION, &Transfer::Receive);
        Set(CURLOPT_WRITEDATA, &_response.text);
        for (const auto& [name, value] : request.headers) AddHeader(name + ": " + value);
        if (request.isFresh) {
            AddHeader("Connection: close");
            AddHeader("Cache-Control: no-cache");
            Set(CURLOPT_FRESH_CONNECT, 1L);
            Set(CURLOPT_FORBID_REUSE, 1L);
        }
        Set(CURLOPT_HTTPHEADER, _headers);
        if (request.form) Set(CURLOPT_COPYPOSTFIELDS, Encode(*request.form).c_str());
    }
    ~Transfer() {
        curl_easy_cleanup(_easy);
        curl_slist_free_all(_headers);
    }
    Transfer(const Transfer&) = delete;

    CURL* Easy() const { return _easy; }

    void Finish(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(_easy, CURLINFO_RESPONSE_CODE, &status);
        _response.status = static_cast<int>(status);
        if (result != CURLE_OK) _response = {.error = curl_easy_strerror(result)};
        _answer(std::move(_response));
    }

private:
    template <class T>
    void Set(CURLoption option, T value) {
        curl_easy_setopt(_easy, option, value);
    }
    void AddHeader(const std::string& line) { _headers = curl_slist_append(_headers, line.c_str()); }

    std::string Encode(const HttpRequest::Fields& form) const {
        std::string text;
        auto append = [&](const std::string& part) {
            char* encoded = curl_easy_escape(_easy, part.c_str(), static_cast<int>(part.size()));
            if (encoded) text += encoded;
            curl_free(encoded);
        };
        for (const auto& [name, value] : form) {
            if (!text.empty()) text += '&';
            append(name);
            text += '=';
            append(value);
        }
        return text;
    }

    // Returning less than was offered ends the transfer.
    static size_t Receive(const char* data, size_t size, size_t count, std::string* text) {
        if (text->size() + size * count > HttpClient::LONGEST_ANSWER) return 0;
        text->append(data, size * count);
        return size * count;
    }

    Answer _answer;
    CURL* _easy;
    curl_slist* _headers = nullptr;
    HttpResponse _response;
};

}

// The thread that talks to the network. It sleeps until data arrives or a request wakes it.
class HttpClient::Worker {
public:
    Worker() : _multi(StartCurl()), _thread([this] { Run(); }) {}
    ~Worker() {
        {
            std::scoped_lock lock(_mutex);
            _isOver = true;
        }
        curl_multi_wakeup(_multi);
        _thread.join();
        curl_multi_cleanup(_multi);
    }

    // Returns the number by which Drop() finds the request.
    int Start(HttpRequest request, Transfer::Answer answer) {
        std::scoped_lock lock(_mutex);
        _new.push_back({++_lastNumber, std::move(request), std::move(answer)});
        curl_multi_wakeup(_multi);
        return _lastNumber;
    }
    void Drop(int number) {
        std::scoped_lock lock(_mutex);
        _dropped.push_back(number);
        curl_multi_wakeup(_multi);
    }

private:
    struct Order {
        int number;
        HttpRequest request;
        Transfer::Answer answer;
    };

    static CURLM* StartCurl() {
        static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
        CURLM* multi = started == CURLE_OK ? curl_multi_init() : nullptr;
        if (!multi) throw std::runtime_error("the network client cannot start");
        return multi;
    }

    void Run() {
        int running = 0;
        while (TakeOrders()) {
            curl_multi_perform(_multi, &running);
            int left = 0;
            while (CURLMsg* message = curl_multi_info_read(_multi, &left)) {
                if (message->msg == CURLMSG_DONE) Finish(message->easy_handle, message->data.result);
            }
            curl_multi_poll(_multi, nullptr, 0, 1000, nullptr);
        }
        while (!_transfers.empty()) End(_transfers.begin()->first);
    }

    bool TakeOrders() {
        std::vector<Order> orders;
        std::vector<int> dropped;
        {
            std::scoped_lock lock(_mutex);
            if (_isOver) return false;
            orders.swap(_new);
            dropped.swap(_dropped);
        }
        for (Order& order : orders) {
            auto transfer = std::make_unique<Transfer>(order.request, std::move(order.answer));
            curl_multi_add_handle(_multi, transfer->Easy());
            _transfers.emplace(order.number, std::move(transfer));
        }
        for (int number : dropped) End(number);
        return true;
    }

    void Finish(CURL* easy, CURLcode result) {
        auto place =
            std::ranges::find_if(_transfers, [&](const auto& entry) { return entry.second->Easy() == easy; });
        place->second->Finish(result);
        End(place->first);
    }

    void End(int number) {
        auto place = _transfers.find(number);
        if (place == _transfers.end()) return;
        curl_multi_remove_handle(_multi, place->second->Easy());
        _transfers.erase(place);
    }

    CURLM* _multi;
    std::map<int, std::unique_ptr<Transfer>> _transfers;  // used only by the thread

    std::mutex _mutex;
    std::vector<Order> _new;
    std::vector<int> _dropped;
    int _lastNumber = 0;
    bool _isOver = false;

    std::thread _thread;  // last, because it uses all of the above
};

HttpClient::HttpClient() = default;
HttpClient::~HttpClient() = default;

namespace {
Task<> FailAfter(double seconds, Completion<HttpResponse> answer) {
    co_await RealSeconds(seconds);
    answer.Set({.error = fmt::format("no answer within {} s", seconds)});
}
}

Task<HttpResponse> HttpClient::Send(HttpRequest request) {
    if (!_worker) _worker = std::make_unique<Worker>();
    Completion<HttpResponse> answer;
    double cancelAfter = request.cancelAfter;
    auto post = Single<TaskLoop>().GetPoster();
    int number = _worker->Start(std::move(request), [post, answer](HttpResponse response) {
        post([answer, response = std::move(response)] { answer.Set(response); });
    });
    if (cancelAfter > 0) FailAfter(cancelAfter, answer).Forget();
    HttpResponse response = co_await answer.Result();
    _worker->Drop(number);  // does nothing if the request has ended
    co_return response;
}
