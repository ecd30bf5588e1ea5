// The services that a phone offers beside the device itself. Each is an interface of its own, to be included
// where it is used.
#pragma once

namespace Engine {
class AdProvider;
class AnalyticsProvider;
class GameServicesProvider;
class IdentityProvider;
class LogCollectorProvider;
class NotificationProvider;
class ReviewProvider;
class SignInProvider;
class StoreProvider;

struct Providers {
    AdProvider& ads;
    StoreProvider& store;
    ReviewProvider& review;
    SignInProvider& signIn;
    GameServicesProvider& gameServices;
    AnalyticsProvider& analytics;
    NotificationProvider& notifications;
    IdentityProvider& identity;
    LogCollectorProvider& logCollector;
};
}  // namespace Engine
