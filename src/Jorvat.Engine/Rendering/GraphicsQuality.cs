/*
 * Holds the drawing settings that the whole process shares. Setting the level picks a preset and
 * copies its shadow distance and LOD bias into properties that may then be changed alone; the
 * preset's other values are read through Current. Keywords are a separate set of names, which a
 * change of level leaves alone.
 */
namespace Jorvat.Engine.Rendering;

/// <summary>The quality level in force, and the switches that a game may set on top of it.</summary>
public static class GraphicsQuality
{
    public const int DefaultLevel = 2;

    /// <summary>While this keyword is on, the ground and the sky are drawn with fewer layers of noise.</summary>
    public const string PlainShadingKeyword = "QUALITY_LOW";

    const int AnyHeight = int.MaxValue;

    /// <summary>
    /// Names are compared exactly, so case matters.
    /// </summary>
    static readonly HashSet<string> Keywords = [];

    /// <summary>
    /// Field initialisers run before this body, so the presets exist when the setter reads them. It
    /// starts the shadow distance at 60 and the LOD bias at 0.75.
    /// </summary>
    static GraphicsQuality() => Level = DefaultLevel;

    /// <summary>
    /// The index is the level, so inserting a preset shifts the meaning of those after it, and of
    /// DefaultLevel.
    /// </summary>
    public static IReadOnlyList<QualityPreset> Presets { get; } =
    [
        new(
            "Lowest",
            WorldHeight: 360,
            Samples: 1,
            StillShadowSide: 2048,
            MovingShadowSide: 0,
            SoftShadows: false,
            ShadowDistance: 0,
            LodBias: 0.28f,
            DetailShare: 0
        ),
        new(
            "Low",
            WorldHeight: 540,
            Samples: 1,
            StillShadowSide: 2048,
            MovingShadowSide: 0,
            SoftShadows: false,
            ShadowDistance: 0,
            LodBias: 0.55f,
            DetailShare: 0.35f
        ),
        new(
            "Medium",
            WorldHeight: 1080,
            Samples: 1,
            StillShadowSide: 3072,
            MovingShadowSide: 1024,
            SoftShadows: false,
            ShadowDistance: 60,
            LodBias: 0.75f,
            DetailShare: 0.7f
        ),
        new(
            "High",
            WorldHeight: AnyHeight,
            Samples: 4,
            StillShadowSide: 4096,
            MovingShadowSide: 2048,
            SoftShadows: true,
            ShadowDistance: 100,
            LodBias: 1.3f,
            DetailShare: 1
        ),
        new(
            "Ultra",
            WorldHeight: AnyHeight,
            Samples: 8,
            StillShadowSide: 4096,
            MovingShadowSide: 4096,
            SoftShadows: true,
            ShadowDistance: 160,
            LodBias: 2.2f,
            DetailShare: 1
        ),
    ];

    /// <summary>From 0 to 4. Setting it also puts back that level's own shadow distance and LOD bias.</summary>
    public static int Level
    {
        get;
        set
        {
            // Stored before the next line, because Current looks up the preset by Level. Clamping
            // keeps that lookup in range: 7 becomes 4, and -1 becomes 0.
            field = Math.Clamp(value, 0, Presets.Count - 1);
            (ShadowDistance, LodBias) = (Current.ShadowDistance, Current.LodBias);
        }
    }

    public static QualityPreset Current => Presets[Level];
    /// <summary>
    /// A value set here lasts until Level is next set, even to the same level.
    /// </summary>
    public static float ShadowDistance { get; set; }
    public static float LodBias { get; set; }

    public static bool HasKeyword(string keyword) => Keywords.Contains(keyword);

    /// <summary>
    /// Repeating a call changes nothing, as a set holds each name once.
    /// </summary>
    public static void SetKeyword(string keyword, bool on) => _ = on ? Keywords.Add(keyword) : Keywords.Remove(keyword);
}
