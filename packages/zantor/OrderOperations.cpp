/*
 * Sends purchases to the order service, paid either with cash and proven by a store receipt or
 * with currency, and returns the protobuf reply.
 */
#include "packages/zantor/Operation.h"
#include "Protos/order.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Order;

namespace {
constexpr const char* SERVICE = "zantor.v1.order.OrderSvc";
}

ReplyTask<PurchaseWithCashReply> ZantorClient::PurchaseWithCashAsync(std::string productId,
                                                                     ZantorSDK::ReceiptProvider provider,
                                                                     bool useSandbox, std::string receiptData,
                                                                     bool useHive, CancellationToken token,
                                                                     Ticket ticket) {
    const auto fill = [=](PurchaseWithCashRequest& request) {
        request.set_productid(productId);
        // The cast goes by number, so a provider must have the same value in the client's enum and
        // in the protobuf enum. A difference would compile and name the wrong store.
        request.set_provider(static_cast<Zantor::Protos::V1::Order::ReceiptProvider>(provider));
        request.set_usesandbox(useSandbox);
        request.set_receiptdata(receiptData);
        request.set_usehive(useHive);
    };
    // A requestId in the ticket is sent as the request-id header, and the ticket receives the
    // status of the call. If the player has changed or the token is cancelled before sending, that
    // status stays untouched.
    return RequestReply<PurchaseWithCashRequest, PurchaseWithCashReply>({SERVICE, "PurchaseWithCash"}, token,
                                                                        fill, std::move(ticket));
}

ReplyTask<PurchaseWithCurrencyReply> ZantorClient::PurchaseWithCurrencyAsync(std::string productId,
                                                                             CancellationToken token) {
    return RequestReply<PurchaseWithCurrencyRequest, PurchaseWithCurrencyReply>(
        {SERVICE, "PurchaseWithCurrency"}, token,
        [=](PurchaseWithCurrencyRequest& request) { request.set_productid(productId); });
}
}  // namespace ZantorSDK
