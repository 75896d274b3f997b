using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Signals;

/// <summary>Of <see cref="EventId.ProfileMoneyChange"/>.</summary>
public readonly record struct Balance(int Gold, int Silver) : INotice<Balance>
{
    public static Balance? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Gold, Silver);
}

/// <summary>
/// Of <see cref="EventId.ModuleBought"/>, <see cref="EventId.DeliveryBought"/> and <see cref="EventId.DeliveryForADS"/>.
/// </summary>
public readonly record struct ModuleUpgrade(TankModuleInfos.ModuleType Module, int Level) : INotice<ModuleUpgrade>
{
    public static ModuleUpgrade? Of(EventInfo? info) =>
        info is EventInfo_II pair ? new((TankModuleInfos.ModuleType)pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II((int)Module, Level);
}

/// <summary>Of <see cref="EventId.ApplyLoadedData"/>: a whole profile has been read.</summary>
public readonly record struct LoadedProfile(JsonPrefs Document) : INotice<LoadedProfile>
{
    public static LoadedProfile? Of(EventInfo? info) =>
        info is EventInfo_U { objects: [JsonPrefs document] } ? new(document) : null;

    public EventInfo Pack() => new EventInfo_U(Document);
}

/// <summary>Of <see cref="EventId.ChangeElementStateRequest"/>.</summary>
public readonly record struct PanelRequest(ChangeElementStateRequestInfo Change) : INotice<PanelRequest>
{
    public static PanelRequest? Of(EventInfo? info) =>
        info is EventInfo_U { objects: [ChangeElementStateRequestInfo change] } ? new(change) : null;

    public EventInfo Pack() => new EventInfo_U(Change);
}
