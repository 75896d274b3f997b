using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Maps;

/// <summary>
/// One battlefield, centred on the origin; points on it are (x, z). A design gives the land and what stands on it.
/// Borders, navigation, spawn and bonus points and the pictures follow from that.
/// </summary>
public abstract class MapDesign(int number)
{
    /// <summary>Late sun from the west, with sky light enough to see into the shadows.</summary>
    protected static readonly Lighting Fair = Lighting.Outdoors with
    {
        ToSun = new(-0.8f, 0.58f, -0.14f),
        SunPower = 2.6f,
        SkyLight = 0xB0C4EA,
        SkyLightPower = 0.86f,
        GroundLight = 0xB5A482,
        GroundLightPower = 0.8f,
        HazeDensity = 0.0019f,
        RockDark = 0x888480,
        RockLight = 0x98928A,
        Paving = 0x8A8378,
    };

    public string SceneName { get; } = $"scnb_Jorvat_{number}";
    public int Seed { get; } = number;

    /// <summary>Keep the sun across the line between the bases, so that neither team has it in its eyes.</summary>
    public virtual Lighting Lighting => Fair;

    /// <summary>Half the size of the field that vehicles can reach; at most 120 each way.</summary>
    public virtual Vector2 Reach => new(100, 100);

    /// <summary>Water up to 0.9 m deep is forded; bots keep out of deeper water.</summary>
    public virtual float WaterLevel => float.NegativeInfinity;

    /// <summary>Where the two teams gather. Keep some 20 m round each free and level.</summary>
    public virtual (Vector2 First, Vector2 Second) Bases => (new(0, -78), new(0, 78));

    /// <summary>Level ground near which the training begins. Without one it begins on the roomiest spawn point.</summary>
    public virtual Vector2? TrainingStart => null;

    /// <summary>The view of the selection picture and of the camera before a battle; y is above the ground.</summary>
    public virtual (Vector3 From, Vector3 At) View => (new(-45, 22, -70), new(0, 4, 0));

    /// <summary>Asked for often: keep them in a field.</summary>
    public virtual Road[] Roads => [];

    /// <summary>The height of the land, out to the horizon 900 m away.</summary>
    public abstract float Height(Vector2 point);

    /// <summary>Changes the usual paint: rock on slopes, dirt on roads and shores, dry patches.</summary>
    public virtual GroundPaint Paint(GroundPaint usual, Vector3 place) => usual;

    /// <summary>Sets up buildings and cover first, then scatters the rest around them.</summary>
    public abstract void Furnish(MapSite site);
}
