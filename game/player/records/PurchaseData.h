/*
 * Keeps a single flag that Boost.Describe exposes under its member name for saving.
 */
#pragma once
#include <boost/describe.hpp>

namespace Brisel::ViewModel {
// Permanent purchases. Saved.
struct PurchaseData {
    bool isNoAds = false;
    void SetIsNoAds(bool value) { isNoAds = value; }
    BOOST_DESCRIBE_CLASS(PurchaseData, (), (isNoAds), (), ())
};
}  // namespace Brisel::ViewModel
