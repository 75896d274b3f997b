/*
 * Indexes the numbered children once on creation and offers those that carry no bonus. BonusItem
 * locks a map bonus's point when it registers and unlocks it when destroyed; both queries list the
 * free places anew at each call. Without an instance they find nothing and locking has no effect.
 */
namespace Jorvat.Game.Battle;

/// <summary>The places for a map's bonuses: this object's children, each with its number in its name.</summary>
public sealed class BonusPoints : Component
{
    public readonly record struct Place(int Number, Vector3 Position);

    static BonusPoints? instance => Sole<BonusPoints>.Instance;

    readonly Dictionary<int, SceneObject> points = [];
    readonly HashSet<int> occupied = [];

    static List<Place> FreePlaces =>
        instance is null
            ? []
            :
            [
                .. instance
                    .points.Where(point => !instance.occupied.Contains(point.Key))
                    .Select(point => new Place(point.Key, point.Value.Position)),
            ];

    /// <returns>Null when every point carries a bonus.</returns>
    public static Place? GetRandomPoint() => FreePlaces is { Count: > 0 } free ? Rng.Pick(free) : null;

    public static Place? GetClosestPoint(Vector3 position) =>
        FreePlaces is { Count: > 0 } free
            ? free.MinBy(place => Vector3.DistanceSquared(place.Position, position))
            : null;

    /// <summary>
    /// The set ignores a repeated lock, so one unlock frees the point however often it was locked.
    /// </summary>
    public static void LockPoint(int index) => instance?.occupied.Add(index);

    public static void UnlockPoint(int index) => instance?.occupied.Remove(index);

    protected override void OnCreated()
    {
        Sole<BonusPoints>.Instance = this;
        foreach (var child in SceneObject.Children)
            if (!points.TryAdd(NumberIn(child.Name), child))
                DT.LogError("Invalid bonus point number ({0})", NumberIn(child.Name));
    }

    /// <summary>
    /// Everything from the first digit on must parse: Point12 gives 12, while Point3b and a name
    /// without digits give 0.
    /// </summary>
    static int NumberIn(string name) =>
        name.AsSpan().IndexOfAnyInRange('0', '9') is >= 0 and var digit
        && int.TryParse(name.AsSpan(digit), out var number)
            ? number
            : 0;
}
