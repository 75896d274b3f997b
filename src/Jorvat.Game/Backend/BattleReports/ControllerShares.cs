namespace Jorvat.Game.Backend;

/// <summary>Measures which share of a battle the player steers with each kind of controller.</summary>
public sealed class ControllerShares
{
    readonly Dictionary<ControllerKind, float> activeTimes = [];
    ControllerKind active;
    float startTime;
    float activationTime;

    public void Start(ControllerKind kind, float now)
    {
        activeTimes.Clear();
        active = kind;
        startTime = activationTime = now;
    }

    public void Use(ControllerKind kind, float now)
    {
        // A mouse that presses the on-screen controls is still the mouse.
        if (kind == active || (active, kind) is (ControllerKind.Mouse, ControllerKind.Custom))
            return;
        CloseInterval(now);
        active = kind;
    }

    public Dictionary<string, float> Stop(float now)
    {
        CloseInterval(now);
        return activeTimes
            .Where(entry => !Maths.NearlyEqual(entry.Value, 0))
            .ToDictionary(entry => entry.Key.ToString(), entry => entry.Value / (now - startTime));
    }

    void CloseInterval(float now)
    {
        activeTimes[active] = activeTimes.GetValueOrDefault(active) + now - activationTime;
        activationTime = now;
    }
}
