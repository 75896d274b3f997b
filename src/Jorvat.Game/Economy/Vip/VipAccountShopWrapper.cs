namespace Jorvat.Game.Economy;

/// <summary>Announces the first showing of the VIP shop.</summary>
public sealed class VipAccountShopWrapper : Component
{
    protected override void OnStarted() => Dispatcher.Send(EventId.VipShopOpen);
}
