using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Hangars;

/// <summary>
/// A round of twelve bays about a turntable, so that the orbiting camera has a view whichever way it looks. Within
/// 16 m of the middle nothing is more than knee-high to a vehicle.
/// </summary>
abstract class Hall(bool festive)
{
    public const int Bays = 12;
    public const float Radius = 20;
    public const float HalfBay = 5.36f;
    protected const float TableHeight = 0.24f;

    public abstract Lighting Lighting { get; }

    protected bool IsFestive => festive;

    /// <summary>Floor, walls and roof. They cast no shadow, or the key light would never get in.</summary>
    protected MeshDraft Shell { get; } = new();

    protected MeshDraft Furniture { get; } = new();

    /// <summary>Light that is added to the picture; a corner's openness is its strength.</summary>
    protected MeshDraft Glare { get; } = new();

    /// <summary>The vehicle stands at the origin.</summary>
    public Model Build()
    {
        LayFloor();
        for (var bay = 0; bay < Bays; bay++)
            InBay(bay, () => BuildBay(bay));
        var root = new ModelNode("Hall");
        var floor = root.Add(new("Floor") { Position = new(0, -TableHeight, 0) });
        var surface = new Material { Name = "Hall" };
        floor.Add(
            new("Shell")
            {
                Mesh = Shell.ToMesh(),
                Material = surface,
                Shadows = ShadowCasting.None,
            }
        );
        floor.Add(
            new("Furniture")
            {
                Mesh = Furniture.Shade(1.4f).ToMesh(),
                Material = surface,
                Shadows = ShadowCasting.Still,
            }
        );
        floor.Add(new("Outlook") { Mesh = Outlook.Build(festive).ToMesh(), Shadows = ShadowCasting.None });
        floor.Add(
            new("Glare")
            {
                Mesh = Glare.ToMesh(),
                Material = new Material(Shading.Additive),
                Shadows = ShadowCasting.None,
            }
        );
        return new Model(root);
    }

    protected abstract void LayFloor();

    /// <summary>Builds with the wall at z = 0 and z towards the middle. Bay 0 is behind the vehicle.</summary>
    protected abstract void BuildBay(int bay);

    /// <summary>A ring of tiles, inked by their number.</summary>
    protected void Ring(float inner, float outer, float y, int tiles, Action<int> ink, float skew = 0)
    {
        Vector3 Corner(float tile, float radius)
        {
            var flat = Outlines.Direction(tile * MathF.Tau / tiles) * radius;
            return new(flat.X, y, flat.Y);
        }

        for (var i = 0; i < tiles; i++)
        {
            ink(i);
            Shell.Quad(Corner(i, inner), Corner(i + 1, inner), Corner(i + 1 + skew, outer), Corner(i + skew, outer));
        }
    }

    /// <summary>Dims what has been built so far away from the middle, as if a lamp hung over the vehicle.</summary>
    protected void Spotlight(float atWall) =>
        Shell.Change(v =>
            v.Coat == Coat.Glow
                ? v
                : v with
                {
                    Colour = v.Colour * float.Lerp(1, atWall, Fractal.Ramp(5, Radius, v.Position.Length())),
                }
        );

    /// <summary>A soft spot of light on the wall or, pitched by -90 degrees, on the floor.</summary>
    protected void Halo(Vector3 centre, Vector2 radii, uint ink, float strength, float pitch = 0)
    {
        var halo = new MeshDraft().Ink(ink).Emblem(default, Outlines.Round(14), 1);
        halo.Change(v => v with { Colour = Pigments.Rgb(ink), Openness = v.Position == default ? strength : 0 });
        Glare.Add(halo, Matrix4x4.CreateScale(radii.X, radii.Y, 1) * Poses.At(centre, pitch: pitch));
    }

    /// <summary>A chain of fir and coloured bulbs across the bay, with a bow at its end.</summary>
    protected void Garland(float y, float z)
    {
        const int Links = 12;
        Vector3 Hung(int i) =>
            new((i * 2f / Links - 1) * (HalfBay - 0.4f), y - 1.3f * MathF.Sin(i * MathF.PI / Links), z);
        for (var i = 0; i < Links; i++)
        {
            var bulb = Festivities.Bulbs[i % Festivities.Bulbs.Length];
            var place = Hung(i) + new Vector3(0, -0.25f, 0.2f);
            Shell.Ink(i % 2 == 0 ? 0x2F7048u : 0x3C8452u).Rod(Hung(i), Hung(i + 1), 0.22f, 5);
            Shell.Glow(bulb).Ball(place, 0.15f, 4);
            Halo(place + new Vector3(0, 0, 0.2f), new(0.6f), bulb, 0.5f);
        }
        Shell.Ink(Festivities.Ribbon).Emblem(Hung(0) + new Vector3(-0.2f, 0, 0.7f), Outlines.Star(4, 0.4f), 0.7f);
    }

    void InBay(int bay, Action build)
    {
        var frame = Poses.At(new(0, 0, -Radius)) * Poses.At(default, bay * 360f / Bays);
        Shell.Within(frame, () => Furniture.Within(frame, () => Glare.Within(frame, build)));
    }
}
