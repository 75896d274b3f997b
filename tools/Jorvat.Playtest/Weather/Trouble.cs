namespace Jorvat.Playtest.Weather;

/// <summary>Everything that bad weather can do to a player.</summary>
enum Trouble
{
    // To one of his calls.
    LateAnswer,
    LostRequest,
    LostAnswer,
    Refusal,
    CutAnswer,

    // To his line, the server or his computer.
    LineCut,
    ServerCrash,
    GameCrash,
    Sleep,

    // To what he had counted on: he comes back shortly before it ends.
    NewDay,
    WeekEnd,
    KitEnd,
    OfferEnd,
    VipEnd,
    RentEnd,
    DeliveryEnd,
}
