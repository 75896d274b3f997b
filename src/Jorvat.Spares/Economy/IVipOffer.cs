using Jorvat.Game.Data;

namespace Jorvat.Spares.Economy;

/// <summary>VIP time for game money.</summary>
public interface IVipOffer
{
    int Id { get; }
    ProfileInfo.Price Price { get; }
    int DurationInSeconds { get; }
    int DurationInDays { get; }
}
