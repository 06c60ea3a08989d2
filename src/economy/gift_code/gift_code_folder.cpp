#include "economy/gift_code/gift_code_folder.h"

#include "economy/gift_code/gift_code_message.h"
#include "engine/folders.h"
#include "platform/cloud_documents.h"
#include "platform/cloud_folder.h"

namespace VarloGiftCode {

namespace {

constexpr const char* CODES = "gift_codes";
constexpr const char* USED = "used_gift_codes";  // a document for each player

struct GiftFile : GiftCodeMessage {
    std::string until;

    template <class F>
    void Fields(F& f) {
        GiftCodeMessage::Fields(f);
        f(until, "until");
    }
};

struct Reply {
    LogicCode code;
    std::string data;
};

Task<Reply> Claim(std::string player, std::string code) {
    CloudFolder& cloud = Single<CloudFolder>();
    co_await cloud.Answer({CODES});
    std::optional<std::string> data = ReadFileIfThere(cloud.FileOf(CODES, code));
    if (!data) co_return Reply{LogicCode::GIFT_CODE_NOT_FOUND};
    // Mistakes in the file must be noticed before the code counts as used.
    auto gift = ReadAnswer<GiftFile>(*data);
    if (gift.Rewards.empty() && gift.IAPPack.empty()) throw std::runtime_error("the gift is empty");
    std::string today = Single<DeviceClock>().UtcNow().ToText().substr(0, gift.until.size());
    if (gift.until < today) co_return Reply{LogicCode::GIFT_CODE_IS_EXPIRED};

    CloudDocuments& documents = Single<CloudDocuments>();
    std::optional<ValueMap> before = co_await documents.Get(USED, player);
    ValueMap after = before.value_or(ValueMap());
    if (after.Find(code)) co_return Reply{LogicCode::GIFT_CODE_IS_ALREADY_USED};
    after.Append(code, true);
    bool isNoted = co_await documents.Change({{USED, player, after}}, {{USED, player, before}});
    if (!isNoted) throw std::runtime_error("the player claims a code on two devices at once");
    co_return Reply{LogicCode::SUCCESS, std::move(*data)};
}

}

Task<> ClaimFromFolder(GiftCodeOutbound outbound, GiftCodeCallback callback) {
    Reply answer{LogicCode::INVALID_INPUT_DATA};
    std::string code = TrimmedUpper(outbound.Code);
    try {
        if (outbound.IsValid()) answer = co_await Claim(outbound.Token, code);
    } catch (const std::exception& error) {
        LogHelper::LogErrorFormat("{}: {}", Single<CloudFolder>().FileOf(CODES, code), error.what());
        answer = {LogicCode::SERVER_ERROR};
    }
    callback(static_cast<int>(answer.code), answer.data);
}

}
