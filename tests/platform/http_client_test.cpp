#include "platform/http_client.h"

#include <chrono>

#include "tests/platform/small_server.h"
#include "tests/test.h"

namespace {

using testing::HasSubstr;

class HttpClientTest : public testing::Test {
protected:
    // Runs frames, as quickly as the network allows, until the answer is there.
    static HttpResponse Wait(Task<HttpResponse> task, double frame = 0) {
        for (int frames = 0; !task.IsDone() && frames < 5000; ++frames) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            Single<TaskLoop>().Step(frame, frame);
        }
        return task.Result();
    }
    static HttpResponse Send(HttpRequest request, double frame = 0) {
        return Wait(Single<HttpClient>().Send(std::move(request)), frame);
    }

    Game game;
};

TEST_F(HttpClientTest, GetsATextWithHeadersOverANewConnection) {
    SmallServer server([](const std::string&) { return SmallServer::Reply("tick"); });
    HttpResponse response =
        Send({.url = server.Url("location/get"), .headers = {{"api_version", "3"}}, .isFresh = true});
    EXPECT_TRUE(response.IsSuccess());
    EXPECT_EQ(response.text, "tick");
    std::string request = server.Requests().at(0);
    EXPECT_THAT(request, testing::StartsWith("GET /location/get HTTP/1.1\r\n"));
    EXPECT_THAT(request, HasSubstr("api_version: 3\r\n"));
    EXPECT_THAT(request, HasSubstr("Connection: close\r\n"));
}

TEST_F(HttpClientTest, PostsAFormWithEscapedFields) {
    SmallServer server([](const std::string&) { return SmallServer::Reply("{}"); });
    Send({.url = server.Url("claim"), .form = {{{"code", "a&b=c é"}, {"empty", ""}}}});
    std::string request = server.Requests().at(0);
    EXPECT_THAT(request, testing::StartsWith("POST /claim HTTP/1.1\r\n"));
    EXPECT_THAT(request, HasSubstr("Content-Type: application/x-www-form-urlencoded\r\n"));
    EXPECT_THAT(request, testing::EndsWith("\r\n\r\ncode=a%26b%3Dc%20%C3%A9&empty="));
}

TEST_F(HttpClientTest, FailuresAreAnswers) {
    std::string url;
    {
        SmallServer server([](const std::string&) { return SmallServer::Reply("gone", "404 Not Found"); });
        url = server.Url("nothing");
        HttpResponse response = Send({.url = url});
        EXPECT_EQ(response.status, 404);
        EXPECT_EQ(response.text, "gone");
        EXPECT_FALSE(response.IsSuccess());
    }
    for (const std::string& wrong : {url, std::string("file:///etc/hostname"), std::string("no address")}) {
        HttpResponse response = Send({.url = wrong});
        EXPECT_EQ(response.status, 0) << wrong;
        EXPECT_NE(response.error, "") << wrong;
        EXPECT_EQ(response.text, "") << wrong;
    }
}

TEST_F(HttpClientTest, AnAnswerThatIsTooLongIsAFailure) {
    std::string body(HttpClient::LONGEST_ANSWER, 'x');
    SmallServer server([&](const std::string&) { return SmallServer::Reply(body); });
    EXPECT_EQ(Send({.url = server.Url("")}).text.size(), body.size());
    body += 'x';
    HttpResponse response = Send({.url = server.Url("")});
    EXPECT_NE(response.error, "");
    EXPECT_EQ(response.text, "");
}

TEST_F(HttpClientTest, GivesUpAfterTheGivenFrameTime) {
    SmallServer server([](const std::string&) { return std::string(); });
    HttpResponse response = Send({.url = server.Url("slow"), .cancelAfter = 5}, 0.1);
    EXPECT_EQ(response.error, "no answer within 5 s");
}

TEST_F(HttpClientTest, TheEndOfTheGameCancelsRunningRequests) {
    SmallServer server([](const std::string&) { return std::string(); });
    auto start = std::chrono::steady_clock::now();
    {
        Game inner;
        Single<HttpClient>().Send({.url = server.Url("slow")}).Forget();
        while (server.Requests().empty()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(2));
}

}
