#pragma once
#include "base/task.h"
#include "words/result_code.h"

struct AuthMethod {
    static constexpr int LOGIN_AUTO = -1;
    static constexpr int LOGIN_GUEST = 0;
    static constexpr int LOGIN_GOOGLE = 10;
    static constexpr int LOGIN_APPLE = 20;
};

// The one entrance for everybody who signs the player in.
class LoginService {
public:
    Task<ResultCode> Login(int authMethod);
    // For who has tried the internet himself.
    Task<ResultCode> Login(int authMethod, bool haveInternet);
    ResultCode SignOut();

private:
    static constexpr int GetDefaultAuthMethod() { return AuthMethod::LOGIN_GOOGLE; }
    Task<ResultCode> OnOnlineLogin(int authMethod);
    ResultCode OnOfflineLogin(int authMethod);
};
