using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>VIP time for game money.</summary>
public interface IVipOffer
{
    int Id { get; }
    ProfileInfo.Price Price { get; }
    int DurationInSeconds { get; }
    int DurationInDays { get; }
}
