using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The list of the latest kills, one line for each.</summary>
public sealed class KillAlert : Component
{
    public required Template<Alert> alert;
    public float startYcoord = 30;
    public float distanceBetween = 50;

    readonly Dictionary<int, ShellType> lastHits = [];
    int count;

    protected override void OnCreated()
    {
        this.Listen<DamageTaken>(EventId.TankTakesDamage, hit => lastHits[hit.Victim] = hit.Shell, priority: 2);
        // Only a victim's owner sees its hits; the others are told of the last one.
        this.Listen(EventId.TankKilledInfo, (LastHit hit) => lastHits[hit.Victim] = hit.Shell);
        this.Listen(EventId.TankKilled, (Kill kill) => SendAlert(kill.Victim, kill.Killer));
        this.Listen(EventId.OnKillAlertDestroy, () => count = Math.Max(count - 1, 0));
    }

    void SendAlert(int victimId, int killerId)
    {
        var line = alert.Instantiate(SceneObject);
        line.SceneObject.LocalPosition = new(0, startYcoord - distanceBetween * count++, 0);
        line.Show(killerId, victimId, byMine: lastHits.Remove(victimId, out var shell) && shell == ShellType.Landmine);
    }
}
