/*
 * Builds the winter props that a festive hall sets among its furniture, and holds the colours that
 * its garlands share. FirTree places Presents twice at its foot, and Presents can also stand
 * alone. Sizes, turns and colours come from loop counters and not from a random source, so a bake
 * gives the same props again.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Hangars;

/// <summary>What is set up in the halls for the New Year.</summary>
static class Festivities
{
    public const uint Ribbon = 0xD0382E;
    const uint Snow = 0xF4F6FA;

    public static readonly uint[] Bulbs = [0xFFD060, 0xFF5040, 0x60C0FF, 0x70E070];
    static readonly uint[] Wrappings = [Ribbon, 0x3F9A5C, 0x3F78C0, Pigments.Cream, 0x8A50B0];

    public static void FirTree(MeshDraft mesh)
    {
        mesh.Ink(Pigments.DarkWood).Post(0, 0, 0, 0.3f, 1.2f);
        for (var tier = 0; tier < 5; tier++)
        {
            // Tiers are 1.8 high but only 1.05 apart, so each cone hides the tip of the one below.
            // The radius shrinks from 2.2 to 0.68.
            var (radius, foot) = (2.2f - tier * 0.38f, 0.9f + tier * 1.05f);
            // The tint grows per channel without a carry, up to 0x3E884C on the fifth tier.
            mesh.Ink(0x2A6844 + (uint)tier * 0x050802)
                .Turned(0, foot, 0, 9, (radius, 0), (radius * 0.3f, 1.5f), (0, 1.8f));
            for (var i = 0; i < 9 - tier; i++)
            {
                // Adding the tier to the angle, in radians, turns each row of bulbs so that they
                // do not line up.
                var flat = Outlines.Direction(i * MathF.Tau / (9 - tier) + tier) * radius * 0.88f;
                mesh.Glow(Bulbs[(i + tier) % Bulbs.Length]).Ball(new(flat.X, foot + 0.3f, flat.Y), 0.17f, 6);
            }
        }
        mesh.Glow(Bulbs[0]).Emblem(new(0, 7.2f, 0.1f), Outlines.Star(5, 0.45f), 0.7f);
        mesh.At(-1.5f, 0, 1.5f, 20, Presents).At(1.6f, 0, 1.4f, 140, Presents);
    }

    public static void Presents(MeshDraft mesh)
    {
        for (var i = 0; i < Wrappings.Length; i++)
        {
            // Turning by 2.4 radians while the distance grows with the root of i spreads the boxes
            // evenly: the first is in the middle, the fifth 1.2 out.
            var flat = Outlines.Direction(i * 2.4f) * MathF.Sqrt(i) * 0.6f;
            var side = 0.8f - i * 0.09f;
            mesh.Ink(Wrappings[i])
                .At(
                    flat.X,
                    0,
                    flat.Y,
                    i * 37,
                    box =>
                        box.Slab(0, 0, 0, side, side, side)
                            .Metal(0xF0C050)
                            .Slab(0, 0, 0, side + 0.03f, side + 0.02f, 0.12f)
                            .Slab(0, 0, 0, 0.12f, side + 0.03f, side + 0.03f)
                            .Turned(0, side, 0, 4, (0.04f, 0), (0.2f, 0.14f))
                );
        }
    }

    public static void Snowman(MeshDraft mesh)
    {
        // The lowest ball reaches 0.2 below the floor, which gives the snowman a flat foot.
        mesh.Ink(Snow)
            .Ball(new(0, 0.7f, 0), 0.9f, 10)
            .Ball(new(0, 1.8f, 0), 0.66f, 10)
            .Ball(new(0, 2.7f, 0), 0.48f, 10);
        mesh.Ink(Ribbon).Post(0, 2.25f, 0, 0.48f, 0.18f).Slab(0.25f, 1.6f, 0.62f, 0.22f, 0.75f, 0.1f);
        mesh.Metal(0x5E7048).Turned(0, 2.95f, 0, 10, (0.6f, 0), (0.46f, 0.1f), (0.36f, 0.34f), (0, 0.44f));
        mesh.Ink(0xF08030).Lathe(new(0, 2.68f, 0.4f), Vector3.UnitZ, 5, (0.1f, 0), (0, 0.55f));
        mesh.BothSides(() =>
            mesh.Ink(Pigments.Black)
                .Ball(new(0.17f, 2.82f, 0.42f), 0.06f, 4)
                .Ink(Pigments.DarkWood)
                .Rod(new(0.5f, 1.9f, 0), new(1.4f, 2.5f, 0.1f), 0.05f)
        );
    }
}
