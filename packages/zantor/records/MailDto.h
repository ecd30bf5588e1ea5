/*
 * Holds the records for reading mail and for taking its rewards. MailRewardDto serves both: as the
 * content of a mail and as the result of taking it.
 */
#pragma once
#include <cstdint>

#include "packages/zantor/records/Record.h"

namespace ZantorSDK::DTOs {
struct MailRewardDto {
    std::string ItemName;
    std::int64_t ItemAmount = 0;
};
BOOST_DESCRIBE_STRUCT(MailRewardDto, (), (ItemName, ItemAmount))

struct MailDto {
    std::string MailId;
    std::int32_t Group = 0;
    std::optional<Engine::DateTime> ExpiryTime;  // in the device's time zone; nullopt: never expires
    std::string Subject;
    std::string Content;
    List<MailRewardDto> Rewards;
};
// New members must be added to this list too, or code that uses the description skips them.
BOOST_DESCRIBE_STRUCT(MailDto, (), (MailId, Group, ExpiryTime, Subject, Content, Rewards))

// One page of the mailbox.
struct SearchMailResponse {
    bool Result = false;
    List<MailDto> Mail;
    // The value -1 marks numbers that were not filled in, since 0 is a valid count for an empty
    // mailbox.
    std::int32_t PageSize = -1;
    std::int32_t PageNumber = -1;
    std::int32_t TotalPages = -1;
    std::int64_t TotalCount = -1;
};
BOOST_DESCRIBE_STRUCT(SearchMailResponse, (), (Result, Mail, PageSize, PageNumber, TotalPages, TotalCount))

struct TakeMailRewardResponse {
    bool Result = false;
    List<MailRewardDto> Rewards;
};
BOOST_DESCRIBE_STRUCT(TakeMailRewardResponse, (), (Result, Rewards))
}  // namespace ZantorSDK::DTOs
