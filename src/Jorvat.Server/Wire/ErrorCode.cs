/*
 * Numbers the reasons that Refusal carries: it sends the member's value as Error and takes its
 * name as the exception message, so changing a value changes what the client receives.
 */
namespace Jorvat.Server.Wire;

/// <summary>Why a call was refused, in the numbers that the client knows.</summary>
enum ErrorCode
{
    /// <summary>
    /// The default of Refusal, and so the answer to a malformed form field.
    /// </summary>
    InvalidParameters = 1000,
    InvalidNickname = 1001,
    ServerError = 1002,
    InvalidChatMessage = 1003,
    InvalidFeedback = 1004,
    BlacklistIsFull = 1005,
    EmailTaken = 1006,
    InvalidEmail = 1007,
    WrongPassword = 1008,
    NotRegistered = 1009,
    NotEnoughMoney = 3000,
    Banned = 4000,
    UnknownToken = 4001,
    NotInClan = 4002,
    ClanIsFull = 5004,
    ClanTurnedDown = 5012,
    BattleNotFound = 6001,
    BattleClosed = 6004,
    WrongPayment = 7000,
    PaymentRepeated = 7001,
    AdvertAlreadyRewarded = 9000,
    AdvertTooEarly = 9003,
    VehicleNotOwned = 12000,
    UnknownConsumable = 12001,
}
