using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>Stones. They are painted, so a map tints them to match its cliffs.</summary>
public static class Rocks
{
    /// <summary>About 2 m across at scale 1; from scale 2.5 on they hide a vehicle.</summary>
    public static Prop[] Boulders { get; } = [.. Enumerable.Range(3, 4).Select(Boulder)];

    /// <summary>Too small to stop anything.</summary>
    public static Prop[] Pebbles { get; } = [.. Enumerable.Range(1, 2).Select(Pebble)];

    static MeshDraft Stone(int seed, int detail, Vector3 size) =>
        new MeshDraft().Add(
            Blobs.Make(seed, detail, 0.3f, 0x7D736B, 0xADA292, Coat.Paint),
            Poses.Sized(new(0, size.Y * 0.3f, 0), size)
        );

    static Prop Boulder(int seed)
    {
        var size = new Vector3(1, 0.85f, 0.9f);
        return new(
            "Boulder",
            Stone(seed, 2, size).Shade(0.8f).ToMesh(Stone(seed, 1, size).Shade(0.8f), 70),
            PropRole.Convex
        )
        {
            Blocks = [Prop.Block(1.75f, 1.1f, 1.6f)],
        };
    }

    static Prop Pebble(int seed) =>
        new("Pebble", Stone(seed, 1, new(0.3f, 0.16f, 0.22f)).ToMesh(hiddenFrom: 50), PropRole.Detail)
        {
            Leans = true,
            Radius = 0,
        };
}
