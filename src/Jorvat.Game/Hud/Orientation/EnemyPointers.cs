/*
 * Keeps one arrow for each other vehicle, made when its player joins, and decides at a fixed
 * interval which of them are active. SelectEnemies has SortByDistance fill orderedEnemies with the
 * living, available enemies, nearest first, and then switches the arrows by their rank in it. An
 * active arrow places itself, using the static FieldSize that OnCreated sets before any arrow is
 * made.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>Arrows on an ellipse around the screen's middle that point to the nearest enemies out of view.</summary>
public sealed class EnemyPointers : Component
{
    const int ENEMIES_IN_VIEW = 5;
    const float ALPHA_RATIO = 0.1f;
    const float SelectionInterval = 0.2f;

    public required Template<EnemyPointer> pointerTemplate;

    /// <summary>The ellipse's half-axes.</summary>
    public required Vector2 fieldSize;

    readonly Dictionary<int, EnemyPointer> pointers = [];
    readonly List<EnemyPointer> orderedEnemies = [];
    float viewAngleCos;

    public static Vector2 FieldSize { get; private set; }

    /// <summary>
    /// The dot product of two unit vectors is the cosine of the angle between them, and it grows as
    /// the angle shrinks. With a field of view of 60 degrees the limit is cos 30 = 0.87, so an
    /// enemy 20 degrees off the middle (0.94) is in view. Without a camera nobody is.
    /// </summary>
    public bool EnemyInView(SceneObject enemy) =>
        Camera.Main?.SceneObject is { } eye
        && Vector3.Dot(eye.Forward, (enemy.Position - eye.Position).Normalized()) >= viewAngleCos;

    protected override void OnCreated()
    {
        FieldSize = fieldSize;
        this.Listen(EventId.MainTankAppeared, SelectEnemies);
        this.Listen(EventId.TankJoinedBattle, OnTankConnected);
        this.Listen(
            EventId.TankAvailabilityChanged,
            (Availability change) => OnTankAvailabilityChanged(change.Player, change.IsAvailable)
        );
        this.Listen(EventId.TankLeftTheGame, OnTankLeftTheGame);
        this.OnMissileDuel(MarkMain);
        CallRepeating(0, SelectionInterval, SelectEnemies);
    }

    protected override void OnStarted() =>
        viewAngleCos = MathF.Cos((Camera.Main?.FieldOfView ?? 0) / 2 * Maths.ToRadians);

    void OnTankConnected(int playerId)
    {
        if (Roster.VehicleOf(playerId) is not { IsMain: false } vehicle)
            return;
        var pointer =
            pointers.GetValueOrDefault(playerId) ?? (pointers[playerId] = pointerTemplate.Instantiate(SceneObject));
        pointer.Vehicle = vehicle;
        pointer.SceneObject.IsActive = false;
    }

    /// <summary>
    /// Needed because SortByDistance leaves unavailable vehicles out, so SelectEnemies would not
    /// switch their arrows off. An arrow that is wanted again comes back with the next selection.
    /// </summary>
    void OnTankAvailabilityChanged(int playerId, bool available)
    {
        if (!available)
            pointers.GetValueOrDefault(playerId)?.SceneObject.IsActive = false;
    }

    void OnTankLeftTheGame(int playerId)
    {
        if (pointers.Remove(playerId, out var pointer))
            pointer.SceneObject.Destroy();
    }

    void MarkMain(int playerId)
    {
        if (!pointers.ContainsKey(playerId))
            return;
        foreach (var (id, pointer) in pointers)
            pointer.IsMain = id == playerId;
    }

    void SelectEnemies()
    {
        if (BattleController.MyVehicle is not { } own)
            return;
        SortByDistance(own.SceneObject.Position);
        for (int rank = 0, shown = 0; rank < orderedEnemies.Count; rank++)
        {
            var pointer = orderedEnemies[rank];
            // Enemies in view use up ranks too: if two of the five nearest are on the screen, only
            // three arrows show.
            var needed = rank < ENEMIES_IN_VIEW && !EnemyInView(pointer.Vehicle!.SceneObject);
            pointer.SceneObject.IsActive = needed;
            // Counts only the arrows shown, so the nearest of them has an alpha of 1, the next
            // 0.9, and a fifth 0.6.
            if (needed)
                pointer.Alpha = 1 - ALPHA_RATIO * shown++;
        }
    }

    // Friends are sorted out here and not when they join: before the own vehicle exists, nobody is known as a friend.
    void SortByDistance(Vector3 from)
    {
        orderedEnemies.Clear();
        foreach (var pointer in pointers.Values)
        {
            if (pointer.Vehicle is not { IsDestroyed: false, IsAvailable: true, IsMainsFriend: false } enemy)
                continue;
            pointer.SqrDistance = Vector3.DistanceSquared(from, enemy.SceneObject.Position);
            var place = 0;
            while (place < orderedEnemies.Count && orderedEnemies[place].SqrDistance < pointer.SqrDistance)
                place++;
            orderedEnemies.Insert(place, pointer);
        }
    }
}
