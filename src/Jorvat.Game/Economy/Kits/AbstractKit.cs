/*
 * Holds the product id and offer period shared by the kits, and tells listeners when a kit's data
 * or visibility changes.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Economy;

/// <summary>A bundle of goods that is sold as one product.</summary>
public abstract class AbstractKit(string itemId) : IKitModel
{
    public event Action? OnModelUpdate;
    public event Action<bool>? OnNeedToShowChanged;

    public string ItemId { get; private set; } = itemId;
    public long Duration { get; protected set; }
    public long AvailableFrom { get; protected set; }
    public long AvailableTo { get; protected set; }

    /// <summary>The kit is on offer now.</summary>
    public bool NeedToShow
    {
        get;
        set
        {
            // Repeating the same value raises nothing, so callers may set it on every tick.
            if (field == value)
                return;
            field = value;
            OnNeedToShowChanged?.Invoke(value);
        }
    }

    /// <summary>Seconds until the offer ends.</summary>
    public long Remain => (long)(AvailableTo - GameData.CorrectedCurrentTimeStamp);
    public virtual bool IsOver => Remain <= 0;
    public string TimerText => Clock.GetTimerString(Math.Max(Remain, 0));

    public void UpdateInfo(Dictionary<string, object?> entry) =>
        ItemId = new JsonPrefs(entry).ValueString("itemId", ItemId);

    /// <summary>
    /// Subclasses need this, as C# lets only the declaring class raise an event.
    /// </summary>
    protected void AnnounceUpdate() => OnModelUpdate?.Invoke();
}
