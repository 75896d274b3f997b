using System.Text.Json;
using Jorvat.Engine.Assets;

namespace Jorvat.Engine.Rendering;

/// <summary>The light, sky, haze and ground colours of a place. Colours are 0xRRGGBB as seen on screen.</summary>
public sealed record Lighting : IAsset<Lighting>
{
    static readonly JsonSerializerOptions Format = new() { IncludeFields = true };

    /// <summary>A green valley in late sun.</summary>
    public static Lighting Outdoors { get; } = new();

    /// <summary>A hall: the sun is its key light, and a dim haze stands in for the sky.</summary>
    public static Lighting Hall { get; } =
        new()
        {
            Indoor = true,
            ToSun = new(-0.42f, 0.80f, 0.43f),
            Sun = 0xFFE9CC,
            SunPower = 2.5f,
            SkyLight = 0x9FB4DA,
            SkyLightPower = 0.78f,
            GroundLight = 0x9A8A78,
            GroundLightPower = 0.6f,
            Zenith = 0x10161F,
            MidSky = 0x1B2533,
            HazeWarm = 0x48484C,
            HazeCool = 0x2C394B,
            Glow = 0,
            HazeStart = 12,
            HazeDensity = 0.018f,
            HazeFalloff = 0,
        };

    /// <summary>Indoors no sun disc and no clouds are drawn. Let the roof cast no shadow.</summary>
    public bool Indoor { get; init; }

    public Vector3 ToSun { get; init; } = new(-0.62f, 0.52f, 0.58f);
    public uint Sun { get; init; } = 0xFFE4BB;
    public float SunPower { get; init; } = 2.9f;
    public uint SkyLight { get; init; } = 0x9DB8EA;
    public float SkyLightPower { get; init; } = 0.66f;
    public uint GroundLight { get; init; } = 0xA59272;
    public float GroundLightPower { get; init; } = 0.55f;
    public float Exposure { get; init; } = 0.64f;

    public uint Zenith { get; init; } = 0x4A85C5;
    public uint MidSky { get; init; } = 0x95C2E1;
    public uint Glow { get; init; } = 0xFFC987;

    /// <summary>From 0, a clear sky, to 1, overcast.</summary>
    public float Clouds { get; init; } = 0.35f;

    /// <summary>The haze towards the sun.</summary>
    public uint HazeWarm { get; init; } = 0xEDDBBD;

    public uint HazeCool { get; init; } = 0xB5CCDB;
    public float HazeStart { get; init; } = 45;
    public float HazeDensity { get; init; } = 0.0026f;

    /// <summary>How fast the haze thins with height, per metre.</summary>
    public float HazeFalloff { get; init; } = 0.022f;

    public uint GrassDark { get; init; } = 0x547842;
    public uint GrassLight { get; init; } = 0x75914D;
    public uint DryGrass { get; init; } = 0xB39E61;
    public uint DirtDark { get; init; } = 0x9E7A57;
    public uint DirtLight { get; init; } = 0xBA966B;
    public uint RockDark { get; init; } = 0x8C7D73;
    public uint RockLight { get; init; } = 0xB8A38F;
    public uint Paving { get; init; } = 0x8E8C88;
    public uint ShallowWater { get; init; } = 0x66A6A6;
    public uint DeepWater { get; init; } = 0x396678;

    /// <summary>From 0 to 1: snow on the upward faces of scenery, and of materials that ask for it.</summary>
    public float Snow { get; init; }

    public void Write(BinaryWriter writer) => writer.Write(JsonSerializer.Serialize(this, Format));

    public static Lighting Read(BinaryReader reader) =>
        JsonSerializer.Deserialize<Lighting>(reader.ReadString(), Format)
        ?? throw new InvalidDataException("The lighting is empty.");
}
