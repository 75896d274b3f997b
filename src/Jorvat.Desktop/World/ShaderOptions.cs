namespace Jorvat.Desktop.World;

/// <summary>Each flag is a #define of the same name. A software renderer runs both sides of a branch, so options are compiled in.</summary>
[Flags]
enum ShaderOptions
{
    None = 0,
    Textured = 1 << 0,
    Camouflaged = 1 << 1,
    Overlay = 1 << 2,
    Unlit = 1 << 3,
    Additive = 1 << 4,
    MovingShadows = 1 << 5,
    SoftShadows = 1 << 6,
    Lamps = 1 << 7,
    Plain = 1 << 8,
    Near = 1 << 9,
    Paved = 1 << 10,
    Indoor = 1 << 11,
    Graded = 1 << 12,
    SunShafts = 1 << 13,
    Polished = 1 << 14,
    Worn = 1 << 15,
    Fading = 1 << 16,
    Close = 1 << 17,
    Barrier = 1 << 18,
}
