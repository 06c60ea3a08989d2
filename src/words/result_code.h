#pragma once
#include "base/enum_text.h"

// Why an operation could not be done. The player reads the text of "logic_code_{number}".
#define LOGIC_CODES(X)                                                                                                                                        \
    X(SUCCESS, 0)                                                                                                                                             \
    X(FAILED, 1) X(NEED_CONNECT_INTERNET, 2) X(NOT_ENOUGH_RESOURCES, 6) X(RELIC_MAX_LEVEL, 18) X(                                                             \
        MINI_GAME_WEB_ALREADY_OPENED,                                                                                                                         \
        19) X(MINI_GAME_WEB_NOT_HAVE, 20) X(MINI_GAME_NOT_ENOUGH_TORCH, 23) X(DAILY_QUEST_NOT_HAVE_DATA, 27)                                                  \
        X(DAILY_QUEST_NOT_CLAIMABLE, 28) X(DATA_CONFLICTED, 31) X(RELIC_UNLOCKED_ALL_RELIC, 110) X(                                                           \
            RELIC_NOT_OWNED_YET, 111) X(GIFT_CODE_IS_EMPTY,                                                                                                   \
                                        118) X(GIFT_CODE_REWARD_IS_EMPTY,                                                                                     \
                                               122) X(HERO_UNLOCK_CONDITION_NOT_HAVE_DATA,                                                                    \
                                                      123) X(MEMBERSHIP_SWEEP_DUNGEON_IS_NOT_CLEARED_YET,                                                     \
                                                             131) X(TRAIT_IS_LOCK_ALL, 145)                                                                   \
            X(BINDING_APPLE_FAILED,                                                                                                                           \
              902) X(LOGIN_GOOGLE_FAILED,                                                                                                                     \
                     1000) X(BINDING_GOOGLE_FAILED,                                                                                                           \
                             1100) X(BINDING_GOOGLE_FAILURE,                                                                                                  \
                                     1101) X(BINDING_GOOGLE_INVALID_CUSTOM_TOKEN,                                                                             \
                                             1102) X(BINDING_GOOGLE_CUSTOM_TOKEN_MISMATCH,                                                                    \
                                                     1103) X(BINDING_GOOGLE_INVALID_CREDENTIAL, 1104) X(BINDING_GOOGLE_USER_DISABLED,                         \
                                                                                                        1105)                                                 \
                X(BINDING_GOOGLE_ACCOUNT_EXISTS_WITH_DIFFERENT_CREDENTIALS, 1106) X(BINDING_GOOGLE_OPERATION_NOT_ALLOWED, 1107) X(                            \
                    BINDING_GOOGLE_EMAIL_ALREADY_IN_USE, 1108) X(BINDING_GOOGLE_REQUIRES_RECENT_LOGIN,                                                        \
                                                                 1109) X(BINDING_GOOGLE_CREDENTIAL_ALREADY_IN_USE,                                            \
                                                                         1110) X(BINDING_GOOGLE_INVALID_EMAIL,                                                \
                                                                                 1111) X(BINDING_GOOGLE_WRONG_PASSWORD,                                       \
                                                                                         1112)                                                                \
                    X(BINDING_GOOGLE_TOO_MANY_REQUESTS, 1113) X(BINDING_GOOGLE_USER_NOT_FOUND, 1114) X(BINDING_GOOGLE_PROVIDER_ALREADY_LINKED, 1115) X(       \
                        BINDING_GOOGLE_NO_SUCH_PROVIDER, 1116) X(BINDING_GOOGLE_INVALID_USER_TOKEN,                                                           \
                                                                 1117) X(BINDING_GOOGLE_USER_TOKEN_EXPIRED, 1118)                                             \
                        X(BINDING_GOOGLE_NETWORK_REQUEST_FAILED, 1119) X(BINDING_GOOGLE_INVALID_API_KEY, 1120) X(                                             \
                            BINDING_GOOGLE_APP_NOT_AUTHORIZED, 1121) X(BINDING_GOOGLE_USER_MISMATCH,                                                          \
                                                                       1122) X(BINDING_GOOGLE_WEAK_PASSWORD,                                                  \
                                                                               1123) X(BINDING_GOOGLE_NO_SIGNED_IN_USER,                                      \
                                                                                       1124) X(BINDING_GOOGLE_API_NOT_AVAILABLE,                              \
                                                                                               1125) X(BINDING_GOOGLE_EXPIRED_ACTION_CODE,                    \
                                                                                                       1126) X(BINDING_GOOGLE_INVALID_ACTION_CODE,            \
                                                                                                               1127)                                          \
                            X(BINDING_GOOGLE_INVALID_MESSAGE_PAYLOAD,                                                                                         \
                              1128) X(BINDING_GOOGLE_INVALID_PHONE_NUMBER, 1129)                                                                              \
                                X(BINDING_GOOGLE_MISSING_PHONE_NUMBER, 1130) X(BINDING_GOOGLE_INVALID_RECIPIENT_EMAIL, 1131) X(                               \
                                    BINDING_GOOGLE_INVALID_SENDER, 1132) X(BINDING_GOOGLE_INVALID_VERIFICATION_CODE,                                          \
                                                                           1133) X(BINDING_GOOGLE_INVALID_VERIFICATION_ID,                                    \
                                                                                   1134) X(BINDING_GOOGLE_MISSING_VERIFICATION_CODE,                          \
                                                                                           1135) X(BINDING_GOOGLE_MISSING_VERIFICATION_ID,                    \
                                                                                                   1136)                                                      \
                                    X(BINDING_GOOGLE_MISSING_EMAIL, 1137) X(BINDING_GOOGLE_MISSING_PASSWORD, 1138) X(                                         \
                                        BINDING_GOOGLE_QUOTA_EXCEEDED, 1139) X(BINDING_GOOGLE_RETRY_PHONE_AUTH,                                               \
                                                                               1140) X(BINDING_GOOGLE_SESSION_EXPIRED, 1141)                                  \
                                        X(BINDING_GOOGLE_APP_NOT_VERIFIED, 1142) X(                                                                           \
                                            BINDING_GOOGLE_APP_VERIFICATION_FAILED,                                                                           \
                                            1143) X(BINDING_GOOGLE_CAPTCHA_CHECK_FAILED, 1144)                                                                \
                                            X(BINDING_GOOGLE_INVALID_APP_CREDENTIAL, 1145) X(                                                                 \
                                                BINDING_GOOGLE_MISSING_APP_CREDENTIAL, 1146) X(BINDING_GOOGLE_INVALID_CLIENT_ID,                              \
                                                                                               1147) X(BINDING_GOOGLE_INVALID_CONTINUE_URI,                   \
                                                                                                       1148)                                                  \
                                                X(BINDING_GOOGLE_MISSING_CONTINUE_URI, 1149) X(                                                               \
                                                    BINDING_GOOGLE_KEYCHAIN_ERROR,                                                                            \
                                                    1150) X(BINDING_GOOGLE_MISSING_APP_TOKEN, 1151)                                                           \
                                                    X(BINDING_GOOGLE_MISSING_IOS_BUNDLE_ID, 1152) X(                                                          \
                                                        BINDING_GOOGLE_NOTIFICATION_NOT_FORWARDED,                                                            \
                                                        1153) X(BINDING_GOOGLE_UNAUTHORIZED_DOMAIN, 1154)                                                     \
                                                        X(BINDING_GOOGLE_WEB_CONTEXT_ALREADY_PRESENTED,                                                       \
                                                          1155) X(BINDING_GOOGLE_WEB_CONTEXT_CANCELLED, 1156)                                                 \
                                                            X(BINDING_GOOGLE_DYNAMIC_LINK_NOT_ACTIVATED, 1157) X(                                             \
                                                                BINDING_GOOGLE_CANCELLED,                                                                     \
                                                                1158) X(BINDING_GOOGLE_INVALID_PROVIDER_ID, 1159)                                             \
                                                                X(BINDING_GOOGLE_WEB_INTERNAL_ERROR, 1160) X(                                                 \
                                                                    BINDING_GOOGLE_WEB_STORAGE_UNSUPPORTED,                                                   \
                                                                    1161) X(BINDING_GOOGLE_TENANT_ID_MISMATCH, 1162)                                          \
                                                                    X(BINDING_GOOGLE_UNSUPPORTED_TENANT_OPERATION, 1163) X(                                   \
                                                                        BINDING_GOOGLE_INVALID_LINK_DOMAIN,                                                   \
                                                                        1164) X(BINDING_GOOGLE_REJECTED_CREDENTIAL, 1165)                                     \
                                                                        X(BINDING_GOOGLE_PHONE_NUMBER_NOT_FOUND, 1166) X(                                     \
                                                                            BINDING_GOOGLE_INVALID_TENANT_ID,                                                 \
                                                                            1167) X(BINDING_GOOGLE_MISSING_CLIENT_IDENTIFIER, 1168)                           \
                                                                            X(BINDING_GOOGLE_MISSING_MULTI_FACTOR_SESSION,                                    \
                                                                              1169) X(BINDING_GOOGLE_MISSING_MULTI_FACTOR_INFO, 1170)                         \
                                                                                X(BINDING_GOOGLE_INVALID_MULTI_FACTOR_SESSION,                                \
                                                                                  1171)                                                                       \
                                                                                    X(BINDING_GOOGLE_MULTI_FACTOR_INFO_NOT_FOUND,                             \
                                                                                      1172)                                                                   \
                                                                                        X(BINDING_GOOGLE_ADMIN_RESTRICTED_OPERATION,                          \
                                                                                          1173)                                                               \
                                                                                            X(BINDING_GOOGLE_UNVERIFIED_EMAIL,                                \
                                                                                              1174)                                                           \
                                                                                                X(BINDING_GOOGLE_SECOND_FACTOR_ALREADY_ENROLLED,              \
                                                                                                  1175)                                                       \
                                                                                                    X(BINDING_GOOGLE_MAXIMUM_SECOND_FACTOR_COUNT_EXCEEDED,    \
                                                                                                      1176)                                                   \
                                                                                                        X(BINDING_GOOGLE_UNSUPPORTED_FIRST_FACTOR,            \
                                                                                                          1177)                                               \
                                                                                                            X(BINDING_GOOGLE_EMAIL_CHANGE_NEEDS_VERIFICATION, \
                                                                                                              1178)
DEFINE_ENUM(LogicCode, LOGIC_CODES)

// What operations give that can fail for a reason within the game.
struct ResultCode {
    ResultCode() = default;
    ResultCode(::LogicCode code) : LogicCode(code) {}

    ::LogicCode LogicCode = ::LogicCode::SUCCESS;

    ResultCode& WithLogicCode(::LogicCode code) {
        LogicCode = code;
        return *this;
    }
};
