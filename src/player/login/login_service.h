#pragma once
#include "base/task.h"
#include "words/result_code.h"

struct AuthMethod {
    static constexpr int LOGIN_AUTO = -1;
    static constexpr int LOGIN_GUEST = 0;
    static constexpr int LOGIN_GOOGLE = 10;
    static constexpr int LOGIN_APPLE = 20;
};

// Signs the player in. Every sign-in goes through this class.
class LoginService {
public:
    Task<ResultCode> Login(int authMethod);
    // For callers that have already checked the connection.
    Task<ResultCode> Login(int authMethod, bool haveInternet);
    ResultCode SignOut();

private:
    static constexpr int GetDefaultAuthMethod() { return AuthMethod::LOGIN_GOOGLE; }
    Task<ResultCode> OnOnlineLogin(int authMethod);
    ResultCode OnOfflineLogin(int authMethod);
};
