/*
 * Keeps the palette as packed integers, which Rgb unpacks into channels of 0..1 that are still
 * screen values; Daylight squares them to get linear light.
 */
namespace Jorvat.Art.Modelling;

/// <summary>The colours that all models share, as 0xRRGGBB seen on screen.</summary>
public static class Pigments
{
    public const uint Hull = 0xE6E6E6;
    public const uint HullShade = 0xB8B8B8;
    public const uint Steel = 0x5A616A;
    public const uint Chrome = 0xAAB2BA;
    public const uint Dark = 0x30333A;
    public const uint Black = 0x17171A;
    public const uint Track = 0x57514A;
    public const uint Rubber = 0x35363C;
    public const uint Cream = 0xF4EFE2;
    public const uint Wood = 0x9A7B53;
    public const uint DarkWood = 0x6B4E38;
    public const uint Canvas = 0xB5A67C;
    public const uint Brass = 0xD9A441;
    public const uint Rust = 0x9C5434;
    public const uint Red = 0xC5483A;
    public const uint Concrete = 0xB9AD9A;
    public const uint Lamp = 0xFFF3CF;
    public const uint Lens = 0x6FC8E8;
    public const uint Glass = 0x2F4C63;

    /// <summary>
    /// The masks drop whatever lies above the low 24 bits. Steel, 0x5A616A, gives (90, 97, 106) /
    /// 255, about (0.35, 0.38, 0.42).
    /// </summary>
    public static Vector3 Rgb(uint ink) => new Vector3(ink >> 16 & 255, ink >> 8 & 255, ink & 255) / 255;
}
