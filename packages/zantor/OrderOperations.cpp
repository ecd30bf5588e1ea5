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
    return Ask<PurchaseWithCashReply>(
        {SERVICE, "PurchaseWithCash"}, token,
        [=] {
            auto request = ForPlayer<PurchaseWithCashRequest>();
            request.set_productid(productId);
            request.set_provider(static_cast<Zantor::Protos::V1::Order::ReceiptProvider>(provider));
            request.set_usesandbox(useSandbox);
            request.set_receiptdata(receiptData);
            request.set_usehive(useHive);
            return request;
        },
        std::move(ticket));
}

Answer<PurchaseWithCurrencyReply> ZantorClient::PurchaseWithCurrencyAsync(std::string productId,
                                                                          CancellationToken token) {
    return Ask<PurchaseWithCurrencyReply>({SERVICE, "PurchaseWithCurrency"}, token, [=] {
        auto request = ForPlayer<PurchaseWithCurrencyRequest>();
        request.set_productid(productId);
        return request;
    });
}
}  // namespace ZantorSDK
