using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>What a hangar shop needs to know to list and sell something.</summary>
public interface IShopItem
{
    bool LockCondition { get; }
    bool VipCondition { get; }
    bool SpecialCondition { get; }
    bool HideCondition { get; }
    bool ComingSoonCondition { get; }
    int Id { get; }
    int AvailabilityLevel { get; }
    string Description { get; }
    ProfileInfo.Price Price { get; }
}
