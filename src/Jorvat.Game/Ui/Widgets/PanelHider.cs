using Jorvat.Game.Signals;

namespace Jorvat.Game.Ui;

/// <summary>Keeps a panel hidden while its own object, which takes that panel's place, is shown.</summary>
public sealed class PanelHider : Component
{
    public required Type panel;

    protected override void OnEnabled() => Request(shown: false);

    protected override void OnDisabled() => Request(shown: true);

    void Request(bool shown) =>
        Dispatcher.Send(EventId.ChangeElementStateRequest, new PanelRequest(new(this, panel, shown)));
}
