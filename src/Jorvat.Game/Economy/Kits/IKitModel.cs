namespace Jorvat.Game.Economy;

/// <summary>A kit's product and the time for which it is on offer, in Unix seconds.</summary>
public interface IKitModel
{
    string ItemId { get; }
    long Duration { get; }
    long AvailableFrom { get; }
    long AvailableTo { get; }
}
