namespace Jorvat.Game.Hud;

/// <summary>Keeps plates that meet on the screen readable: the lowest stays where it is, the others rise above it.</summary>
sealed class PlateSpacing
{
    const float Gap = 3;

    /// <summary>Sorted in with a part of its rise, a plate keeps its turn while two vehicles pass each other.</summary>
    const float Loyalty = 0.25f;

    static readonly Comparison<TankIndicator> LowestFirst = (one, other) => Rank(one).CompareTo(Rank(other));

    readonly List<TankIndicator> shown = new(10);
    readonly List<Rect> taken = new(10);

    public void Arrange(Dictionary<int, TankIndicator> plates)
    {
        shown.Clear();
        taken.Clear();
        foreach (var plate in plates.Values)
            if (!plate.Room.IsEmpty)
                shown.Add(plate);
        shown.Sort(LowestFirst);
        foreach (var plate in shown)
        {
            var room = FreeRoom(plate.Room);
            taken.Add(room);
            plate.Rise = room.Y - plate.Room.Y;
        }
    }

    static float Rank(TankIndicator plate) => plate.Room.Y + plate.Rise * Loyalty;

    Rect FreeRoom(Rect wanted)
    {
        for (var i = 0; i < taken.Count; i++)
        {
            if (!taken[i].Overlaps(wanted))
                continue;
            wanted = wanted with { Y = taken[i].Top + Gap };
            i = -1;
        }
        return wanted;
    }
}
