using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Vehicle;

/// <summary>Collects the hits that this client has counted and sends them to the victims' owners in batches.</summary>
public sealed class ShellHitDispatcher : Component
{
    static ShellHitDispatcher? instance => Sole<ShellHitDispatcher>.Instance;

    /// <summary>It goes with the scene, so that no hit strikes a player of the next battle.</summary>
    readonly Queue<Hit> vehicleShellHits = [];

    /// <summary>The position is in the victim's own space.</summary>
    public static void AccumulateDamage(
        int victimId,
        int attackerId,
        int damage,
        Vector3 position,
        ShellType shellType
    ) => instance?.vehicleShellHits.Enqueue(new(victimId, damage, attackerId, shellType, position));

    protected override void OnCreated()
    {
        if (instance == null)
        {
            Sole<ShellHitDispatcher>.Instance = this;
            return;
        }
        Log.Error("There is more than one ShellHitDispatcher on scene. Last found deleted.", SceneObject);
        Destroy();
    }

    protected override void OnStarted() => CallRepeating(0, GameData.shellHitSyncInterval, SyncShellHits);

    void SyncShellHits()
    {
        while (vehicleShellHits.TryDequeue(out var hit))
        {
            if (!BattleController.allVehicles.TryGetValue(hit.Victim, out var victim))
                continue;
            var target = victim.IsBot ? Dispatcher.EventTargetType.ToMaster : Dispatcher.EventTargetType.ToSpecific;
            Dispatcher.Send(EventId.ShellHit, hit, target, hit.Victim);
        }
    }
}
