using Jorvat.Game.Data;
using Jorvat.Spares.Platform;

namespace Jorvat.Spares.Economy;

/// <summary>The way to pay through the game centre.</summary>
public sealed class KorvixPurchasingModule : IStoreModule
{
    public IMailRuData? GameCentre { get; private set; }

    public void Configure() { }

    public void SetMailRuData(IMailRuData data) => GameCentre = data;
}
