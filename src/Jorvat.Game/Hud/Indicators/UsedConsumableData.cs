using Jorvat.Game.Data;

namespace Jorvat.Game.Hud;

/// <summary>A consumable that another player has just used; the time is real time.</summary>
public readonly record struct UsedConsumableData(int PlayerId, int ConsumableId, float ShowingTime)
{
    public bool IsLive => Time.Real < ShowingTime + GameData.tankIndicatorUsedConsumableShowingTime;
}
