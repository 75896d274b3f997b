/*
 * Builds the kits from the profile and withdraws them when they end or their vehicle is bought. A
 * loaded profile goes through ParseKitsFromJson, which rebuilds the base kits but updates the
 * newbie kits in place. Ticks and purchases lead to DeleteModel, which removes a kit before
 * Withdraw hides and announces it, so listeners no longer find it in the collections.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Economy;

/// <summary>Keeps the kits that the profile offers to the player.</summary>
public sealed class KitsManager : Component
{
    public const string KITS_NAME = "Kits";

    public event Action<AbstractKit>? OnModelDelete;

    /// <summary>The base kits have been emptied and are about to be read again.</summary>
    public event Action? OnModelUpdate;

    public static KitsManager? Instance => Sole<KitsManager>.Instance;

    public List<BaseKitModel> BaseKits { get; private set; } = [];
    public Dictionary<string, NewbieKitModel> NewbieKits { get; } = [];
    public IEnumerable<AbstractKit> AllKits => BaseKits.Concat<AbstractKit>(NewbieKits.Values);

    public void DeleteModel(string itemId)
    {
        if (NewbieKits.Remove(itemId, out var newbieKit))
            Withdraw(newbieKit);
        if (BaseKits.Find(kit => kit.ItemId == itemId) is { } baseKit && BaseKits.Remove(baseKit))
            Withdraw(baseKit);
    }

    public void ParseKitsFromJson(JsonPrefs profile)
    {
        var kits = profile.Section(KITS_NAME);
        // Without this key the present base kits stay; an empty list clears them.
        if (kits.Contains("Base"))
            ParseBaseKits(kits.ValueObjectList("Base"));
        ParseNewbieKits(kits.ValueObjectDict("Newbie"));
    }

    protected override void OnCreated()
    {
        // The first manager keeps the role; a later one neither replaces it nor listens.
        if (Instance != null)
            return;
        Sole<KitsManager>.Instance = this;
        this.Listen(EventId.ApplyLoadedData, (LoadedProfile profile) => ParseKitsFromJson(profile.Document));
        this.Listen(EventId.VehicleBought, WithdrawKitsWith);
        this.Listen(EventId.HangarTimerTick, WithdrawEnded);
    }

    // Shops and buttons show a kit too, so its end must not wait for a page that counts down.
    void WithdrawEnded()
    {
        // FindAll returns a separate list, so DeleteModel can shorten BaseKits during the loop.
        foreach (var kit in BaseKits.FindAll(kit => kit.IsOver))
            DeleteModel(kit.ItemId);
        foreach (var kit in NewbieKits.Values)
            kit.NeedToShow &= !kit.IsOver;
    }

    void WithdrawKitsWith(int vehicleId)
    {
        var baseKits = BaseKits.Where(kit => kit.UnitId == vehicleId);
        var newbieKits = NewbieKits.Values.Where(kit => kit.content.GetValueOrDefault(KitContent.Vehicle) == vehicleId);
        // The array is filled before the first deletion, because both queries read the collections
        // that DeleteModel changes.
        foreach (var kit in (AbstractKit[])[.. baseKits, .. newbieKits])
            DeleteModel(kit.ItemId);
    }

    void ParseBaseKits(List<object?> entries)
    {
        // Listeners must see the empty list before new models arrive; the old ones go without
        // OnModelDelete.
        BaseKits = [];
        OnModelUpdate?.Invoke();
        foreach (var entry in entries.OfType<Dictionary<string, object?>>())
        {
            if (entry.GetValueOrDefault("itemId") is not string id)
                continue;
            // A repeated id refreshes the kit already added, so its later values win.
            var kit = BaseKits.Find(known => known.ItemId == id);
            if (kit is null)
                BaseKits.Add(kit = new(id));
            kit.RefreshData(entry);
        }
    }

    void ParseNewbieKits(Dictionary<string, object?> entries)
    {
        foreach (var (id, entry) in entries.Where(pair => pair.Value is not null))
        {
            // A known id keeps its model and its subscribers, and kits absent from the entries are
            // not removed.
            NewbieKits.TryAdd(id, new(id));
            NewbieKits[id].Update(entry as Dictionary<string, object?> ?? []);
        }
    }

    void Withdraw(AbstractKit kit)
    {
        kit.NeedToShow = false;
        OnModelDelete?.Invoke(kit);
    }
}
