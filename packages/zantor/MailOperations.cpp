/*
 * Reads the player's mail page by page and collects the rewards attached to it. Request sends each
 * call and hands the reply to ReadPage or ReadTaken, which copy it into the client's own types, so
 * callers do not depend on protobuf. Both share ReadRewards for the reward lists.
 */
#include "packages/zantor/Operation.h"
#include "Protos/mailbox.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Mailbox;

namespace {
constexpr const char* SERVICE = "zantor.v1.mailbox.MailboxSvc";

// Without rewards the result points to an empty list and is not null. The list is const, so copies
// of a mail can share it.
template <class Rewards>
DTOs::List<DTOs::MailRewardDto> ReadRewards(const Rewards& rewards) {
    std::vector<DTOs::MailRewardDto> list;
    for (const MailRewardDto& reward : rewards) list.push_back({reward.itemname(), reward.itemamount()});
    return std::make_shared<const std::vector<DTOs::MailRewardDto>>(std::move(list));
}

DTOs::MailDto Read(const MailDto& mail) {
    std::optional<Engine::DateTime> expiryTime;
    // An unset Timestamp would read as 1970 and make the mail look long expired. A mail without an
    // expiry time therefore keeps an empty optional.
    if (mail.has_expirytime()) expiryTime = ToLocal(mail.expirytime());
    return {mail.id(), mail.group(), expiryTime, mail.subject(), mail.content(), ReadRewards(mail.rewards())};
}

DTOs::SearchMailResponse ReadPage(const SearchReply& reply) {
    std::vector<DTOs::MailDto> mails;
    for (const MailDto& mail : reply.mails()) mails.push_back(Read(mail));
    // The page figures come from the reply, not from the arguments of the search. They are filled
    // by position, with the size before the number, the reverse of SearchMailAsync's parameters.
    return {true,
            std::make_shared<const std::vector<DTOs::MailDto>>(std::move(mails)),
            reply.pagesize(),
            reply.pagenumber(),
            reply.totalpages(),
            reply.totalcount()};
}

DTOs::TakeMailRewardResponse ReadTaken(const TakeRewardItemsReply& reply) {
    return {true, ReadRewards(reply.rewards())};
}
}  // namespace

Task<DTOs::SearchMailResponse> ZantorClient::SearchMailAsync(std::int32_t pageNumber, std::int32_t pageSize,
                                                             CancellationToken token) {
    const auto fill = [=](SearchRequest& request) {
        request.mutable_filter()->set_pagenumber(pageNumber);
        request.mutable_filter()->set_pagesize(pageSize);
    };
    return Request<DTOs::SearchMailResponse, SearchRequest, SearchReply>({SERVICE, "Search"}, token, fill,
                                                                         ReadPage);
}

Task<DTOs::TakeMailRewardResponse> ZantorClient::TakeRewardItems(std::string mailId,
                                                                 CancellationToken token) {
    const auto fill = [=](TakeRewardItemsRequest& request) { request.set_mailid(mailId); };
    return Request<DTOs::TakeMailRewardResponse, TakeRewardItemsRequest, TakeRewardItemsReply>(
        {SERVICE, "TakeRewardItems"}, token, fill, ReadTaken);
}

Task<DTOs::TakeMailRewardResponse> ZantorClient::TakeAllRewardItems(CancellationToken token) {
    // The reply type is the same as for a single mail, so ReadTaken serves both.
    return Request<DTOs::TakeMailRewardResponse, TakeAllRewardItemsRequest, TakeRewardItemsReply>(
        {SERVICE, "TakeAllRewardItems"}, token, NoFields(), ReadTaken);
}
}  // namespace ZantorSDK
