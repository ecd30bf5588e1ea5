#include "packages/zantor/Operation.h"
#include "Protos/order.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Order;

namespace {
constexpr const char* SERVICE = "zantor.v1.order.OrderSvc";
}

Answer<PurchaseWithCashReply> ZantorClient::PurchaseWithCashAsync(std::string productId,
                                                                  ZantorSDK::ReceiptProvider provider,
                                                                  bool useSandbox, std::string receiptData,
                                                                  bool useHive, CancellationToken token,
                                                                  Ticket ticket) {
    const auto fill = [=](PurchaseWithCashRequest& request) {
        request.set_productid(productId);
        request.set_provider(static_cast<Zantor::Protos::V1::Order::ReceiptProvider>(provider));
        request.set_usesandbox(useSandbox);
        request.set_receiptdata(receiptData);
        request.set_usehive(useHive);
    };
    return Ask<PurchaseWithCashRequest, PurchaseWithCashReply>({SERVICE, "PurchaseWithCash"}, token, fill,
                                                               std::move(ticket));
}

Answer<PurchaseWithCurrencyReply> ZantorClient::PurchaseWithCurrencyAsync(std::string productId,
                                                                          CancellationToken token) {
    return Ask<PurchaseWithCurrencyRequest, PurchaseWithCurrencyReply>(
        {SERVICE, "PurchaseWithCurrency"}, token,
        [=](PurchaseWithCurrencyRequest& request) { request.set_productid(productId); });
}
}  // namespace ZantorSDK
