using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Spares.Tools;

/// <summary>Shows the round trip to the relay. It is off until a developer switches its object on.</summary>
public sealed class DebugPing : Component
{
    static readonly Color Yellow = new(1, 1, 0);

    public required Label textMesh;

    int maxPing;

    protected override void OnCreated() => SceneObject.IsActive = false;

    protected override void OnStarted()
    {
        maxPing = GameData.MaxPing;
        Timers.Every(GameData.pingDetectionInterval, Show, this);
    }

    void Show()
    {
        var ping = Multiplayer.RoundTripMs;
        textMesh.Text = $"PING: {ping, 4}";
        textMesh.Color =
            ping >= maxPing ? Color.Red
            : ping < maxPing / 2 ? Color.Blue
            : Yellow;
    }
}
