using Jorvat.Art.Modelling;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Physics;

namespace Jorvat.Art.Maps;

/// <summary>Bakes a site's navigation and picks level, roomy, dry places that can all be reached from each other.</summary>
public sealed class PlaceFinder
{
    /// <summary>Keeps the border out of the view of a vehicle that has just appeared.</summary>
    public const float SpawnMargin = 22;

    const float FordDepth = 0.9f;
    const float SpawnSpacing = 8;
    const float FrontSpacing = 13;

    /// <summary>How far ahead of its base a team's vehicle may appear.</summary>
    const float RearDepth = 25;
    const int LongestRun = 40;

    /// <summary>To tell how open a place is, it is enough to look at it from every so many others.</summary>
    const int PlacesPerWatcher = 4;

    /// <summary>Metres of free ground around a vehicle that let it drive off any way, and the camera stand behind it.</summary>
    const int AmpleRoom = 10;

    /// <summary>Degrees all round, the least first.</summary>
    static readonly int[] Turns = [.. Enumerable.Range(-18, 36).Select(step => step * 10).OrderBy(Math.Abs)];

    static readonly Vector2[] Elbows = [.. Outlines.Round(8).Select(way => way * 2.5f)];

    readonly MapSite site;
    readonly PlacedProp[] fragile;
    readonly List<Vector2> places;

    /// <summary>For each place, how much of the ample room it has on its tightest side: from 0 to 1.</summary>
    readonly Dictionary<Vector2, float> room;

    public PlaceFinder(MapSite site)
    {
        this.site = site;
        var design = site.Design;
        var size =
            MathF.Ceiling(MathF.Max(design.Reach.X, design.Reach.Y) / MapSite.CellSize + 1) * MapSite.CellSize * 2;
        var settings = new NavigationSettings
        {
            Clearance = 2.4f,
            SteepestSlope = 30,
            IsForbidden = place => place.Y < design.WaterLevel - FordDepth || !site.IsInField(new(place.X, place.Z)),
        };
        Navigation = NavigationGrid.Bake(
            HeightField.Generate(size, MapSite.CellSize, site.Heights.HeightAt),
            site.Props.Where(placed => !placed.Prop.Breaks).SelectMany(placed => placed.Footprints),
            settings
        );
        fragile = site.Props.Where(site.IsBreakable).ToArray();
        places =
        [
            .. Reachable()
                .Where(point =>
                    IsRoomy(point)
                    && fragile.All(placed => Vector2.Distance(placed.Point, point) > placed.Radius + 3.5f)
                ),
        ];
        room = places.ToDictionary(place => place, place => Clearance(place) / AmpleRoom);
    }

    public NavigationGrid Navigation { get; }

    /// <summary>
    /// Places abreast of a base, from the middle outwards, so that a team sets out on a wide front and by many ways.
    /// A roomy one goes before a nearer one.
    /// </summary>
    public List<Vector2> Abreast(Vector2 home, Vector2 enemy, int count)
    {
        var ahead = Vector2.Normalize(enemy - home);
        var across = new Vector2(ahead.Y, -ahead.X);
        Vector2[] rear =
        [
            .. places.Where(place =>
                site.IsInField(place, SpawnMargin) && Vector2.Dot(place - home, ahead) < RearDepth
            ),
        ];
        List<Vector2> chosen = [];
        for (var i = 0; i < count; i++)
        {
            var wanted = home + across * FrontSpacing * ((i + 1) / 2) * (i % 2 == 0 ? 1 : -1);
            Vector2[] free =
            [
                .. rear.Where(place => chosen.All(other => Vector2.Distance(other, place) >= SpawnSpacing)),
            ];
            if (free.Length == 0)
                throw new InvalidOperationException(
                    $"{site.Design.SceneName}: the base at {home} is cut off or has no room."
                );
            chosen.Add(free.MinBy(place => Remoteness(place, wanted)));
        }
        return chosen;
    }

    /// <summary>Roomy places as far apart as can be, from the middle outwards, clear of the border and of those taken.</summary>
    public List<Vector2> Spread(int count, float margin, List<Vector2> taken)
    {
        Vector2[] free =
        [
            .. PlacesWithin(margin).Where(place => taken.All(other => Vector2.Distance(other, place) >= SpawnSpacing)),
        ];
        return Spread(count, free, place => room[place]);
    }

    /// <summary>The same, but rather where few could fire at a vehicle that has just appeared.</summary>
    public List<Vector2> SpreadInCover(int count, float margin)
    {
        var outlook = new Outlook(site, places.Where((_, i) => i % PlacesPerWatcher == 0));
        var watchers = PlacesWithin(margin).ToDictionary(place => place, outlook.WatchersOf);
        float most = watchers.Values.Max();
        return Spread(count, [.. watchers.Keys], place => room[place] * MathF.Pow(1 - watchers[place] / most, 2));
    }

    /// <summary>Of the yaws along which a vehicle can drive off farthest, the one nearest to the wanted.</summary>
    public float OpenYaw(Vector2 place, float wanted, int mostTurn = 180) =>
        Turns
            .Where(turn => Math.Abs(turn) <= mostTurn)
            .Select(turn => wanted + turn)
            .MaxBy(yaw => ClearRun(place, yaw));

    /// <summary>Grows with the free ground on all sides of a place.</summary>
    public int RoomAround(Vector2 place) => Turns.Sum(yaw => ClearRun(place, yaw));

    IEnumerable<Vector2> PlacesWithin(float margin) => places.Where(place => site.IsInField(place, margin));

    List<Vector2> Spread(int count, Vector2[] free, Func<Vector2, float> worth)
    {
        List<Vector2> chosen = [free.MinBy(place => Remoteness(place, default))];
        while (chosen.Count < count)
            chosen.Add(free.MaxBy(place => worth(place) * chosen.Min(other => Vector2.DistanceSquared(other, place))));
        return chosen;
    }

    /// <summary>The distance in metres, less the detour that the place's room is worth.</summary>
    float Remoteness(Vector2 place, Vector2 from) => Vector2.Distance(place, from) - room[place] * 14;

    float Clearance(Vector2 place) =>
        fragile
            .Select(placed => Vector2.Distance(placed.Point, place) - placed.Radius)
            .Append(Turns.Min(yaw => OpenSteps(place, yaw).Take(AmpleRoom).Count()))
            .Min();

    /// <summary>The metres that can be driven without so much as felling a tree.</summary>
    int ClearRun(Vector2 place, float yaw) =>
        OpenSteps(place, yaw)
            .TakeWhile(step => fragile.All(placed => Vector2.Distance(placed.Point, step) > placed.Radius + 1))
            .Count();

    IEnumerable<Vector2> OpenSteps(Vector2 place, float yaw)
    {
        var (x, z) = MathF.SinCos(float.DegreesToRadians(yaw));
        return Enumerable.Range(1, LongestRun).Select(metres => place + new Vector2(x, z) * metres).TakeWhile(IsOpen);
    }

    bool IsOpen(Vector2 point) => Navigation.IsOpen(new Vector3(point.X, 0, point.Y));

    bool IsRoomy(Vector2 point) =>
        site.Heights.NormalAt(point.X, point.Y).Y > 0.975f
        && site.HeightAt(point) > site.Design.WaterLevel + 0.1f
        && Elbows.All(elbow => IsOpen(point + elbow));

    // Every third cell each way of the area that is joined to the first base.
    IEnumerable<Vector2> Reachable()
    {
        var start = Vector2.Round(site.Design.Bases.First) + new Vector2(0.5f);
        HashSet<Vector2> seen = [start];
        Queue<Vector2> frontier = new([start]);
        Vector2[] steps = [Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY];
        while (frontier.TryDequeue(out var point))
        {
            if ((point.X - start.X) % 3 == 0 && (point.Y - start.Y) % 3 == 0)
                yield return point;
            foreach (var step in steps)
                if (IsOpen(point + step) && seen.Add(point + step))
                    frontier.Enqueue(point + step);
        }
    }
}
