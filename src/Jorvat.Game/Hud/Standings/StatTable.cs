// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hud.Standings;

/// <summary>The table of all players' results.</summary>
public sealed class StatTable : Component
{
    public void OnExitToHangarClick() { }

    public static int MyVehicleRank { get; set; }
    public static bool IsEnoughPlayers { get; set; }

    public enum TableState
    {
        AfterDeath,
        Quit,
        BattleEnd,
        ExitWaiting,
        None,
    }

    public SceneObject? quitPart;
    public static event Action? OnStopTimer;
    public static StatTable? Instance { get; private set; }
    public static TableState State { get; private set; } = TableState.None;
    public static bool OnScreen => State != TableState.None;
    public bool IsMyVehicleDeadInRelay { get; set; }

    public static void Show(Dictionary<int, PlayerStat> rows, int ownId, TableState state)
    {
        State = state;
        Instance?.CancelAllCalls();
        if (state == TableState.AfterDeath)
            Instance?.CallLater(GameData.respawnTime, () => OnStopTimer?.Invoke());
    }

    public static void Refresh(Dictionary<int, PlayerStat> rows, int ownId) { }

    public static void Hide() => State = TableState.None;

    protected override void OnCreated() => (Instance, State) = (this, TableState.None);

    protected override void OnDestroyed() => Instance = null;
}
