/*
 * Defines each pattern as a function from a point to 0, 1 or 2, which Camouflage uses as an index
 * into three colours; another result would fall outside them. Smooth patterns compare noise with
 * limits, and cellular ones ask Nearest about a scatter of points. To tile, frequencies and noise
 * periods must be whole numbers across the unit square.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Liveries;

/// <summary>The twelve camouflages. One tile of a pattern covers 4 m of a vehicle.</summary>
public static class Camouflages
{
    public static IReadOnlyList<Camouflage> All { get; } =
    [
        new(1, point => Patches(point, 3, 11), 0x5F7F48, 0x8F7F52, 0x2F3C2E),
        new(2, point => Patches(point, 2, 23), 0xCDB07A, 0xA9764E, 0xE6D7B0),
        new(3, Splinters, 0xDDE3E8, 0x9FB0BE, 0x56626F),
        new(4, point => Patches(Vector2.Truncate(point * 32) / 32, 5, 37), 0x858B92, 0x454A54, 0xC2C6CA),
        new(5, Stripes, 0xD08636, 0xE8C890, 0x2A2624),
        new(6, Dazzle, 0x3F6C9A, 0xD6DEE4, 0x1F2E48),
        new(7, Rosettes, 0xD2AE62, 0xA8702F, 0x30261E),
        new(8, Scales, 0x3C7A78, 0x66AFA0, 0x1D3638),
        new(9, point => Patches(point, 9, 51), 0x8A7440, 0xB4562F, 0x48512F),
        new(10, Cracks, 0x35333A, 0xC8401E, 0xFFC04A),
        new(11, Chevrons, 0x39557F, 0xE8C050, 0xEDE8DC),
        new(12, Chequers, 0xB8382E, 0xEDE8DC, 0x25252A),
    ];

    static int Patches(Vector2 point, int across, int seed) =>
        Fractal.Clouds(point * across, 3, seed, across) > 0.13f ? 2
        : Fractal.Clouds(point * across, 3, seed + 5, across) > 0.03f ? 1
        : 0;

    /// <summary>
    /// Roll below 0.385 gives 0, below 0.769 gives 1 and above that 2, so the third colour is the
    /// rarest.
    /// </summary>
    static int Splinters(Vector2 point) => (int)(Nearest(new(point.X + point.Y, point.Y), 5).Roll * 2.6f);

    static int Stripes(Vector2 point)
    {
        // Six waves across and one up make steep diagonal stripes, which the clouds bend.
        var wave = float.SinPi(2 * (point.X * 6 + point.Y + Fractal.Clouds(point * 4, 3, 7, 4) * 1.1f));
        return wave + Fractal.At(point * 5, 9, 5) * 0.8f > 0.45f ? 2
            : Fractal.At(point * 2, 3, 2) > 0.3f ? 1
            : 0;
    }

    static int Dazzle(Vector2 point)
    {
        var roll = Nearest(point, 3).Roll;
        // The cell's roll picks one of two diagonals. The added 1 keeps x - y from going negative,
        // where % would give negative remainders.
        var band = (roll < 0.5f ? point.X + point.Y : 1 + point.X - point.Y) * 6;
        return band % 1 < 0.5f ? 0 : 1 + (int)(roll * 9) % 2;
    }

    static int Rosettes(Vector2 point)
    {
        var ragged = Fractal.At(point * 24, 5, 24);
        // Within 0.2 of a point lies the spot. The ring around it reaches 0.37 and breaks where
        // the noise is 0.4 or more.
        var distance = Nearest(point, 7).First + ragged * 0.07f;
        return distance < 0.2f ? 1
            : distance < 0.37f && ragged < 0.4f ? 2
            : 0;
    }

    static int Scales(Vector2 point)
    {
        // Second minus first nears 0 on the border between two cells, which draws the outlines.
        // The slant of y / 2 still tiles: one tile up shifts x by 4 whole cells of 8.
        var (first, second, roll) = Nearest(new(point.X + point.Y / 2, point.Y + 0.06f), 8, disorder: 0.25f);
        return second - first < 0.1f ? 2
            : roll < 0.3f ? 1
            : 0;
    }

    static int Cracks(Vector2 point)
    {
        var (first, second, _) = Nearest(point + new Vector2(Fractal.At(point * 9, 2, 9)) * 0.015f, 4);
        return second - first < 0.04f ? 2
            : second - first < 0.14f ? 1
            : 0;
    }

    /// <summary>
    /// The second term is a zigzag between 0 and 0.5. At (0, 0.25) the sum is 0, giving 1; at (0.1,
    /// 0) it is 0.7, giving 0.
    /// </summary>
    static int Chevrons(Vector2 point) =>
        ((point.X * 2 + MathF.Abs(point.Y * 2 % 1 - 0.5f)) % 1) switch
        {
            < 0.2f => 1,
            > 0.26f and < 0.34f => 2,
            _ => 0,
        };

    static int Chequers(Vector2 point) =>
        (point.X + point.Y) % 1 < 0.5f ? 0 : 1 + ((int)(point.X * 12) + (int)(point.Y * 12)) % 2;

    // The distances to the two nearest of a tiling scatter of points, and a number that belongs to the nearest.
    static (float First, float Second, float Roll) Nearest(Vector2 point, int across, float disorder = 0.9f)
    {
        // Moves the point one tile up so that neighbouring cells have positive indices, as the
        // cast and % need.
        point = (point + Vector2.One) * across;
        var nearest = (First: 9f, Second: 9f, Roll: 0f);
        for (var i = 0; i < 9; i++)
        {
            var (x, y) = ((int)point.X + i % 3 - 1, (int)point.Y + i / 3 - 1);
            float Roll(int what) => Fractal.Cell(x % across, y % across, what);
            // With a disorder of 0.9 a point strays up to 0.45 from the middle of its cell and so
            // stays inside it.
            var shift = (new Vector2(Roll(1), Roll(2)) - new Vector2(0.5f)) * disorder;
            var distance = Vector2.Distance(point, new Vector2(x + 0.5f, y + 0.5f) + shift);
            // A closer point pushes the former nearest into second place; otherwise it can still
            // improve Second. The starting 9 exceeds the distances found among these nine cells.
            nearest =
                distance < nearest.First
                    ? (distance, nearest.First, Roll(3))
                    : nearest with
                    {
                        Second = MathF.Min(distance, nearest.Second),
                    };
        }
        return nearest;
    }
}
